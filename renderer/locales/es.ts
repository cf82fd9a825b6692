/*
 * Builds the complete `es` catalogue by merging the section objects into one flat default export.
 * Each section is imported by name and spread below, so its keys sit directly on the result and
 * the section name plays no part in a lookup. The `Translation` type comes from the English
 * catalogue and is used just for checking, so importing it adds no run-time dependency. A new
 * section needs both its import and its spread; with the import alone, its messages would be
 * absent from the export.
 */
import type { Translation } from "./en";
import { access } from "./es/access";
import { accessibleNames } from "./es/accessible-names";
import { agents } from "./es/agents";
import { app } from "./es/app";
import { appearance } from "./es/appearance";
import { apps } from "./es/apps";
import { attachments } from "./es/attachments";
import { auth } from "./es/auth";
import { bubbles } from "./es/bubbles";
import { calls } from "./es/calls";
import { capture } from "./es/capture";
import { cards } from "./es/cards";
import { cardsAccess } from "./es/cards-access";
import { cardsApps } from "./es/cards-apps";
import { cardsBrowserForms } from "./es/cards-browser-forms";
import { cardsConnections } from "./es/cards-connections";
import { cardsEmail } from "./es/cards-email";
import { cardsFlights } from "./es/cards-flights";
import { cardsHotels } from "./es/cards-hotels";
import { cardsItems } from "./es/cards-items";
import { cardsLocation } from "./es/cards-location";
import { cardsPhoneCalls } from "./es/cards-phone-calls";
import { cardsPolls } from "./es/cards-polls";
import { cardsPurchase } from "./es/cards-purchase";
import { cardsReservations } from "./es/cards-reservations";
import { cardsRestaurants } from "./es/cards-restaurants";
import { cardsThreads } from "./es/cards-threads";
import { chat } from "./es/chat";
import { commands } from "./es/commands";
import { common } from "./es/common";
import { composer } from "./es/composer";
import { connectors } from "./es/connectors";
import { controls } from "./es/controls";
import { conversation } from "./es/conversation";
import { details } from "./es/details";
import { developer } from "./es/developer";
import { documents } from "./es/documents";
import { gifs } from "./es/gifs";
import { ideas } from "./es/ideas";
import { keyboard } from "./es/keyboard";
import { links } from "./es/links";
import { media } from "./es/media";
import { messages } from "./es/messages";
import { messagesInbox } from "./es/messages-inbox";
import { moderation } from "./es/moderation";
import { notices } from "./es/notices";
import { onboarding } from "./es/onboarding";
import { people } from "./es/people";
import { privacy } from "./es/privacy";
import { profile } from "./es/profile";
import { replies } from "./es/replies";
import { resources } from "./es/resources";
import { security } from "./es/security";
import { settings } from "./es/settings";
import { sharing } from "./es/sharing";
import { shell } from "./es/shell";
import { shortcuts } from "./es/shortcuts";
import { slack } from "./es/slack";
import { sources } from "./es/sources";
import { threads } from "./es/threads";
import { toolServers } from "./es/tool-servers";
import { transcript } from "./es/transcript";
import { vault } from "./es/vault";
import { vaultFields } from "./es/vault-fields";
import { widgets } from "./es/widgets";
import { workspaceSetup } from "./es/workspace-setup";
import { workspaces } from "./es/workspaces";

/**
 * Spread order matters when two sections hold the same key: the later value silently replaces the
 * earlier one. For example, `cardsThreads` supplies "workspace.event.joined"; if `workspaces`,
 * spread last, also had that key, its text would win. The copy is shallow, so plural entries
 * remain the same objects that the sections hold, and changing one in place would show through
 * both. `satisfies` checks the merged object against the expected shape while keeping its own
 * inferred type, and the check leaves nothing behind at run time.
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
} satisfies Translation<"es">;
