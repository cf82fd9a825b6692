/*
 * Assembles the complete Dutch catalogue by merging the section modules into one flat object,
 * exported as the default. Each section is a named export from its own module, with a camelCase
 * name where the path has hyphens. The sections are ordinary value imports, so loading this module
 * loads all the Dutch text with it. Translation, by contrast, is a type and disappears after
 * compilation. A new section needs two edits here, an import and a spread; with the import alone
 * its keys never reach the catalogue.
 */
import type { Translation } from "./en";
import { access } from "./nl/access";
import { accessibleNames } from "./nl/accessible-names";
import { agents } from "./nl/agents";
import { app } from "./nl/app";
import { appearance } from "./nl/appearance";
import { apps } from "./nl/apps";
import { attachments } from "./nl/attachments";
import { auth } from "./nl/auth";
import { bubbles } from "./nl/bubbles";
import { calls } from "./nl/calls";
import { capture } from "./nl/capture";
import { cards } from "./nl/cards";
import { cardsAccess } from "./nl/cards-access";
import { cardsApps } from "./nl/cards-apps";
import { cardsBrowserForms } from "./nl/cards-browser-forms";
import { cardsConnections } from "./nl/cards-connections";
import { cardsEmail } from "./nl/cards-email";
import { cardsFlights } from "./nl/cards-flights";
import { cardsHotels } from "./nl/cards-hotels";
import { cardsItems } from "./nl/cards-items";
import { cardsLocation } from "./nl/cards-location";
import { cardsPhoneCalls } from "./nl/cards-phone-calls";
import { cardsPolls } from "./nl/cards-polls";
import { cardsPurchase } from "./nl/cards-purchase";
import { cardsReservations } from "./nl/cards-reservations";
import { cardsRestaurants } from "./nl/cards-restaurants";
import { cardsThreads } from "./nl/cards-threads";
import { chat } from "./nl/chat";
import { commands } from "./nl/commands";
import { common } from "./nl/common";
import { composer } from "./nl/composer";
import { connectors } from "./nl/connectors";
import { controls } from "./nl/controls";
import { conversation } from "./nl/conversation";
import { details } from "./nl/details";
import { developer } from "./nl/developer";
import { documents } from "./nl/documents";
import { gifs } from "./nl/gifs";
import { ideas } from "./nl/ideas";
import { keyboard } from "./nl/keyboard";
import { links } from "./nl/links";
import { media } from "./nl/media";
import { messages } from "./nl/messages";
import { messagesInbox } from "./nl/messages-inbox";
import { moderation } from "./nl/moderation";
import { notices } from "./nl/notices";
import { onboarding } from "./nl/onboarding";
import { people } from "./nl/people";
import { privacy } from "./nl/privacy";
import { profile } from "./nl/profile";
import { replies } from "./nl/replies";
import { resources } from "./nl/resources";
import { security } from "./nl/security";
import { settings } from "./nl/settings";
import { sharing } from "./nl/sharing";
import { shell } from "./nl/shell";
import { shortcuts } from "./nl/shortcuts";
import { slack } from "./nl/slack";
import { sources } from "./nl/sources";
import { threads } from "./nl/threads";
import { toolServers } from "./nl/tool-servers";
import { transcript } from "./nl/transcript";
import { vault } from "./nl/vault";
import { vaultFields } from "./nl/vault-fields";
import { widgets } from "./nl/widgets";
import { workspaceSetup } from "./nl/workspace-setup";
import { workspaces } from "./nl/workspaces";

/**
 * Spreading copies top-level keys in order, so if two sections defined the same key, the later one
 * would win, and TypeScript does not report a clash between two spreads. Keep keys unique across
 * sections, because prefixes do not separate them: settings.developer keys sit in app and sign_out
 * keys in auth. The copy is shallow, so a clashing plural entry would be replaced whole, not
 * merged form by form. satisfies checks the result against Translation<"nl"> while keeping the
 * type inferred from the sections.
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
} satisfies Translation<"nl">;
