/*
 * Builds the complete Hungarian catalogue by merging one table per area of the interface into a
 * single flat object, which is the default export. Each table is imported by name and spread once,
 * so text reaches the catalogue only if both its import and its spread are present. The tables
 * carry full dotted keys, and nothing is nested under the table's own name. An area can therefore
 * be split or moved between tables without changing the keys that callers look up.
 */
import type { Translation } from "./en";
import { access } from "./hu/access";
import { accessibleNames } from "./hu/accessible-names";
import { agents } from "./hu/agents";
import { app } from "./hu/app";
import { appearance } from "./hu/appearance";
import { apps } from "./hu/apps";
import { attachments } from "./hu/attachments";
import { auth } from "./hu/auth";
import { bubbles } from "./hu/bubbles";
import { calls } from "./hu/calls";
import { capture } from "./hu/capture";
import { cards } from "./hu/cards";
import { cardsAccess } from "./hu/cards-access";
import { cardsApps } from "./hu/cards-apps";
import { cardsBrowserForms } from "./hu/cards-browser-forms";
import { cardsConnections } from "./hu/cards-connections";
import { cardsEmail } from "./hu/cards-email";
import { cardsFlights } from "./hu/cards-flights";
import { cardsHotels } from "./hu/cards-hotels";
import { cardsItems } from "./hu/cards-items";
import { cardsLocation } from "./hu/cards-location";
import { cardsPhoneCalls } from "./hu/cards-phone-calls";
import { cardsPolls } from "./hu/cards-polls";
import { cardsPurchase } from "./hu/cards-purchase";
import { cardsReservations } from "./hu/cards-reservations";
import { cardsRestaurants } from "./hu/cards-restaurants";
import { cardsThreads } from "./hu/cards-threads";
import { chat } from "./hu/chat";
import { commands } from "./hu/commands";
import { common } from "./hu/common";
import { composer } from "./hu/composer";
import { connectors } from "./hu/connectors";
import { controls } from "./hu/controls";
import { conversation } from "./hu/conversation";
import { details } from "./hu/details";
import { developer } from "./hu/developer";
import { documents } from "./hu/documents";
import { gifs } from "./hu/gifs";
import { ideas } from "./hu/ideas";
import { keyboard } from "./hu/keyboard";
import { links } from "./hu/links";
import { media } from "./hu/media";
import { messages } from "./hu/messages";
import { messagesInbox } from "./hu/messages-inbox";
import { moderation } from "./hu/moderation";
import { notices } from "./hu/notices";
import { onboarding } from "./hu/onboarding";
import { people } from "./hu/people";
import { privacy } from "./hu/privacy";
import { profile } from "./hu/profile";
import { replies } from "./hu/replies";
import { resources } from "./hu/resources";
import { security } from "./hu/security";
import { settings } from "./hu/settings";
import { sharing } from "./hu/sharing";
import { shell } from "./hu/shell";
import { shortcuts } from "./hu/shortcuts";
import { slack } from "./hu/slack";
import { sources } from "./hu/sources";
import { threads } from "./hu/threads";
import { toolServers } from "./hu/tool-servers";
import { transcript } from "./hu/transcript";
import { vault } from "./hu/vault";
import { vaultFields } from "./hu/vault-fields";
import { widgets } from "./hu/widgets";
import { workspaceSetup } from "./hu/workspace-setup";
import { workspaces } from "./hu/workspaces";

/**
 * Spreads run from top to bottom, so if two tables held the same key, the later one would silently
 * win: a key in both access and cardsAccess would take its text from cardsAccess. TypeScript
 * reports no duplicate between two spreads, so keys have to stay unique across the tables. Its
 * excess-property check also skips spread members, which leaves stray keys to be caught in each
 * table's own annotated literal. Using satisfies checks the merged object against the Hungarian
 * translation type while keeping the inferred type of the export, where an annotation would
 * replace it.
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
} satisfies Translation<"hu">;
