import type { Translation } from "./en";
import { access } from "./th/access";
import { accessibleNames } from "./th/accessible-names";
import { agents } from "./th/agents";
import { app } from "./th/app";
import { appearance } from "./th/appearance";
import { apps } from "./th/apps";
import { attachments } from "./th/attachments";
import { auth } from "./th/auth";
import { bubbles } from "./th/bubbles";
import { calls } from "./th/calls";
import { capture } from "./th/capture";
import { cards } from "./th/cards";
import { cardsAccess } from "./th/cards-access";
import { cardsApps } from "./th/cards-apps";
import { cardsBrowserForms } from "./th/cards-browser-forms";
import { cardsConnections } from "./th/cards-connections";
import { cardsEmail } from "./th/cards-email";
import { cardsFlights } from "./th/cards-flights";
import { cardsHotels } from "./th/cards-hotels";
import { cardsItems } from "./th/cards-items";
import { cardsLocation } from "./th/cards-location";
import { cardsPhoneCalls } from "./th/cards-phone-calls";
import { cardsPolls } from "./th/cards-polls";
import { cardsPurchase } from "./th/cards-purchase";
import { cardsReservations } from "./th/cards-reservations";
import { cardsRestaurants } from "./th/cards-restaurants";
import { cardsThreads } from "./th/cards-threads";
import { chat } from "./th/chat";
import { commands } from "./th/commands";
import { common } from "./th/common";
import { composer } from "./th/composer";
import { connectors } from "./th/connectors";
import { controls } from "./th/controls";
import { conversation } from "./th/conversation";
import { details } from "./th/details";
import { developer } from "./th/developer";
import { documents } from "./th/documents";
import { gifs } from "./th/gifs";
import { ideas } from "./th/ideas";
import { keyboard } from "./th/keyboard";
import { links } from "./th/links";
import { media } from "./th/media";
import { messages } from "./th/messages";
import { messagesInbox } from "./th/messages-inbox";
import { moderation } from "./th/moderation";
import { notices } from "./th/notices";
import { onboarding } from "./th/onboarding";
import { people } from "./th/people";
import { privacy } from "./th/privacy";
import { profile } from "./th/profile";
import { replies } from "./th/replies";
import { resources } from "./th/resources";
import { security } from "./th/security";
import { settings } from "./th/settings";
import { sharing } from "./th/sharing";
import { shell } from "./th/shell";
import { shortcuts } from "./th/shortcuts";
import { slack } from "./th/slack";
import { sources } from "./th/sources";
import { threads } from "./th/threads";
import { toolServers } from "./th/tool-servers";
import { transcript } from "./th/transcript";
import { vault } from "./th/vault";
import { vaultFields } from "./th/vault-fields";
import { widgets } from "./th/widgets";
import { workspaceSetup } from "./th/workspace-setup";
import { workspaces } from "./th/workspaces";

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
} satisfies Translation<"th">;
