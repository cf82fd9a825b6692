/*
 * Merges the Czech texts of the separate feature modules into one flat object and exports it as
 * the default. Each module exports an object whose keys are already full dotted names, so merging
 * adds no prefix and a lookup needs no module name. A new module takes two edits here: an import
 * and a spread in the object below. Importing alone leaves its texts out of the result.
 * `Translation` is imported as a type and has no effect at run time.
 */
import { access } from "./cs/access";
import { accessibleNames } from "./cs/accessible-names";
import { agents } from "./cs/agents";
import { app } from "./cs/app";
import { appearance } from "./cs/appearance";
import { apps } from "./cs/apps";
import { attachments } from "./cs/attachments";
import { auth } from "./cs/auth";
import { bubbles } from "./cs/bubbles";
import { calls } from "./cs/calls";
import { capture } from "./cs/capture";
import { cards } from "./cs/cards";
import { cardsAccess } from "./cs/cards-access";
import { cardsApps } from "./cs/cards-apps";
import { cardsBrowserForms } from "./cs/cards-browser-forms";
import { cardsConnections } from "./cs/cards-connections";
import { cardsEmail } from "./cs/cards-email";
import { cardsFlights } from "./cs/cards-flights";
import { cardsHotels } from "./cs/cards-hotels";
import { cardsItems } from "./cs/cards-items";
import { cardsLocation } from "./cs/cards-location";
import { cardsPhoneCalls } from "./cs/cards-phone-calls";
import { cardsPolls } from "./cs/cards-polls";
import { cardsPurchase } from "./cs/cards-purchase";
import { cardsReservations } from "./cs/cards-reservations";
import { cardsRestaurants } from "./cs/cards-restaurants";
import { cardsThreads } from "./cs/cards-threads";
import { chat } from "./cs/chat";
import { commands } from "./cs/commands";
import { common } from "./cs/common";
import { composer } from "./cs/composer";
import { connectors } from "./cs/connectors";
import { controls } from "./cs/controls";
import { conversation } from "./cs/conversation";
import { details } from "./cs/details";
import { developer } from "./cs/developer";
import { documents } from "./cs/documents";
import { gifs } from "./cs/gifs";
import { ideas } from "./cs/ideas";
import { keyboard } from "./cs/keyboard";
import { links } from "./cs/links";
import { media } from "./cs/media";
import { messages } from "./cs/messages";
import { messagesInbox } from "./cs/messages-inbox";
import { moderation } from "./cs/moderation";
import { notices } from "./cs/notices";
import { onboarding } from "./cs/onboarding";
import { people } from "./cs/people";
import { privacy } from "./cs/privacy";
import { profile } from "./cs/profile";
import { replies } from "./cs/replies";
import { resources } from "./cs/resources";
import { security } from "./cs/security";
import { settings } from "./cs/settings";
import { sharing } from "./cs/sharing";
import { shell } from "./cs/shell";
import { shortcuts } from "./cs/shortcuts";
import { slack } from "./cs/slack";
import { sources } from "./cs/sources";
import { threads } from "./cs/threads";
import { toolServers } from "./cs/tool-servers";
import { transcript } from "./cs/transcript";
import { vault } from "./cs/vault";
import { vaultFields } from "./cs/vault-fields";
import { widgets } from "./cs/widgets";
import { workspaceSetup } from "./cs/workspace-setup";
import { workspaces } from "./cs/workspaces";
import type { Translation } from "./en";

/**
 * Spread order decides duplicates: if two modules hold the same key, the later one wins without a
 * compile error for the clash. For example, `cardsAccess` holds
 * `thread_settings.access.connections.wallet_title` while `access` holds its neighbours; were that
 * title also put in `access`, the `cardsAccess` text would still be used. So search for the full
 * key, not the module its prefix suggests, before adding one. `satisfies` checks the merged result
 * against the Czech shape but keeps the type inferred from the spreads, which a type annotation
 * would replace.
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
} satisfies Translation<"cs">;
