/*
 * Assembles the complete Indonesian catalogue by merging one table per feature into a single flat
 * object, which is the default export. Each section module contributes its own dotted keys, and
 * the merge happens once, when the module is first loaded. Lookups then need just the full key,
 * with no knowledge of which section it came from. The merged result is checked at compile time
 * against a type derived from the English catalogue for the locale "id".
 */
import type { Translation } from "./en";
import { access } from "./id/access";
import { accessibleNames } from "./id/accessible-names";
import { agents } from "./id/agents";
import { app } from "./id/app";
import { appearance } from "./id/appearance";
import { apps } from "./id/apps";
import { attachments } from "./id/attachments";
import { auth } from "./id/auth";
import { bubbles } from "./id/bubbles";
import { calls } from "./id/calls";
import { capture } from "./id/capture";
import { cards } from "./id/cards";
import { cardsAccess } from "./id/cards-access";
import { cardsApps } from "./id/cards-apps";
import { cardsBrowserForms } from "./id/cards-browser-forms";
import { cardsConnections } from "./id/cards-connections";
import { cardsEmail } from "./id/cards-email";
import { cardsFlights } from "./id/cards-flights";
import { cardsHotels } from "./id/cards-hotels";
import { cardsItems } from "./id/cards-items";
import { cardsLocation } from "./id/cards-location";
import { cardsPhoneCalls } from "./id/cards-phone-calls";
import { cardsPolls } from "./id/cards-polls";
import { cardsPurchase } from "./id/cards-purchase";
import { cardsReservations } from "./id/cards-reservations";
import { cardsRestaurants } from "./id/cards-restaurants";
import { cardsThreads } from "./id/cards-threads";
import { chat } from "./id/chat";
import { commands } from "./id/commands";
import { common } from "./id/common";
import { composer } from "./id/composer";
import { connectors } from "./id/connectors";
import { controls } from "./id/controls";
import { conversation } from "./id/conversation";
import { details } from "./id/details";
import { developer } from "./id/developer";
import { documents } from "./id/documents";
import { gifs } from "./id/gifs";
import { ideas } from "./id/ideas";
import { keyboard } from "./id/keyboard";
import { links } from "./id/links";
import { media } from "./id/media";
import { messages } from "./id/messages";
import { messagesInbox } from "./id/messages-inbox";
import { moderation } from "./id/moderation";
import { notices } from "./id/notices";
import { onboarding } from "./id/onboarding";
import { people } from "./id/people";
import { privacy } from "./id/privacy";
import { profile } from "./id/profile";
import { replies } from "./id/replies";
import { resources } from "./id/resources";
import { security } from "./id/security";
import { settings } from "./id/settings";
import { sharing } from "./id/sharing";
import { shell } from "./id/shell";
import { shortcuts } from "./id/shortcuts";
import { slack } from "./id/slack";
import { sources } from "./id/sources";
import { threads } from "./id/threads";
import { toolServers } from "./id/tool-servers";
import { transcript } from "./id/transcript";
import { vault } from "./id/vault";
import { vaultFields } from "./id/vault-fields";
import { widgets } from "./id/widgets";
import { workspaceSetup } from "./id/workspace-setup";
import { workspaces } from "./id/workspaces";

/**
 * Spreading copies keys in order, so if two sections defined the same key the later one would
 * silently win: a key present in both `access` and `app` would end up with the text from `app`.
 * Keys therefore have to be unique across sections. A new section needs both an import and a
 * spread here, since importing alone adds nothing to the result. `satisfies` checks the object
 * without replacing its inferred type. The copy is shallow, so plural objects such as
 * `chat_access.others` are the same objects the section exports.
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
} satisfies Translation<"id">;
