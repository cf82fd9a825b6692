/*
 * Builds the complete Danish catalogue by merging the tables of the separate areas into one flat
 * object, which is the default export. Each area module is imported for its value and spread once,
 * while the English catalogue contributes only the Translation type. The merge happens when the
 * module is first evaluated, so importing it loads the Danish tables together. Adding an area
 * takes two edits here, an import and a spread; with the import alone its texts would not reach
 * the merged object.
 */
import { access } from "./da/access";
import { accessibleNames } from "./da/accessible-names";
import { agents } from "./da/agents";
import { app } from "./da/app";
import { appearance } from "./da/appearance";
import { apps } from "./da/apps";
import { attachments } from "./da/attachments";
import { auth } from "./da/auth";
import { bubbles } from "./da/bubbles";
import { calls } from "./da/calls";
import { capture } from "./da/capture";
import { cards } from "./da/cards";
import { cardsAccess } from "./da/cards-access";
import { cardsApps } from "./da/cards-apps";
import { cardsBrowserForms } from "./da/cards-browser-forms";
import { cardsConnections } from "./da/cards-connections";
import { cardsEmail } from "./da/cards-email";
import { cardsFlights } from "./da/cards-flights";
import { cardsHotels } from "./da/cards-hotels";
import { cardsItems } from "./da/cards-items";
import { cardsLocation } from "./da/cards-location";
import { cardsPhoneCalls } from "./da/cards-phone-calls";
import { cardsPolls } from "./da/cards-polls";
import { cardsPurchase } from "./da/cards-purchase";
import { cardsReservations } from "./da/cards-reservations";
import { cardsRestaurants } from "./da/cards-restaurants";
import { cardsThreads } from "./da/cards-threads";
import { chat } from "./da/chat";
import { commands } from "./da/commands";
import { common } from "./da/common";
import { composer } from "./da/composer";
import { connectors } from "./da/connectors";
import { controls } from "./da/controls";
import { conversation } from "./da/conversation";
import { details } from "./da/details";
import { developer } from "./da/developer";
import { documents } from "./da/documents";
import { gifs } from "./da/gifs";
import { ideas } from "./da/ideas";
import { keyboard } from "./da/keyboard";
import { links } from "./da/links";
import { media } from "./da/media";
import { messages } from "./da/messages";
import { messagesInbox } from "./da/messages-inbox";
import { moderation } from "./da/moderation";
import { notices } from "./da/notices";
import { onboarding } from "./da/onboarding";
import { people } from "./da/people";
import { privacy } from "./da/privacy";
import { profile } from "./da/profile";
import { replies } from "./da/replies";
import { resources } from "./da/resources";
import { security } from "./da/security";
import { settings } from "./da/settings";
import { sharing } from "./da/sharing";
import { shell } from "./da/shell";
import { shortcuts } from "./da/shortcuts";
import { slack } from "./da/slack";
import { sources } from "./da/sources";
import { threads } from "./da/threads";
import { toolServers } from "./da/tool-servers";
import { transcript } from "./da/transcript";
import { vault } from "./da/vault";
import { vaultFields } from "./da/vault-fields";
import { widgets } from "./da/widgets";
import { workspaceSetup } from "./da/workspace-setup";
import { workspaces } from "./da/workspaces";
import type { Translation } from "./en";

/**
 * Spreads run from top to bottom, so if two tables hold the same key, the later one wins without a
 * compile error. File boundaries do not follow key prefixes, which makes such a clash easy to
 * miss: "thread_settings.access.connections.wallet_title" comes from cardsAccess, although its
 * neighbours are in access. Search the whole folder before adding a key. The copy is shallow, so
 * plural entries are the same objects as in their area tables. Using satisfies checks the merged
 * object against Translation<"da"> but keeps its own inferred type for importers; an annotation
 * would replace that type.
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
} satisfies Translation<"da">;
