import type { Translation } from "./en";
import { access } from "./zh-Hans/access";
import { accessibleNames } from "./zh-Hans/accessible-names";
import { agents } from "./zh-Hans/agents";
import { app } from "./zh-Hans/app";
import { appearance } from "./zh-Hans/appearance";
import { apps } from "./zh-Hans/apps";
import { attachments } from "./zh-Hans/attachments";
import { auth } from "./zh-Hans/auth";
import { bubbles } from "./zh-Hans/bubbles";
import { calls } from "./zh-Hans/calls";
import { capture } from "./zh-Hans/capture";
import { cards } from "./zh-Hans/cards";
import { cardsAccess } from "./zh-Hans/cards-access";
import { cardsApps } from "./zh-Hans/cards-apps";
import { cardsBrowserForms } from "./zh-Hans/cards-browser-forms";
import { cardsConnections } from "./zh-Hans/cards-connections";
import { cardsEmail } from "./zh-Hans/cards-email";
import { cardsFlights } from "./zh-Hans/cards-flights";
import { cardsHotels } from "./zh-Hans/cards-hotels";
import { cardsItems } from "./zh-Hans/cards-items";
import { cardsLocation } from "./zh-Hans/cards-location";
import { cardsPhoneCalls } from "./zh-Hans/cards-phone-calls";
import { cardsPolls } from "./zh-Hans/cards-polls";
import { cardsPurchase } from "./zh-Hans/cards-purchase";
import { cardsReservations } from "./zh-Hans/cards-reservations";
import { cardsRestaurants } from "./zh-Hans/cards-restaurants";
import { cardsThreads } from "./zh-Hans/cards-threads";
import { chat } from "./zh-Hans/chat";
import { commands } from "./zh-Hans/commands";
import { common } from "./zh-Hans/common";
import { composer } from "./zh-Hans/composer";
import { connectors } from "./zh-Hans/connectors";
import { controls } from "./zh-Hans/controls";
import { conversation } from "./zh-Hans/conversation";
import { details } from "./zh-Hans/details";
import { developer } from "./zh-Hans/developer";
import { documents } from "./zh-Hans/documents";
import { gifs } from "./zh-Hans/gifs";
import { ideas } from "./zh-Hans/ideas";
import { keyboard } from "./zh-Hans/keyboard";
import { links } from "./zh-Hans/links";
import { media } from "./zh-Hans/media";
import { messages } from "./zh-Hans/messages";
import { messagesInbox } from "./zh-Hans/messages-inbox";
import { moderation } from "./zh-Hans/moderation";
import { notices } from "./zh-Hans/notices";
import { onboarding } from "./zh-Hans/onboarding";
import { people } from "./zh-Hans/people";
import { privacy } from "./zh-Hans/privacy";
import { profile } from "./zh-Hans/profile";
import { replies } from "./zh-Hans/replies";
import { resources } from "./zh-Hans/resources";
import { security } from "./zh-Hans/security";
import { settings } from "./zh-Hans/settings";
import { sharing } from "./zh-Hans/sharing";
import { shell } from "./zh-Hans/shell";
import { shortcuts } from "./zh-Hans/shortcuts";
import { slack } from "./zh-Hans/slack";
import { sources } from "./zh-Hans/sources";
import { threads } from "./zh-Hans/threads";
import { toolServers } from "./zh-Hans/tool-servers";
import { transcript } from "./zh-Hans/transcript";
import { vault } from "./zh-Hans/vault";
import { vaultFields } from "./zh-Hans/vault-fields";
import { widgets } from "./zh-Hans/widgets";
import { workspaceSetup } from "./zh-Hans/workspace-setup";
import { workspaces } from "./zh-Hans/workspaces";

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
} satisfies Translation<"zh-Hans">;
