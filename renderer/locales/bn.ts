/*
 * Builds the whole Bengali catalogue by merging the per-topic maps into one flat object and
 * exporting it as the default. The topic names disappear in the merge, leaving only the full
 * message keys. The imports are static, so loading this module loads every topic with it. Adding a
 * topic takes two edits, an import and a spread; with the import alone its texts never reach the
 * result.
 */
import { access } from "./bn/access";
import { accessibleNames } from "./bn/accessible-names";
import { agents } from "./bn/agents";
import { app } from "./bn/app";
import { appearance } from "./bn/appearance";
import { apps } from "./bn/apps";
import { attachments } from "./bn/attachments";
import { auth } from "./bn/auth";
import { bubbles } from "./bn/bubbles";
import { calls } from "./bn/calls";
import { capture } from "./bn/capture";
import { cards } from "./bn/cards";
import { cardsAccess } from "./bn/cards-access";
import { cardsApps } from "./bn/cards-apps";
import { cardsBrowserForms } from "./bn/cards-browser-forms";
import { cardsConnections } from "./bn/cards-connections";
import { cardsEmail } from "./bn/cards-email";
import { cardsFlights } from "./bn/cards-flights";
import { cardsHotels } from "./bn/cards-hotels";
import { cardsItems } from "./bn/cards-items";
import { cardsLocation } from "./bn/cards-location";
import { cardsPhoneCalls } from "./bn/cards-phone-calls";
import { cardsPolls } from "./bn/cards-polls";
import { cardsPurchase } from "./bn/cards-purchase";
import { cardsReservations } from "./bn/cards-reservations";
import { cardsRestaurants } from "./bn/cards-restaurants";
import { cardsThreads } from "./bn/cards-threads";
import { chat } from "./bn/chat";
import { commands } from "./bn/commands";
import { common } from "./bn/common";
import { composer } from "./bn/composer";
import { connectors } from "./bn/connectors";
import { controls } from "./bn/controls";
import { conversation } from "./bn/conversation";
import { details } from "./bn/details";
import { developer } from "./bn/developer";
import { documents } from "./bn/documents";
import { gifs } from "./bn/gifs";
import { ideas } from "./bn/ideas";
import { keyboard } from "./bn/keyboard";
import { links } from "./bn/links";
import { media } from "./bn/media";
import { messages } from "./bn/messages";
import { messagesInbox } from "./bn/messages-inbox";
import { moderation } from "./bn/moderation";
import { notices } from "./bn/notices";
import { onboarding } from "./bn/onboarding";
import { people } from "./bn/people";
import { privacy } from "./bn/privacy";
import { profile } from "./bn/profile";
import { replies } from "./bn/replies";
import { resources } from "./bn/resources";
import { security } from "./bn/security";
import { settings } from "./bn/settings";
import { sharing } from "./bn/sharing";
import { shell } from "./bn/shell";
import { shortcuts } from "./bn/shortcuts";
import { slack } from "./bn/slack";
import { sources } from "./bn/sources";
import { threads } from "./bn/threads";
import { toolServers } from "./bn/tool-servers";
import { transcript } from "./bn/transcript";
import { vault } from "./bn/vault";
import { vaultFields } from "./bn/vault-fields";
import { widgets } from "./bn/widgets";
import { workspaceSetup } from "./bn/workspace-setup";
import { workspaces } from "./bn/workspaces";
import type { Translation } from "./en";

/**
 * Spreads apply in order, so if two topics held the same key, the later one would win at run time,
 * and TypeScript does not report a clash between two spreads. If access and threads both defined
 * one title, the text from threads would be used. Keys must therefore stay unique across topics;
 * while they do, the order has no effect. The merge is shallow, so a plural entry is replaced
 * whole, not form by form. The satisfies check tests the merged object against the Bengali type
 * without changing its inferred type.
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
} satisfies Translation<"bn">;
