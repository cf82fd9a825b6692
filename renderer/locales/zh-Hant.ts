/*
 * Merges the Traditional Chinese catalogues, one per area of the interface, into a single flat
 * object that is the default export. Each area module contributes string keys, and spreading
 * copies them side by side with no nesting, so a lookup needs the full dotted key and not the
 * module it came from. The result is checked against the Translation type from the English locale,
 * which is imported as a type and so adds no runtime dependency on the English strings. Adding an
 * area takes both an import and a spread.
 */
import type { Translation } from "./en";
import { access } from "./zh-Hant/access";
import { accessibleNames } from "./zh-Hant/accessible-names";
import { agents } from "./zh-Hant/agents";
import { app } from "./zh-Hant/app";
import { appearance } from "./zh-Hant/appearance";
import { apps } from "./zh-Hant/apps";
import { attachments } from "./zh-Hant/attachments";
import { auth } from "./zh-Hant/auth";
import { bubbles } from "./zh-Hant/bubbles";
import { calls } from "./zh-Hant/calls";
import { capture } from "./zh-Hant/capture";
import { cards } from "./zh-Hant/cards";
import { cardsAccess } from "./zh-Hant/cards-access";
import { cardsApps } from "./zh-Hant/cards-apps";
import { cardsBrowserForms } from "./zh-Hant/cards-browser-forms";
import { cardsConnections } from "./zh-Hant/cards-connections";
import { cardsEmail } from "./zh-Hant/cards-email";
import { cardsFlights } from "./zh-Hant/cards-flights";
import { cardsHotels } from "./zh-Hant/cards-hotels";
import { cardsItems } from "./zh-Hant/cards-items";
import { cardsLocation } from "./zh-Hant/cards-location";
import { cardsPhoneCalls } from "./zh-Hant/cards-phone-calls";
import { cardsPolls } from "./zh-Hant/cards-polls";
import { cardsPurchase } from "./zh-Hant/cards-purchase";
import { cardsReservations } from "./zh-Hant/cards-reservations";
import { cardsRestaurants } from "./zh-Hant/cards-restaurants";
import { cardsThreads } from "./zh-Hant/cards-threads";
import { chat } from "./zh-Hant/chat";
import { commands } from "./zh-Hant/commands";
import { common } from "./zh-Hant/common";
import { composer } from "./zh-Hant/composer";
import { connectors } from "./zh-Hant/connectors";
import { controls } from "./zh-Hant/controls";
import { conversation } from "./zh-Hant/conversation";
import { details } from "./zh-Hant/details";
import { developer } from "./zh-Hant/developer";
import { documents } from "./zh-Hant/documents";
import { gifs } from "./zh-Hant/gifs";
import { ideas } from "./zh-Hant/ideas";
import { keyboard } from "./zh-Hant/keyboard";
import { links } from "./zh-Hant/links";
import { media } from "./zh-Hant/media";
import { messages } from "./zh-Hant/messages";
import { messagesInbox } from "./zh-Hant/messages-inbox";
import { moderation } from "./zh-Hant/moderation";
import { notices } from "./zh-Hant/notices";
import { onboarding } from "./zh-Hant/onboarding";
import { people } from "./zh-Hant/people";
import { privacy } from "./zh-Hant/privacy";
import { profile } from "./zh-Hant/profile";
import { replies } from "./zh-Hant/replies";
import { resources } from "./zh-Hant/resources";
import { security } from "./zh-Hant/security";
import { settings } from "./zh-Hant/settings";
import { sharing } from "./zh-Hant/sharing";
import { shell } from "./zh-Hant/shell";
import { shortcuts } from "./zh-Hant/shortcuts";
import { slack } from "./zh-Hant/slack";
import { sources } from "./zh-Hant/sources";
import { threads } from "./zh-Hant/threads";
import { toolServers } from "./zh-Hant/tool-servers";
import { transcript } from "./zh-Hant/transcript";
import { vault } from "./zh-Hant/vault";
import { vaultFields } from "./zh-Hant/vault-fields";
import { widgets } from "./zh-Hant/widgets";
import { workspaceSetup } from "./zh-Hant/workspace-setup";
import { workspaces } from "./zh-Hant/workspaces";

/**
 * Keys must be unique across areas. When two spreads share a key, the later one silently wins, and
 * TypeScript does not report it. File names do not mark out key prefixes: settings.developer.reset
 * comes from app, so defining it again in settings, which is spread further down, would replace
 * the app text. satisfies checks the merged object against the Translation type without changing
 * its inferred type, so a mismatch fails type checking here, not at run time. An area imported but
 * not spread contributes nothing to the object.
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
} satisfies Translation<"zh-Hant">;
