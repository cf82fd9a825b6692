/*
 * Gathers the Latin American Spanish texts of the interface into one flat table, the default
 * export. The tag es-419 stands for Spanish as used across Latin America. Every area of the
 * interface brings its own object, and the object literal below copies their entries side by side,
 * so a text is found by its full dotted key and not by the area it came from. The one type import
 * ties the result to the English side for checking; it is erased when the code is built, so that
 * line loads no English text at run time. The merge happens once, when this module is first
 * evaluated.
 */
import type { Translation } from "./en";
import { access } from "./es-419/access";
import { accessibleNames } from "./es-419/accessible-names";
import { agents } from "./es-419/agents";
import { app } from "./es-419/app";
import { appearance } from "./es-419/appearance";
import { apps } from "./es-419/apps";
import { attachments } from "./es-419/attachments";
import { auth } from "./es-419/auth";
import { bubbles } from "./es-419/bubbles";
import { calls } from "./es-419/calls";
import { capture } from "./es-419/capture";
import { cards } from "./es-419/cards";
import { cardsAccess } from "./es-419/cards-access";
import { cardsApps } from "./es-419/cards-apps";
import { cardsBrowserForms } from "./es-419/cards-browser-forms";
import { cardsConnections } from "./es-419/cards-connections";
import { cardsEmail } from "./es-419/cards-email";
import { cardsFlights } from "./es-419/cards-flights";
import { cardsHotels } from "./es-419/cards-hotels";
import { cardsItems } from "./es-419/cards-items";
import { cardsLocation } from "./es-419/cards-location";
import { cardsPhoneCalls } from "./es-419/cards-phone-calls";
import { cardsPolls } from "./es-419/cards-polls";
import { cardsPurchase } from "./es-419/cards-purchase";
import { cardsReservations } from "./es-419/cards-reservations";
import { cardsRestaurants } from "./es-419/cards-restaurants";
import { cardsThreads } from "./es-419/cards-threads";
import { chat } from "./es-419/chat";
import { commands } from "./es-419/commands";
import { common } from "./es-419/common";
import { composer } from "./es-419/composer";
import { connectors } from "./es-419/connectors";
import { controls } from "./es-419/controls";
import { conversation } from "./es-419/conversation";
import { details } from "./es-419/details";
import { developer } from "./es-419/developer";
import { documents } from "./es-419/documents";
import { gifs } from "./es-419/gifs";
import { ideas } from "./es-419/ideas";
import { keyboard } from "./es-419/keyboard";
import { links } from "./es-419/links";
import { media } from "./es-419/media";
import { messages } from "./es-419/messages";
import { messagesInbox } from "./es-419/messages-inbox";
import { moderation } from "./es-419/moderation";
import { notices } from "./es-419/notices";
import { onboarding } from "./es-419/onboarding";
import { people } from "./es-419/people";
import { privacy } from "./es-419/privacy";
import { profile } from "./es-419/profile";
import { replies } from "./es-419/replies";
import { resources } from "./es-419/resources";
import { security } from "./es-419/security";
import { settings } from "./es-419/settings";
import { sharing } from "./es-419/sharing";
import { shell } from "./es-419/shell";
import { shortcuts } from "./es-419/shortcuts";
import { slack } from "./es-419/slack";
import { sources } from "./es-419/sources";
import { threads } from "./es-419/threads";
import { toolServers } from "./es-419/tool-servers";
import { transcript } from "./es-419/transcript";
import { vault } from "./es-419/vault";
import { vaultFields } from "./es-419/vault-fields";
import { widgets } from "./es-419/widgets";
import { workspaceSetup } from "./es-419/workspace-setup";
import { workspaces } from "./es-419/workspaces";

/**
 * A new area needs two edits, the import above and a spread here; an import that isn't spread adds
 * nothing to the table. Spreads run from top to bottom, so if two areas held the same key, the
 * later one would win without a word from the compiler. For example, "capture.label" arrives from
 * capture as "Mensaje rápido" and would be replaced if a later area repeated it. The copy is
 * shallow: a text with plural forms stays the same object as in its area. The satisfies clause
 * checks the table against Translation while keeping the table's own inferred type.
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
} satisfies Translation<"es-419">;
