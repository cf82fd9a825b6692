/*
 * Merges the Polish message catalogues of the separate feature areas into one flat object and
 * exports it as the module default. The area modules hand over objects keyed by message id, the
 * spreads copy those entries to the top level, and the result is checked against the type that the
 * English catalogue module exports. A lookup then works by full id, with no trace of which module
 * supplied the text. A new area needs both an import and a spread here before its texts reach the
 * merged object.
 */
import type { Translation } from "./en";
import { access } from "./pl/access";
import { accessibleNames } from "./pl/accessible-names";
import { agents } from "./pl/agents";
import { app } from "./pl/app";
import { appearance } from "./pl/appearance";
import { apps } from "./pl/apps";
import { attachments } from "./pl/attachments";
import { auth } from "./pl/auth";
import { bubbles } from "./pl/bubbles";
import { calls } from "./pl/calls";
import { capture } from "./pl/capture";
import { cards } from "./pl/cards";
import { cardsAccess } from "./pl/cards-access";
import { cardsApps } from "./pl/cards-apps";
import { cardsBrowserForms } from "./pl/cards-browser-forms";
import { cardsConnections } from "./pl/cards-connections";
import { cardsEmail } from "./pl/cards-email";
import { cardsFlights } from "./pl/cards-flights";
import { cardsHotels } from "./pl/cards-hotels";
import { cardsItems } from "./pl/cards-items";
import { cardsLocation } from "./pl/cards-location";
import { cardsPhoneCalls } from "./pl/cards-phone-calls";
import { cardsPolls } from "./pl/cards-polls";
import { cardsPurchase } from "./pl/cards-purchase";
import { cardsReservations } from "./pl/cards-reservations";
import { cardsRestaurants } from "./pl/cards-restaurants";
import { cardsThreads } from "./pl/cards-threads";
import { chat } from "./pl/chat";
import { commands } from "./pl/commands";
import { common } from "./pl/common";
import { composer } from "./pl/composer";
import { connectors } from "./pl/connectors";
import { controls } from "./pl/controls";
import { conversation } from "./pl/conversation";
import { details } from "./pl/details";
import { developer } from "./pl/developer";
import { documents } from "./pl/documents";
import { gifs } from "./pl/gifs";
import { ideas } from "./pl/ideas";
import { keyboard } from "./pl/keyboard";
import { links } from "./pl/links";
import { media } from "./pl/media";
import { messages } from "./pl/messages";
import { messagesInbox } from "./pl/messages-inbox";
import { moderation } from "./pl/moderation";
import { notices } from "./pl/notices";
import { onboarding } from "./pl/onboarding";
import { people } from "./pl/people";
import { privacy } from "./pl/privacy";
import { profile } from "./pl/profile";
import { replies } from "./pl/replies";
import { resources } from "./pl/resources";
import { security } from "./pl/security";
import { settings } from "./pl/settings";
import { sharing } from "./pl/sharing";
import { shell } from "./pl/shell";
import { shortcuts } from "./pl/shortcuts";
import { slack } from "./pl/slack";
import { sources } from "./pl/sources";
import { threads } from "./pl/threads";
import { toolServers } from "./pl/tool-servers";
import { transcript } from "./pl/transcript";
import { vault } from "./pl/vault";
import { vaultFields } from "./pl/vault-fields";
import { widgets } from "./pl/widgets";
import { workspaceSetup } from "./pl/workspace-setup";
import { workspaces } from "./pl/workspaces";

/**
 * Spread order matters only where two modules define the same id: the later one wins, and
 * TypeScript does not report a clash between two spreads, so keep an id in a single module. The
 * prefix does not show the owner: "thread_settings.access.connections.wallet_title" comes from
 * cardsAccess, while its neighbour "thread_settings.access.connections.wallet_none" comes from
 * access. Using `satisfies` instead of a type annotation checks the object at compile time but
 * leaves the export with its own inferred type. The check has no effect at run time.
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
} satisfies Translation<"pl">;
