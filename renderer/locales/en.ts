import type { TranslationLanguage, TranslationOf } from "./catalogue";
import { access } from "./en/access";
import { accessibleNames } from "./en/accessible-names";
import { agents } from "./en/agents";
import { app } from "./en/app";
import { appearance } from "./en/appearance";
import { apps } from "./en/apps";
import { attachments } from "./en/attachments";
import { auth } from "./en/auth";
import { bubbles } from "./en/bubbles";
import { calls } from "./en/calls";
import { capture } from "./en/capture";
import { cards } from "./en/cards";
import { cardsAccess } from "./en/cards-access";
import { cardsApps } from "./en/cards-apps";
import { cardsBrowserForms } from "./en/cards-browser-forms";
import { cardsConnections } from "./en/cards-connections";
import { cardsEmail } from "./en/cards-email";
import { cardsFlights } from "./en/cards-flights";
import { cardsHotels } from "./en/cards-hotels";
import { cardsItems } from "./en/cards-items";
import { cardsLocation } from "./en/cards-location";
import { cardsPhoneCalls } from "./en/cards-phone-calls";
import { cardsPolls } from "./en/cards-polls";
import { cardsPurchase } from "./en/cards-purchase";
import { cardsReservations } from "./en/cards-reservations";
import { cardsRestaurants } from "./en/cards-restaurants";
import { cardsThreads } from "./en/cards-threads";
import { chat } from "./en/chat";
import { commands } from "./en/commands";
import { common } from "./en/common";
import { composer } from "./en/composer";
import { connectors } from "./en/connectors";
import { controls } from "./en/controls";
import { conversation } from "./en/conversation";
import { details } from "./en/details";
import { developer } from "./en/developer";
import { documents } from "./en/documents";
import { gifs } from "./en/gifs";
import { ideas } from "./en/ideas";
import { keyboard } from "./en/keyboard";
import { links } from "./en/links";
import { media } from "./en/media";
import { messages } from "./en/messages";
import { messagesInbox } from "./en/messages-inbox";
import { moderation } from "./en/moderation";
import { notices } from "./en/notices";
import { onboarding } from "./en/onboarding";
import { people } from "./en/people";
import { privacy } from "./en/privacy";
import { profile } from "./en/profile";
import { replies } from "./en/replies";
import { resources } from "./en/resources";
import { security } from "./en/security";
import { settings } from "./en/settings";
import { sharing } from "./en/sharing";
import { shell } from "./en/shell";
import { shortcuts } from "./en/shortcuts";
import { slack } from "./en/slack";
import { sources } from "./en/sources";
import { threads } from "./en/threads";
import { toolServers } from "./en/tool-servers";
import { transcript } from "./en/transcript";
import { vault } from "./en/vault";
import { vaultFields } from "./en/vault-fields";
import { widgets } from "./en/widgets";
import { workspaceSetup } from "./en/workspace-setup";
import { workspaces } from "./en/workspaces";

/** Every text of the pages. */
export const en = {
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
  ...cardsFlights,
  ...cardsHotels,
  ...cardsItems,
  ...cardsPhoneCalls,
  ...cardsPolls,
  ...cardsAccess,
  ...cardsBrowserForms,
  ...cardsConnections,
  ...cardsLocation,
  ...cardsThreads,
  ...cardsApps,
  ...cardsEmail,
  ...cardsPurchase,
  ...cardsRestaurants,
  ...cardsReservations,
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
} as const;

/** What the module of another language exports as its default. */
export type Translation<Language extends TranslationLanguage> = TranslationOf<typeof en, Language>;
