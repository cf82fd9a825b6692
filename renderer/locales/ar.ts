/*
 * Gathers the Arabic sections into one flat object that maps a message key to its text or its
 * plural forms. Each section is checked against its English counterpart in its own module, and the
 * merged object is checked once more here. A section takes part only when it is both imported and
 * spread below. Sections are a way to split the work, not part of the key:
 * "sharing.copy_public_link" comes from `cardsPolls` and "settings.developer.active" from `app`,
 * so look a text up by its full key.
 */
import { access } from "./ar/access";
import { accessibleNames } from "./ar/accessible-names";
import { agents } from "./ar/agents";
import { app } from "./ar/app";
import { appearance } from "./ar/appearance";
import { apps } from "./ar/apps";
import { attachments } from "./ar/attachments";
import { auth } from "./ar/auth";
import { bubbles } from "./ar/bubbles";
import { calls } from "./ar/calls";
import { capture } from "./ar/capture";
import { cards } from "./ar/cards";
import { cardsAccess } from "./ar/cards-access";
import { cardsApps } from "./ar/cards-apps";
import { cardsBrowserForms } from "./ar/cards-browser-forms";
import { cardsConnections } from "./ar/cards-connections";
import { cardsEmail } from "./ar/cards-email";
import { cardsFlights } from "./ar/cards-flights";
import { cardsHotels } from "./ar/cards-hotels";
import { cardsItems } from "./ar/cards-items";
import { cardsLocation } from "./ar/cards-location";
import { cardsPhoneCalls } from "./ar/cards-phone-calls";
import { cardsPolls } from "./ar/cards-polls";
import { cardsPurchase } from "./ar/cards-purchase";
import { cardsReservations } from "./ar/cards-reservations";
import { cardsRestaurants } from "./ar/cards-restaurants";
import { cardsThreads } from "./ar/cards-threads";
import { chat } from "./ar/chat";
import { commands } from "./ar/commands";
import { common } from "./ar/common";
import { composer } from "./ar/composer";
import { connectors } from "./ar/connectors";
import { controls } from "./ar/controls";
import { conversation } from "./ar/conversation";
import { details } from "./ar/details";
import { developer } from "./ar/developer";
import { documents } from "./ar/documents";
import { gifs } from "./ar/gifs";
import { ideas } from "./ar/ideas";
import { keyboard } from "./ar/keyboard";
import { links } from "./ar/links";
import { media } from "./ar/media";
import { messages } from "./ar/messages";
import { messagesInbox } from "./ar/messages-inbox";
import { moderation } from "./ar/moderation";
import { notices } from "./ar/notices";
import { onboarding } from "./ar/onboarding";
import { people } from "./ar/people";
import { privacy } from "./ar/privacy";
import { profile } from "./ar/profile";
import { replies } from "./ar/replies";
import { resources } from "./ar/resources";
import { security } from "./ar/security";
import { settings } from "./ar/settings";
import { sharing } from "./ar/sharing";
import { shell } from "./ar/shell";
import { shortcuts } from "./ar/shortcuts";
import { slack } from "./ar/slack";
import { sources } from "./ar/sources";
import { threads } from "./ar/threads";
import { toolServers } from "./ar/tool-servers";
import { transcript } from "./ar/transcript";
import { vault } from "./ar/vault";
import { vaultFields } from "./ar/vault-fields";
import { widgets } from "./ar/widgets";
import { workspaceSetup } from "./ar/workspace-setup";
import { workspaces } from "./ar/workspaces";
import type { Translation } from "./en";

/**
 * The spreads share one namespace, and where two sections hold the same key the later one wins
 * without a compile error. Keys therefore have to be unique across sections, and as long as they
 * are, the order of the spreads doesn't matter. `satisfies` checks the object against the Arabic
 * translation type but keeps its own inferred type, where an annotation would replace it.
 * `Translation` is imported as a type, so this import doesn't load the English texts at run time.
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
} satisfies Translation<"ar">;
