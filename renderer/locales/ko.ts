/*
 * Builds the complete Korean catalogue by merging the topic modules under ./ko into one flat
 * object and exporting it as the default. Each module contributes keys that are already fully
 * qualified, such as "app.banner.offline", so merging adds no nesting or prefix. The imports are
 * static, so loading this catalogue loads every topic module with it. Translation is imported as a
 * type and disappears at run time. A new topic needs two edits here: its import and its spread
 * below.
 */
import type { Translation } from "./en";
import { access } from "./ko/access";
import { accessibleNames } from "./ko/accessible-names";
import { agents } from "./ko/agents";
import { app } from "./ko/app";
import { appearance } from "./ko/appearance";
import { apps } from "./ko/apps";
import { attachments } from "./ko/attachments";
import { auth } from "./ko/auth";
import { bubbles } from "./ko/bubbles";
import { calls } from "./ko/calls";
import { capture } from "./ko/capture";
import { cards } from "./ko/cards";
import { cardsAccess } from "./ko/cards-access";
import { cardsApps } from "./ko/cards-apps";
import { cardsBrowserForms } from "./ko/cards-browser-forms";
import { cardsConnections } from "./ko/cards-connections";
import { cardsEmail } from "./ko/cards-email";
import { cardsFlights } from "./ko/cards-flights";
import { cardsHotels } from "./ko/cards-hotels";
import { cardsItems } from "./ko/cards-items";
import { cardsLocation } from "./ko/cards-location";
import { cardsPhoneCalls } from "./ko/cards-phone-calls";
import { cardsPolls } from "./ko/cards-polls";
import { cardsPurchase } from "./ko/cards-purchase";
import { cardsReservations } from "./ko/cards-reservations";
import { cardsRestaurants } from "./ko/cards-restaurants";
import { cardsThreads } from "./ko/cards-threads";
import { chat } from "./ko/chat";
import { commands } from "./ko/commands";
import { common } from "./ko/common";
import { composer } from "./ko/composer";
import { connectors } from "./ko/connectors";
import { controls } from "./ko/controls";
import { conversation } from "./ko/conversation";
import { details } from "./ko/details";
import { developer } from "./ko/developer";
import { documents } from "./ko/documents";
import { gifs } from "./ko/gifs";
import { ideas } from "./ko/ideas";
import { keyboard } from "./ko/keyboard";
import { links } from "./ko/links";
import { media } from "./ko/media";
import { messages } from "./ko/messages";
import { messagesInbox } from "./ko/messages-inbox";
import { moderation } from "./ko/moderation";
import { notices } from "./ko/notices";
import { onboarding } from "./ko/onboarding";
import { people } from "./ko/people";
import { privacy } from "./ko/privacy";
import { profile } from "./ko/profile";
import { replies } from "./ko/replies";
import { resources } from "./ko/resources";
import { security } from "./ko/security";
import { settings } from "./ko/settings";
import { sharing } from "./ko/sharing";
import { shell } from "./ko/shell";
import { shortcuts } from "./ko/shortcuts";
import { slack } from "./ko/slack";
import { sources } from "./ko/sources";
import { threads } from "./ko/threads";
import { toolServers } from "./ko/tool-servers";
import { transcript } from "./ko/transcript";
import { vault } from "./ko/vault";
import { vaultFields } from "./ko/vault-fields";
import { widgets } from "./ko/widgets";
import { workspaceSetup } from "./ko/workspace-setup";
import { workspaces } from "./ko/workspaces";

/**
 * Spreads are applied from top to bottom, so if two modules held the same key, the later one would
 * silently win; keep keys unique across modules. A key's prefix doesn't tell which module owns it:
 * the wallet title of thread_settings.access.connections comes from cardsAccess, the other wallet
 * texts from access. The satisfies check compares the merged object with Translation<"ko"> while
 * keeping its own inferred type, and emits no code. TypeScript doesn't report surplus keys that
 * arrive through a spread, so those have to be caught by the annotation in each topic module.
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
} satisfies Translation<"ko">;
