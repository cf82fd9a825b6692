/*
 * Merges the Malay catalogues, one per area of the app, into a single flat object and exports it
 * as the default. The parts are loaded through ordinary imports, so the whole language arrives
 * together when this module is loaded. The Translation type comes from the English module through
 * a type-only import, which leaves no trace at runtime. Adding an area takes two edits, an import
 * and a matching spread; with the import alone its texts never reach the merged object.
 */
import type { Translation } from "./en";
import { access } from "./ms/access";
import { accessibleNames } from "./ms/accessible-names";
import { agents } from "./ms/agents";
import { app } from "./ms/app";
import { appearance } from "./ms/appearance";
import { apps } from "./ms/apps";
import { attachments } from "./ms/attachments";
import { auth } from "./ms/auth";
import { bubbles } from "./ms/bubbles";
import { calls } from "./ms/calls";
import { capture } from "./ms/capture";
import { cards } from "./ms/cards";
import { cardsAccess } from "./ms/cards-access";
import { cardsApps } from "./ms/cards-apps";
import { cardsBrowserForms } from "./ms/cards-browser-forms";
import { cardsConnections } from "./ms/cards-connections";
import { cardsEmail } from "./ms/cards-email";
import { cardsFlights } from "./ms/cards-flights";
import { cardsHotels } from "./ms/cards-hotels";
import { cardsItems } from "./ms/cards-items";
import { cardsLocation } from "./ms/cards-location";
import { cardsPhoneCalls } from "./ms/cards-phone-calls";
import { cardsPolls } from "./ms/cards-polls";
import { cardsPurchase } from "./ms/cards-purchase";
import { cardsReservations } from "./ms/cards-reservations";
import { cardsRestaurants } from "./ms/cards-restaurants";
import { cardsThreads } from "./ms/cards-threads";
import { chat } from "./ms/chat";
import { commands } from "./ms/commands";
import { common } from "./ms/common";
import { composer } from "./ms/composer";
import { connectors } from "./ms/connectors";
import { controls } from "./ms/controls";
import { conversation } from "./ms/conversation";
import { details } from "./ms/details";
import { developer } from "./ms/developer";
import { documents } from "./ms/documents";
import { gifs } from "./ms/gifs";
import { ideas } from "./ms/ideas";
import { keyboard } from "./ms/keyboard";
import { links } from "./ms/links";
import { media } from "./ms/media";
import { messages } from "./ms/messages";
import { messagesInbox } from "./ms/messages-inbox";
import { moderation } from "./ms/moderation";
import { notices } from "./ms/notices";
import { onboarding } from "./ms/onboarding";
import { people } from "./ms/people";
import { privacy } from "./ms/privacy";
import { profile } from "./ms/profile";
import { replies } from "./ms/replies";
import { resources } from "./ms/resources";
import { security } from "./ms/security";
import { settings } from "./ms/settings";
import { sharing } from "./ms/sharing";
import { shell } from "./ms/shell";
import { shortcuts } from "./ms/shortcuts";
import { slack } from "./ms/slack";
import { sources } from "./ms/sources";
import { threads } from "./ms/threads";
import { toolServers } from "./ms/tool-servers";
import { transcript } from "./ms/transcript";
import { vault } from "./ms/vault";
import { vaultFields } from "./ms/vault-fields";
import { widgets } from "./ms/widgets";
import { workspaceSetup } from "./ms/workspace-setup";
import { workspaces } from "./ms/workspaces";

/**
 * Spreads copy keys in order, so if two parts define the same key, the later one wins without an
 * error: a key in both access and workspaces would take its text from workspaces. Keep keys unique
 * across parts, so that the order stays irrelevant. The satisfies check compares the merged result
 * with the type for "ms" at compile time yet keeps the inferred type of the object. Extra keys
 * that arrive through a spread are not reported by TypeScript's excess property check, so a
 * leftover key can go unnoticed.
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
} satisfies Translation<"ms">;
