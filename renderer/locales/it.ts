/*
 * Builds the Italian catalogue by spreading the per-topic tables into one flat object, which is
 * the default export. The tables already carry full dotted keys, so merging adds no prefix and a
 * text is found by its key alone, whichever table it came from. Translation is a type-only import,
 * while the tables are real imports that load with this module. A new topic needs two edits here,
 * an import and a spread; with the import alone its texts never reach the catalogue.
 */
import type { Translation } from "./en";
import { access } from "./it/access";
import { accessibleNames } from "./it/accessible-names";
import { agents } from "./it/agents";
import { app } from "./it/app";
import { appearance } from "./it/appearance";
import { apps } from "./it/apps";
import { attachments } from "./it/attachments";
import { auth } from "./it/auth";
import { bubbles } from "./it/bubbles";
import { calls } from "./it/calls";
import { capture } from "./it/capture";
import { cards } from "./it/cards";
import { cardsAccess } from "./it/cards-access";
import { cardsApps } from "./it/cards-apps";
import { cardsBrowserForms } from "./it/cards-browser-forms";
import { cardsConnections } from "./it/cards-connections";
import { cardsEmail } from "./it/cards-email";
import { cardsFlights } from "./it/cards-flights";
import { cardsHotels } from "./it/cards-hotels";
import { cardsItems } from "./it/cards-items";
import { cardsLocation } from "./it/cards-location";
import { cardsPhoneCalls } from "./it/cards-phone-calls";
import { cardsPolls } from "./it/cards-polls";
import { cardsPurchase } from "./it/cards-purchase";
import { cardsReservations } from "./it/cards-reservations";
import { cardsRestaurants } from "./it/cards-restaurants";
import { cardsThreads } from "./it/cards-threads";
import { chat } from "./it/chat";
import { commands } from "./it/commands";
import { common } from "./it/common";
import { composer } from "./it/composer";
import { connectors } from "./it/connectors";
import { controls } from "./it/controls";
import { conversation } from "./it/conversation";
import { details } from "./it/details";
import { developer } from "./it/developer";
import { documents } from "./it/documents";
import { gifs } from "./it/gifs";
import { ideas } from "./it/ideas";
import { keyboard } from "./it/keyboard";
import { links } from "./it/links";
import { media } from "./it/media";
import { messages } from "./it/messages";
import { messagesInbox } from "./it/messages-inbox";
import { moderation } from "./it/moderation";
import { notices } from "./it/notices";
import { onboarding } from "./it/onboarding";
import { people } from "./it/people";
import { privacy } from "./it/privacy";
import { profile } from "./it/profile";
import { replies } from "./it/replies";
import { resources } from "./it/resources";
import { security } from "./it/security";
import { settings } from "./it/settings";
import { sharing } from "./it/sharing";
import { shell } from "./it/shell";
import { shortcuts } from "./it/shortcuts";
import { slack } from "./it/slack";
import { sources } from "./it/sources";
import { threads } from "./it/threads";
import { toolServers } from "./it/tool-servers";
import { transcript } from "./it/transcript";
import { vault } from "./it/vault";
import { vaultFields } from "./it/vault-fields";
import { widgets } from "./it/widgets";
import { workspaceSetup } from "./it/workspace-setup";
import { workspaces } from "./it/workspaces";

/**
 * The satisfies check compares the merged object with Translation<"it"> but keeps the type
 * inferred from the tables. Order matters only when two tables hold the same key: the later spread
 * replaces the earlier value, so keep each key in one table. A prefix does not tell you which
 * table that is, since thread_settings.access.title sits in access but
 * thread_settings.access.connections.wallet_title in cardsAccess. Spreading is shallow, so a
 * plural entry such as chat_access.others is replaced as a whole, never merged form by form.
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
} satisfies Translation<"it">;
