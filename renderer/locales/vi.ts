import type { Translation } from "./en";
import { access } from "./vi/access";
import { accessibleNames } from "./vi/accessible-names";
import { agents } from "./vi/agents";
import { app } from "./vi/app";
import { appearance } from "./vi/appearance";
import { apps } from "./vi/apps";
import { attachments } from "./vi/attachments";
import { auth } from "./vi/auth";
import { bubbles } from "./vi/bubbles";
import { calls } from "./vi/calls";
import { capture } from "./vi/capture";
import { cards } from "./vi/cards";
import { cardsAccess } from "./vi/cards-access";
import { cardsApps } from "./vi/cards-apps";
import { cardsBrowserForms } from "./vi/cards-browser-forms";
import { cardsConnections } from "./vi/cards-connections";
import { cardsEmail } from "./vi/cards-email";
import { cardsFlights } from "./vi/cards-flights";
import { cardsHotels } from "./vi/cards-hotels";
import { cardsItems } from "./vi/cards-items";
import { cardsLocation } from "./vi/cards-location";
import { cardsPhoneCalls } from "./vi/cards-phone-calls";
import { cardsPolls } from "./vi/cards-polls";
import { cardsPurchase } from "./vi/cards-purchase";
import { cardsReservations } from "./vi/cards-reservations";
import { cardsRestaurants } from "./vi/cards-restaurants";
import { cardsThreads } from "./vi/cards-threads";
import { chat } from "./vi/chat";
import { commands } from "./vi/commands";
import { common } from "./vi/common";
import { composer } from "./vi/composer";
import { connectors } from "./vi/connectors";
import { controls } from "./vi/controls";
import { conversation } from "./vi/conversation";
import { details } from "./vi/details";
import { developer } from "./vi/developer";
import { documents } from "./vi/documents";
import { gifs } from "./vi/gifs";
import { ideas } from "./vi/ideas";
import { keyboard } from "./vi/keyboard";
import { links } from "./vi/links";
import { media } from "./vi/media";
import { messages } from "./vi/messages";
import { messagesInbox } from "./vi/messages-inbox";
import { moderation } from "./vi/moderation";
import { notices } from "./vi/notices";
import { onboarding } from "./vi/onboarding";
import { people } from "./vi/people";
import { privacy } from "./vi/privacy";
import { profile } from "./vi/profile";
import { replies } from "./vi/replies";
import { resources } from "./vi/resources";
import { security } from "./vi/security";
import { settings } from "./vi/settings";
import { sharing } from "./vi/sharing";
import { shell } from "./vi/shell";
import { shortcuts } from "./vi/shortcuts";
import { slack } from "./vi/slack";
import { sources } from "./vi/sources";
import { threads } from "./vi/threads";
import { toolServers } from "./vi/tool-servers";
import { transcript } from "./vi/transcript";
import { vault } from "./vi/vault";
import { vaultFields } from "./vi/vault-fields";
import { widgets } from "./vi/widgets";
import { workspaceSetup } from "./vi/workspace-setup";
import { workspaces } from "./vi/workspaces";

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
} satisfies Translation<"vi">;
