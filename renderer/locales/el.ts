/*
 * Builds the Greek message catalogue by merging the section objects under ./el into one flat
 * object, the module's default export. Sections such as access and auth map full dotted keys to
 * Greek text or to a set of plural forms, so the merge is one level deep and a key reads the same
 * in its section as in the result. The sections are static imports, so loading this module loads
 * them too and the merge runs once, on first evaluation. The English catalogue contributes a type
 * alone, which disappears at build time and pulls in no English text.
 */
import { access } from "./el/access";
import { accessibleNames } from "./el/accessible-names";
import { agents } from "./el/agents";
import { app } from "./el/app";
import { appearance } from "./el/appearance";
import { apps } from "./el/apps";
import { attachments } from "./el/attachments";
import { auth } from "./el/auth";
import { bubbles } from "./el/bubbles";
import { calls } from "./el/calls";
import { capture } from "./el/capture";
import { cards } from "./el/cards";
import { cardsAccess } from "./el/cards-access";
import { cardsApps } from "./el/cards-apps";
import { cardsBrowserForms } from "./el/cards-browser-forms";
import { cardsConnections } from "./el/cards-connections";
import { cardsEmail } from "./el/cards-email";
import { cardsFlights } from "./el/cards-flights";
import { cardsHotels } from "./el/cards-hotels";
import { cardsItems } from "./el/cards-items";
import { cardsLocation } from "./el/cards-location";
import { cardsPhoneCalls } from "./el/cards-phone-calls";
import { cardsPolls } from "./el/cards-polls";
import { cardsPurchase } from "./el/cards-purchase";
import { cardsReservations } from "./el/cards-reservations";
import { cardsRestaurants } from "./el/cards-restaurants";
import { cardsThreads } from "./el/cards-threads";
import { chat } from "./el/chat";
import { commands } from "./el/commands";
import { common } from "./el/common";
import { composer } from "./el/composer";
import { connectors } from "./el/connectors";
import { controls } from "./el/controls";
import { conversation } from "./el/conversation";
import { details } from "./el/details";
import { developer } from "./el/developer";
import { documents } from "./el/documents";
import { gifs } from "./el/gifs";
import { ideas } from "./el/ideas";
import { keyboard } from "./el/keyboard";
import { links } from "./el/links";
import { media } from "./el/media";
import { messages } from "./el/messages";
import { messagesInbox } from "./el/messages-inbox";
import { moderation } from "./el/moderation";
import { notices } from "./el/notices";
import { onboarding } from "./el/onboarding";
import { people } from "./el/people";
import { privacy } from "./el/privacy";
import { profile } from "./el/profile";
import { replies } from "./el/replies";
import { resources } from "./el/resources";
import { security } from "./el/security";
import { settings } from "./el/settings";
import { sharing } from "./el/sharing";
import { shell } from "./el/shell";
import { shortcuts } from "./el/shortcuts";
import { slack } from "./el/slack";
import { sources } from "./el/sources";
import { threads } from "./el/threads";
import { toolServers } from "./el/tool-servers";
import { transcript } from "./el/transcript";
import { vault } from "./el/vault";
import { vaultFields } from "./el/vault-fields";
import { widgets } from "./el/widgets";
import { workspaceSetup } from "./el/workspace-setup";
import { workspaces } from "./el/workspaces";
import type { Translation } from "./en";

/**
 * A section counts here through its spread: importing it without spreading it leaves its keys out
 * of the result. Spreads are applied top to bottom, so if two sections held the same key, the
 * later one would silently win; keep keys unique across sections rather than relying on the order.
 * Key prefixes don't decide the section, so search the whole el folder before adding a key. The
 * satisfies check compares the merged object with Translation<"el"> at compile time, yet leaves
 * the export with its own inferred type instead of widening it.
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
} satisfies Translation<"el">;
