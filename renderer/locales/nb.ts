/*
 * Assembles the complete Norwegian Bokmål catalogue by merging the separate text groups into one
 * flat object and exporting it as the default. Each group is imported as a value from its own
 * module and spread once below, while the English catalogue contributes only a type and so is not
 * loaded from here. No text is written in this module; wording is changed in the group that holds
 * the key. A new group needs two edits, an import and a spread, because an import by itself adds
 * nothing to the result.
 */
import type { Translation } from "./en";
import { access } from "./nb/access";
import { accessibleNames } from "./nb/accessible-names";
import { agents } from "./nb/agents";
import { app } from "./nb/app";
import { appearance } from "./nb/appearance";
import { apps } from "./nb/apps";
import { attachments } from "./nb/attachments";
import { auth } from "./nb/auth";
import { bubbles } from "./nb/bubbles";
import { calls } from "./nb/calls";
import { capture } from "./nb/capture";
import { cards } from "./nb/cards";
import { cardsAccess } from "./nb/cards-access";
import { cardsApps } from "./nb/cards-apps";
import { cardsBrowserForms } from "./nb/cards-browser-forms";
import { cardsConnections } from "./nb/cards-connections";
import { cardsEmail } from "./nb/cards-email";
import { cardsFlights } from "./nb/cards-flights";
import { cardsHotels } from "./nb/cards-hotels";
import { cardsItems } from "./nb/cards-items";
import { cardsLocation } from "./nb/cards-location";
import { cardsPhoneCalls } from "./nb/cards-phone-calls";
import { cardsPolls } from "./nb/cards-polls";
import { cardsPurchase } from "./nb/cards-purchase";
import { cardsReservations } from "./nb/cards-reservations";
import { cardsRestaurants } from "./nb/cards-restaurants";
import { cardsThreads } from "./nb/cards-threads";
import { chat } from "./nb/chat";
import { commands } from "./nb/commands";
import { common } from "./nb/common";
import { composer } from "./nb/composer";
import { connectors } from "./nb/connectors";
import { controls } from "./nb/controls";
import { conversation } from "./nb/conversation";
import { details } from "./nb/details";
import { developer } from "./nb/developer";
import { documents } from "./nb/documents";
import { gifs } from "./nb/gifs";
import { ideas } from "./nb/ideas";
import { keyboard } from "./nb/keyboard";
import { links } from "./nb/links";
import { media } from "./nb/media";
import { messages } from "./nb/messages";
import { messagesInbox } from "./nb/messages-inbox";
import { moderation } from "./nb/moderation";
import { notices } from "./nb/notices";
import { onboarding } from "./nb/onboarding";
import { people } from "./nb/people";
import { privacy } from "./nb/privacy";
import { profile } from "./nb/profile";
import { replies } from "./nb/replies";
import { resources } from "./nb/resources";
import { security } from "./nb/security";
import { settings } from "./nb/settings";
import { sharing } from "./nb/sharing";
import { shell } from "./nb/shell";
import { shortcuts } from "./nb/shortcuts";
import { slack } from "./nb/slack";
import { sources } from "./nb/sources";
import { threads } from "./nb/threads";
import { toolServers } from "./nb/tool-servers";
import { transcript } from "./nb/transcript";
import { vault } from "./nb/vault";
import { vaultFields } from "./nb/vault-fields";
import { widgets } from "./nb/widgets";
import { workspaceSetup } from "./nb/workspace-setup";
import { workspaces } from "./nb/workspaces";

/**
 * Spreading copies the keys to one level, so the group names disappear and keys must be unique
 * across groups. If two groups held the same key, the later spread would win without an error: a
 * key in both access and workspaces would take its text from workspaces. The satisfies check
 * compares the merged object with the "nb" type while keeping the object's own inferred type. It
 * reports a required key that no group supplies, but TypeScript does not apply its excess-key
 * check to spread members, so stray keys have to be caught in the group that declares them.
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
} satisfies Translation<"nb">;
