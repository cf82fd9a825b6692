/*
 * Joins the Swedish text modules into one flat table and exports it as the default. Each module
 * holds its own group of keys, and the spreads copy those keys to the top level, so the module
 * names do not appear in the result. The imports are static, so loading this table loads all the
 * Swedish modules with it. From the English side it takes a type alone, used to check the merged
 * table at compile time. A new module needs two edits here, an import and a spread; the import by
 * itself adds no text.
 */
import type { Translation } from "./en";
import { access } from "./sv/access";
import { accessibleNames } from "./sv/accessible-names";
import { agents } from "./sv/agents";
import { app } from "./sv/app";
import { appearance } from "./sv/appearance";
import { apps } from "./sv/apps";
import { attachments } from "./sv/attachments";
import { auth } from "./sv/auth";
import { bubbles } from "./sv/bubbles";
import { calls } from "./sv/calls";
import { capture } from "./sv/capture";
import { cards } from "./sv/cards";
import { cardsAccess } from "./sv/cards-access";
import { cardsApps } from "./sv/cards-apps";
import { cardsBrowserForms } from "./sv/cards-browser-forms";
import { cardsConnections } from "./sv/cards-connections";
import { cardsEmail } from "./sv/cards-email";
import { cardsFlights } from "./sv/cards-flights";
import { cardsHotels } from "./sv/cards-hotels";
import { cardsItems } from "./sv/cards-items";
import { cardsLocation } from "./sv/cards-location";
import { cardsPhoneCalls } from "./sv/cards-phone-calls";
import { cardsPolls } from "./sv/cards-polls";
import { cardsPurchase } from "./sv/cards-purchase";
import { cardsReservations } from "./sv/cards-reservations";
import { cardsRestaurants } from "./sv/cards-restaurants";
import { cardsThreads } from "./sv/cards-threads";
import { chat } from "./sv/chat";
import { commands } from "./sv/commands";
import { common } from "./sv/common";
import { composer } from "./sv/composer";
import { connectors } from "./sv/connectors";
import { controls } from "./sv/controls";
import { conversation } from "./sv/conversation";
import { details } from "./sv/details";
import { developer } from "./sv/developer";
import { documents } from "./sv/documents";
import { gifs } from "./sv/gifs";
import { ideas } from "./sv/ideas";
import { keyboard } from "./sv/keyboard";
import { links } from "./sv/links";
import { media } from "./sv/media";
import { messages } from "./sv/messages";
import { messagesInbox } from "./sv/messages-inbox";
import { moderation } from "./sv/moderation";
import { notices } from "./sv/notices";
import { onboarding } from "./sv/onboarding";
import { people } from "./sv/people";
import { privacy } from "./sv/privacy";
import { profile } from "./sv/profile";
import { replies } from "./sv/replies";
import { resources } from "./sv/resources";
import { security } from "./sv/security";
import { settings } from "./sv/settings";
import { sharing } from "./sv/sharing";
import { shell } from "./sv/shell";
import { shortcuts } from "./sv/shortcuts";
import { slack } from "./sv/slack";
import { sources } from "./sv/sources";
import { threads } from "./sv/threads";
import { toolServers } from "./sv/tool-servers";
import { transcript } from "./sv/transcript";
import { vault } from "./sv/vault";
import { vaultFields } from "./sv/vault-fields";
import { widgets } from "./sv/widgets";
import { workspaceSetup } from "./sv/workspace-setup";
import { workspaces } from "./sv/workspaces";

/**
 * Keys should be unique across modules, because a later spread silently replaces an earlier value:
 * if shell repeated "app.banner.offline", its text would win over the one from app. With unique
 * keys the order has no effect on lookups. The satisfies clause checks the result against the
 * Swedish translation type while the export keeps the type inferred from the spreads. Properties
 * that arrive through a spread escape the excess-key check, so stray keys have to be caught in the
 * modules' own annotations. The copy is shallow, so plural entries remain the same objects the
 * modules export.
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
} satisfies Translation<"sv">;
