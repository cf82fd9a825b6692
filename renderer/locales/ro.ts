/*
 * Merges the Romanian message groups from the ro folder into one flat object and exports it as the
 * default catalogue. The merge runs once, when this module is first evaluated, after the imported
 * groups have been evaluated. Message keys are full dotted strings and the group names do not
 * survive the merge, so a message is found by its key alone, whichever group supplied it. The
 * English module is imported for its type only, so this import adds no English text at run time;
 * it serves to check the merged result.
 */
import type { Translation } from "./en";
import { access } from "./ro/access";
import { accessibleNames } from "./ro/accessible-names";
import { agents } from "./ro/agents";
import { app } from "./ro/app";
import { appearance } from "./ro/appearance";
import { apps } from "./ro/apps";
import { attachments } from "./ro/attachments";
import { auth } from "./ro/auth";
import { bubbles } from "./ro/bubbles";
import { calls } from "./ro/calls";
import { capture } from "./ro/capture";
import { cards } from "./ro/cards";
import { cardsAccess } from "./ro/cards-access";
import { cardsApps } from "./ro/cards-apps";
import { cardsBrowserForms } from "./ro/cards-browser-forms";
import { cardsConnections } from "./ro/cards-connections";
import { cardsEmail } from "./ro/cards-email";
import { cardsFlights } from "./ro/cards-flights";
import { cardsHotels } from "./ro/cards-hotels";
import { cardsItems } from "./ro/cards-items";
import { cardsLocation } from "./ro/cards-location";
import { cardsPhoneCalls } from "./ro/cards-phone-calls";
import { cardsPolls } from "./ro/cards-polls";
import { cardsPurchase } from "./ro/cards-purchase";
import { cardsReservations } from "./ro/cards-reservations";
import { cardsRestaurants } from "./ro/cards-restaurants";
import { cardsThreads } from "./ro/cards-threads";
import { chat } from "./ro/chat";
import { commands } from "./ro/commands";
import { common } from "./ro/common";
import { composer } from "./ro/composer";
import { connectors } from "./ro/connectors";
import { controls } from "./ro/controls";
import { conversation } from "./ro/conversation";
import { details } from "./ro/details";
import { developer } from "./ro/developer";
import { documents } from "./ro/documents";
import { gifs } from "./ro/gifs";
import { ideas } from "./ro/ideas";
import { keyboard } from "./ro/keyboard";
import { links } from "./ro/links";
import { media } from "./ro/media";
import { messages } from "./ro/messages";
import { messagesInbox } from "./ro/messages-inbox";
import { moderation } from "./ro/moderation";
import { notices } from "./ro/notices";
import { onboarding } from "./ro/onboarding";
import { people } from "./ro/people";
import { privacy } from "./ro/privacy";
import { profile } from "./ro/profile";
import { replies } from "./ro/replies";
import { resources } from "./ro/resources";
import { security } from "./ro/security";
import { settings } from "./ro/settings";
import { sharing } from "./ro/sharing";
import { shell } from "./ro/shell";
import { shortcuts } from "./ro/shortcuts";
import { slack } from "./ro/slack";
import { sources } from "./ro/sources";
import { threads } from "./ro/threads";
import { toolServers } from "./ro/tool-servers";
import { transcript } from "./ro/transcript";
import { vault } from "./ro/vault";
import { vaultFields } from "./ro/vault-fields";
import { widgets } from "./ro/widgets";
import { workspaceSetup } from "./ro/workspace-setup";
import { workspaces } from "./ro/workspaces";

/**
 * A group reaches the catalogue only through its spread here; an import without a spread
 * contributes nothing. Spreads apply in order, so if access and cardsAccess both held one key, the
 * value from cardsAccess would win with no compile error. The copy is shallow: a plural entry is
 * replaced whole, not merged form by form. Using satisfies checks the object against the Romanian
 * translation type while keeping its own inferred type. Properties that arrive through a spread
 * escape the excess-property check, so a leftover key inside a group has to be caught by that
 * group's own annotation.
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
} satisfies Translation<"ro">;
