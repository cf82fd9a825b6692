/*
 * Gathers the French text of the renderer from its per-area modules into one flat object, exported
 * as the default. Each module supplies a plain object whose keys are complete dotted names, and
 * the spreads copy those entries side by side at a single level. A lookup therefore needs only the
 * full key, not the module it came from. The merge happens once, when the module is first
 * evaluated, and the type import is erased, so it adds no runtime dependency on the English
 * catalogue.
 */
import type { Translation } from "./en";
import { access } from "./fr/access";
import { accessibleNames } from "./fr/accessible-names";
import { agents } from "./fr/agents";
import { app } from "./fr/app";
import { appearance } from "./fr/appearance";
import { apps } from "./fr/apps";
import { attachments } from "./fr/attachments";
import { auth } from "./fr/auth";
import { bubbles } from "./fr/bubbles";
import { calls } from "./fr/calls";
import { capture } from "./fr/capture";
import { cards } from "./fr/cards";
import { cardsAccess } from "./fr/cards-access";
import { cardsApps } from "./fr/cards-apps";
import { cardsBrowserForms } from "./fr/cards-browser-forms";
import { cardsConnections } from "./fr/cards-connections";
import { cardsEmail } from "./fr/cards-email";
import { cardsFlights } from "./fr/cards-flights";
import { cardsHotels } from "./fr/cards-hotels";
import { cardsItems } from "./fr/cards-items";
import { cardsLocation } from "./fr/cards-location";
import { cardsPhoneCalls } from "./fr/cards-phone-calls";
import { cardsPolls } from "./fr/cards-polls";
import { cardsPurchase } from "./fr/cards-purchase";
import { cardsReservations } from "./fr/cards-reservations";
import { cardsRestaurants } from "./fr/cards-restaurants";
import { cardsThreads } from "./fr/cards-threads";
import { chat } from "./fr/chat";
import { commands } from "./fr/commands";
import { common } from "./fr/common";
import { composer } from "./fr/composer";
import { connectors } from "./fr/connectors";
import { controls } from "./fr/controls";
import { conversation } from "./fr/conversation";
import { details } from "./fr/details";
import { developer } from "./fr/developer";
import { documents } from "./fr/documents";
import { gifs } from "./fr/gifs";
import { ideas } from "./fr/ideas";
import { keyboard } from "./fr/keyboard";
import { links } from "./fr/links";
import { media } from "./fr/media";
import { messages } from "./fr/messages";
import { messagesInbox } from "./fr/messages-inbox";
import { moderation } from "./fr/moderation";
import { notices } from "./fr/notices";
import { onboarding } from "./fr/onboarding";
import { people } from "./fr/people";
import { privacy } from "./fr/privacy";
import { profile } from "./fr/profile";
import { replies } from "./fr/replies";
import { resources } from "./fr/resources";
import { security } from "./fr/security";
import { settings } from "./fr/settings";
import { sharing } from "./fr/sharing";
import { shell } from "./fr/shell";
import { shortcuts } from "./fr/shortcuts";
import { slack } from "./fr/slack";
import { sources } from "./fr/sources";
import { threads } from "./fr/threads";
import { toolServers } from "./fr/tool-servers";
import { transcript } from "./fr/transcript";
import { vault } from "./fr/vault";
import { vaultFields } from "./fr/vault-fields";
import { widgets } from "./fr/widgets";
import { workspaceSetup } from "./fr/workspace-setup";
import { workspaces } from "./fr/workspaces";

/**
 * Order matters if two modules ever share a key: the later spread silently replaces the earlier
 * value, and the compiler doesn't report a clash between two spreads. Keep keys unique across
 * modules, and search by full key, since a prefix doesn't tell you the module. The copy is
 * shallow, so plural entries remain the same objects their modules export. The satisfies check
 * compares the merged result with the French translation type while keeping its own inferred type.
 * A new module needs both its import and its spread here; an import alone adds no text.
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
} satisfies Translation<"fr">;
