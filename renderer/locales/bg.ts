/*
 * Builds the complete Bulgarian catalogue by merging the per-area modules into one flat object and
 * exporting it as the default. The static imports are evaluated first, so loading this module
 * loads all the Bulgarian text at once. Lookups on the result use the full dotted key, and nothing
 * in it records which module a string came from. A new area needs two edits here, an import and a
 * matching spread, because an import alone adds nothing to the export.
 */
import { access } from "./bg/access";
import { accessibleNames } from "./bg/accessible-names";
import { agents } from "./bg/agents";
import { app } from "./bg/app";
import { appearance } from "./bg/appearance";
import { apps } from "./bg/apps";
import { attachments } from "./bg/attachments";
import { auth } from "./bg/auth";
import { bubbles } from "./bg/bubbles";
import { calls } from "./bg/calls";
import { capture } from "./bg/capture";
import { cards } from "./bg/cards";
import { cardsAccess } from "./bg/cards-access";
import { cardsApps } from "./bg/cards-apps";
import { cardsBrowserForms } from "./bg/cards-browser-forms";
import { cardsConnections } from "./bg/cards-connections";
import { cardsEmail } from "./bg/cards-email";
import { cardsFlights } from "./bg/cards-flights";
import { cardsHotels } from "./bg/cards-hotels";
import { cardsItems } from "./bg/cards-items";
import { cardsLocation } from "./bg/cards-location";
import { cardsPhoneCalls } from "./bg/cards-phone-calls";
import { cardsPolls } from "./bg/cards-polls";
import { cardsPurchase } from "./bg/cards-purchase";
import { cardsReservations } from "./bg/cards-reservations";
import { cardsRestaurants } from "./bg/cards-restaurants";
import { cardsThreads } from "./bg/cards-threads";
import { chat } from "./bg/chat";
import { commands } from "./bg/commands";
import { common } from "./bg/common";
import { composer } from "./bg/composer";
import { connectors } from "./bg/connectors";
import { controls } from "./bg/controls";
import { conversation } from "./bg/conversation";
import { details } from "./bg/details";
import { developer } from "./bg/developer";
import { documents } from "./bg/documents";
import { gifs } from "./bg/gifs";
import { ideas } from "./bg/ideas";
import { keyboard } from "./bg/keyboard";
import { links } from "./bg/links";
import { media } from "./bg/media";
import { messages } from "./bg/messages";
import { messagesInbox } from "./bg/messages-inbox";
import { moderation } from "./bg/moderation";
import { notices } from "./bg/notices";
import { onboarding } from "./bg/onboarding";
import { people } from "./bg/people";
import { privacy } from "./bg/privacy";
import { profile } from "./bg/profile";
import { replies } from "./bg/replies";
import { resources } from "./bg/resources";
import { security } from "./bg/security";
import { settings } from "./bg/settings";
import { sharing } from "./bg/sharing";
import { shell } from "./bg/shell";
import { shortcuts } from "./bg/shortcuts";
import { slack } from "./bg/slack";
import { sources } from "./bg/sources";
import { threads } from "./bg/threads";
import { toolServers } from "./bg/tool-servers";
import { transcript } from "./bg/transcript";
import { vault } from "./bg/vault";
import { vaultFields } from "./bg/vault-fields";
import { widgets } from "./bg/widgets";
import { workspaceSetup } from "./bg/workspace-setup";
import { workspaces } from "./bg/workspaces";
import type { Translation } from "./en";

/**
 * Spread order decides clashes: if access and workspaces both defined the same key, the value from
 * workspaces would win because it is spread later, with no runtime error. Keys therefore need to
 * be unique across modules. The copy is shallow, so plural objects remain the same references as
 * in their own modules. The satisfies clause checks the merged object against Translation<"bg"> at
 * compile time while keeping its inferred type, and has no runtime effect. Keys arriving through a
 * spread escape TypeScript's excess property check, so a leftover key may go unreported.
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
} satisfies Translation<"bg">;
