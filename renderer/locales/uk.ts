/*
 * Builds the Ukrainian message catalogue by merging per-area groups into one flat object and
 * exporting it as the default. Each group is a plain object keyed by full dotted message ids, so
 * merging needs no prefixing or nesting, and a lookup by id need not know which group supplied the
 * text. The merge runs once, when the module is first evaluated, and holds no logic beyond that.
 * Translation is a type-only import, so it vanishes at build time and this module pulls in no
 * English text through it. A new group needs both an import and a spread here.
 */
import type { Translation } from "./en";
import { access } from "./uk/access";
import { accessibleNames } from "./uk/accessible-names";
import { agents } from "./uk/agents";
import { app } from "./uk/app";
import { appearance } from "./uk/appearance";
import { apps } from "./uk/apps";
import { attachments } from "./uk/attachments";
import { auth } from "./uk/auth";
import { bubbles } from "./uk/bubbles";
import { calls } from "./uk/calls";
import { capture } from "./uk/capture";
import { cards } from "./uk/cards";
import { cardsAccess } from "./uk/cards-access";
import { cardsApps } from "./uk/cards-apps";
import { cardsBrowserForms } from "./uk/cards-browser-forms";
import { cardsConnections } from "./uk/cards-connections";
import { cardsEmail } from "./uk/cards-email";
import { cardsFlights } from "./uk/cards-flights";
import { cardsHotels } from "./uk/cards-hotels";
import { cardsItems } from "./uk/cards-items";
import { cardsLocation } from "./uk/cards-location";
import { cardsPhoneCalls } from "./uk/cards-phone-calls";
import { cardsPolls } from "./uk/cards-polls";
import { cardsPurchase } from "./uk/cards-purchase";
import { cardsReservations } from "./uk/cards-reservations";
import { cardsRestaurants } from "./uk/cards-restaurants";
import { cardsThreads } from "./uk/cards-threads";
import { chat } from "./uk/chat";
import { commands } from "./uk/commands";
import { common } from "./uk/common";
import { composer } from "./uk/composer";
import { connectors } from "./uk/connectors";
import { controls } from "./uk/controls";
import { conversation } from "./uk/conversation";
import { details } from "./uk/details";
import { developer } from "./uk/developer";
import { documents } from "./uk/documents";
import { gifs } from "./uk/gifs";
import { ideas } from "./uk/ideas";
import { keyboard } from "./uk/keyboard";
import { links } from "./uk/links";
import { media } from "./uk/media";
import { messages } from "./uk/messages";
import { messagesInbox } from "./uk/messages-inbox";
import { moderation } from "./uk/moderation";
import { notices } from "./uk/notices";
import { onboarding } from "./uk/onboarding";
import { people } from "./uk/people";
import { privacy } from "./uk/privacy";
import { profile } from "./uk/profile";
import { replies } from "./uk/replies";
import { resources } from "./uk/resources";
import { security } from "./uk/security";
import { settings } from "./uk/settings";
import { sharing } from "./uk/sharing";
import { shell } from "./uk/shell";
import { shortcuts } from "./uk/shortcuts";
import { slack } from "./uk/slack";
import { sources } from "./uk/sources";
import { threads } from "./uk/threads";
import { toolServers } from "./uk/tool-servers";
import { transcript } from "./uk/transcript";
import { vault } from "./uk/vault";
import { vaultFields } from "./uk/vault-fields";
import { widgets } from "./uk/widgets";
import { workspaceSetup } from "./uk/workspace-setup";
import { workspaces } from "./uk/workspaces";

/**
 * Ids must be unique across groups: with object spread, a later group silently replaces an earlier
 * one's value for the same id, and TypeScript reports no duplicate when both come from spreads. An
 * id's prefix does not tell its group, so search the whole folder before adding one;
 * "thread_settings.access.connections.wallet_title", for example, comes from cardsAccess while its
 * neighbours sit in access. Using satisfies checks the merged object against Translation<"uk"> yet
 * keeps the inferred type for importers. Surplus ids that arrive through a spread are not caught
 * by that check, since excess-property checking skips spread members.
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
} satisfies Translation<"uk">;
