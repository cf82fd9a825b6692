/*
 * Assembles the complete Japanese catalogue by merging the per-topic modules into one flat object
 * and exporting it as the default. Each module contributes its keys at the top level, so the
 * module a string came from leaves no trace in the result and a lookup needs only the full key.
 * The English side enters only as a type, used to check the merged object. Adding a topic takes
 * two edits here, an import and a matching spread; an import alone contributes nothing to the
 * catalogue.
 */
import type { Translation } from "./en";
import { access } from "./ja/access";
import { accessibleNames } from "./ja/accessible-names";
import { agents } from "./ja/agents";
import { app } from "./ja/app";
import { appearance } from "./ja/appearance";
import { apps } from "./ja/apps";
import { attachments } from "./ja/attachments";
import { auth } from "./ja/auth";
import { bubbles } from "./ja/bubbles";
import { calls } from "./ja/calls";
import { capture } from "./ja/capture";
import { cards } from "./ja/cards";
import { cardsAccess } from "./ja/cards-access";
import { cardsApps } from "./ja/cards-apps";
import { cardsBrowserForms } from "./ja/cards-browser-forms";
import { cardsConnections } from "./ja/cards-connections";
import { cardsEmail } from "./ja/cards-email";
import { cardsFlights } from "./ja/cards-flights";
import { cardsHotels } from "./ja/cards-hotels";
import { cardsItems } from "./ja/cards-items";
import { cardsLocation } from "./ja/cards-location";
import { cardsPhoneCalls } from "./ja/cards-phone-calls";
import { cardsPolls } from "./ja/cards-polls";
import { cardsPurchase } from "./ja/cards-purchase";
import { cardsReservations } from "./ja/cards-reservations";
import { cardsRestaurants } from "./ja/cards-restaurants";
import { cardsThreads } from "./ja/cards-threads";
import { chat } from "./ja/chat";
import { commands } from "./ja/commands";
import { common } from "./ja/common";
import { composer } from "./ja/composer";
import { connectors } from "./ja/connectors";
import { controls } from "./ja/controls";
import { conversation } from "./ja/conversation";
import { details } from "./ja/details";
import { developer } from "./ja/developer";
import { documents } from "./ja/documents";
import { gifs } from "./ja/gifs";
import { ideas } from "./ja/ideas";
import { keyboard } from "./ja/keyboard";
import { links } from "./ja/links";
import { media } from "./ja/media";
import { messages } from "./ja/messages";
import { messagesInbox } from "./ja/messages-inbox";
import { moderation } from "./ja/moderation";
import { notices } from "./ja/notices";
import { onboarding } from "./ja/onboarding";
import { people } from "./ja/people";
import { privacy } from "./ja/privacy";
import { profile } from "./ja/profile";
import { replies } from "./ja/replies";
import { resources } from "./ja/resources";
import { security } from "./ja/security";
import { settings } from "./ja/settings";
import { sharing } from "./ja/sharing";
import { shell } from "./ja/shell";
import { shortcuts } from "./ja/shortcuts";
import { slack } from "./ja/slack";
import { sources } from "./ja/sources";
import { threads } from "./ja/threads";
import { toolServers } from "./ja/tool-servers";
import { transcript } from "./ja/transcript";
import { vault } from "./ja/vault";
import { vaultFields } from "./ja/vault-fields";
import { widgets } from "./ja/widgets";
import { workspaceSetup } from "./ja/workspace-setup";
import { workspaces } from "./ja/workspaces";

/**
 * Spreads are applied from top to bottom, so if two modules define the same key, the later one
 * silently wins. The merge is shallow: a plural entry such as `{ zero, other }` is replaced as a
 * whole, never combined form by form. `satisfies` checks the result against `Translation<"ja">`
 * while keeping the object's own inferred type, and it has no effect at run time. TypeScript does
 * not report surplus properties that arrive through a spread, so a stray key has to be caught in
 * its own module.
 */
export default {
  ...access,
  ...accessibleNames,
  ...agents,
  ...app,
  ...appearance,
  ...apps,
  ...attachments,
  ...auth,
  ...bubbles,
  ...calls,
  ...capture,
  ...cards,
  ...cardsAccess,
  ...cardsApps,
  ...cardsBrowserForms,
  ...cardsConnections,
  ...cardsEmail,
  ...cardsFlights,
  ...cardsHotels,
  ...cardsItems,
  ...cardsLocation,
  ...cardsPhoneCalls,
  ...cardsPolls,
  ...cardsPurchase,
  ...cardsReservations,
  ...cardsRestaurants,
  ...cardsThreads,
  ...chat,
  ...commands,
  ...common,
  ...composer,
  ...connectors,
  ...controls,
  ...conversation,
  ...details,
  ...developer,
  ...documents,
  ...gifs,
  ...ideas,
  ...keyboard,
  ...links,
  ...media,
  ...messages,
  ...messagesInbox,
  ...moderation,
  ...notices,
  ...onboarding,
  ...people,
  ...privacy,
  ...profile,
  ...replies,
  ...resources,
  ...security,
  ...settings,
  ...sharing,
  ...shell,
  ...shortcuts,
  ...slack,
  ...sources,
  ...threads,
  ...toolServers,
  ...transcript,
  ...vault,
  ...vaultFields,
  ...widgets,
  ...workspaceSetup,
  ...workspaces,
} satisfies Translation<"ja">;
