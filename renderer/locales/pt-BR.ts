/*
 * Merges the per-area Brazilian Portuguese string modules into one flat catalogue and exports it
 * as the default. Each import supplies an object keyed by full dotted message names, and the
 * spreads below copy those entries to a single level, so a lookup needs the complete key and not
 * the module it came from. Key prefixes don't reliably tell which module owns a string:
 * `thread_settings.access.connections.wallet_title`, for example, sits in `cardsAccess`, while its
 * sibling `wallet_description` sits in `access`. The `Translation` import is type-only and is
 * erased at build time, so this catalogue doesn't load the English strings through it.
 */
import type { Translation } from "./en";
import { access } from "./pt-BR/access";
import { accessibleNames } from "./pt-BR/accessible-names";
import { agents } from "./pt-BR/agents";
import { app } from "./pt-BR/app";
import { appearance } from "./pt-BR/appearance";
import { apps } from "./pt-BR/apps";
import { attachments } from "./pt-BR/attachments";
import { auth } from "./pt-BR/auth";
import { bubbles } from "./pt-BR/bubbles";
import { calls } from "./pt-BR/calls";
import { capture } from "./pt-BR/capture";
import { cards } from "./pt-BR/cards";
import { cardsAccess } from "./pt-BR/cards-access";
import { cardsApps } from "./pt-BR/cards-apps";
import { cardsBrowserForms } from "./pt-BR/cards-browser-forms";
import { cardsConnections } from "./pt-BR/cards-connections";
import { cardsEmail } from "./pt-BR/cards-email";
import { cardsFlights } from "./pt-BR/cards-flights";
import { cardsHotels } from "./pt-BR/cards-hotels";
import { cardsItems } from "./pt-BR/cards-items";
import { cardsLocation } from "./pt-BR/cards-location";
import { cardsPhoneCalls } from "./pt-BR/cards-phone-calls";
import { cardsPolls } from "./pt-BR/cards-polls";
import { cardsPurchase } from "./pt-BR/cards-purchase";
import { cardsReservations } from "./pt-BR/cards-reservations";
import { cardsRestaurants } from "./pt-BR/cards-restaurants";
import { cardsThreads } from "./pt-BR/cards-threads";
import { chat } from "./pt-BR/chat";
import { commands } from "./pt-BR/commands";
import { common } from "./pt-BR/common";
import { composer } from "./pt-BR/composer";
import { connectors } from "./pt-BR/connectors";
import { controls } from "./pt-BR/controls";
import { conversation } from "./pt-BR/conversation";
import { details } from "./pt-BR/details";
import { developer } from "./pt-BR/developer";
import { documents } from "./pt-BR/documents";
import { gifs } from "./pt-BR/gifs";
import { ideas } from "./pt-BR/ideas";
import { keyboard } from "./pt-BR/keyboard";
import { links } from "./pt-BR/links";
import { media } from "./pt-BR/media";
import { messages } from "./pt-BR/messages";
import { messagesInbox } from "./pt-BR/messages-inbox";
import { moderation } from "./pt-BR/moderation";
import { notices } from "./pt-BR/notices";
import { onboarding } from "./pt-BR/onboarding";
import { people } from "./pt-BR/people";
import { privacy } from "./pt-BR/privacy";
import { profile } from "./pt-BR/profile";
import { replies } from "./pt-BR/replies";
import { resources } from "./pt-BR/resources";
import { security } from "./pt-BR/security";
import { settings } from "./pt-BR/settings";
import { sharing } from "./pt-BR/sharing";
import { shell } from "./pt-BR/shell";
import { shortcuts } from "./pt-BR/shortcuts";
import { slack } from "./pt-BR/slack";
import { sources } from "./pt-BR/sources";
import { threads } from "./pt-BR/threads";
import { toolServers } from "./pt-BR/tool-servers";
import { transcript } from "./pt-BR/transcript";
import { vault } from "./pt-BR/vault";
import { vaultFields } from "./pt-BR/vault-fields";
import { widgets } from "./pt-BR/widgets";
import { workspaceSetup } from "./pt-BR/workspace-setup";
import { workspaces } from "./pt-BR/workspaces";

/**
 * Spread order matters only when two modules define the same key: the later spread then silently
 * replaces the earlier value, and TypeScript reports no duplicate. Keep each key in one module so
 * that the order stays irrelevant. A new module needs both an import and a spread here, since
 * importing it alone adds nothing to the catalogue. `satisfies` compares the merged object with
 * `Translation<"pt-BR">` while keeping its own inferred type. Excess-property checking doesn't
 * look at spread members, so a stray key is better caught by the annotation in its own module.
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
} satisfies Translation<"pt-BR">;
