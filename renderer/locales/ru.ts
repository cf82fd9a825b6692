/*
 * Assembles the Russian catalogue by spreading the per-area message modules into one flat object,
 * which is the default export. Each module contributes its own dotted keys, so a lookup needs the
 * message key and not the name of the module that defined it. Because the imports are static,
 * loading this module loads the Russian text modules with it. The English import is type-only and
 * serves to check the finished object. Adding an area takes two edits, an import and a spread; an
 * import alone would leave its messages out of the result.
 */
import type { Translation } from "./en";
import { access } from "./ru/access";
import { accessibleNames } from "./ru/accessible-names";
import { agents } from "./ru/agents";
import { app } from "./ru/app";
import { appearance } from "./ru/appearance";
import { apps } from "./ru/apps";
import { attachments } from "./ru/attachments";
import { auth } from "./ru/auth";
import { bubbles } from "./ru/bubbles";
import { calls } from "./ru/calls";
import { capture } from "./ru/capture";
import { cards } from "./ru/cards";
import { cardsAccess } from "./ru/cards-access";
import { cardsApps } from "./ru/cards-apps";
import { cardsBrowserForms } from "./ru/cards-browser-forms";
import { cardsConnections } from "./ru/cards-connections";
import { cardsEmail } from "./ru/cards-email";
import { cardsFlights } from "./ru/cards-flights";
import { cardsHotels } from "./ru/cards-hotels";
import { cardsItems } from "./ru/cards-items";
import { cardsLocation } from "./ru/cards-location";
import { cardsPhoneCalls } from "./ru/cards-phone-calls";
import { cardsPolls } from "./ru/cards-polls";
import { cardsPurchase } from "./ru/cards-purchase";
import { cardsReservations } from "./ru/cards-reservations";
import { cardsRestaurants } from "./ru/cards-restaurants";
import { cardsThreads } from "./ru/cards-threads";
import { chat } from "./ru/chat";
import { commands } from "./ru/commands";
import { common } from "./ru/common";
import { composer } from "./ru/composer";
import { connectors } from "./ru/connectors";
import { controls } from "./ru/controls";
import { conversation } from "./ru/conversation";
import { details } from "./ru/details";
import { developer } from "./ru/developer";
import { documents } from "./ru/documents";
import { gifs } from "./ru/gifs";
import { ideas } from "./ru/ideas";
import { keyboard } from "./ru/keyboard";
import { links } from "./ru/links";
import { media } from "./ru/media";
import { messages } from "./ru/messages";
import { messagesInbox } from "./ru/messages-inbox";
import { moderation } from "./ru/moderation";
import { notices } from "./ru/notices";
import { onboarding } from "./ru/onboarding";
import { people } from "./ru/people";
import { privacy } from "./ru/privacy";
import { profile } from "./ru/profile";
import { replies } from "./ru/replies";
import { resources } from "./ru/resources";
import { security } from "./ru/security";
import { settings } from "./ru/settings";
import { sharing } from "./ru/sharing";
import { shell } from "./ru/shell";
import { shortcuts } from "./ru/shortcuts";
import { slack } from "./ru/slack";
import { sources } from "./ru/sources";
import { threads } from "./ru/threads";
import { toolServers } from "./ru/tool-servers";
import { transcript } from "./ru/transcript";
import { vault } from "./ru/vault";
import { vaultFields } from "./ru/vault-fields";
import { widgets } from "./ru/widgets";
import { workspaceSetup } from "./ru/workspace-setup";
import { workspaces } from "./ru/workspaces";

/**
 * Spread order decides conflicts: if two modules defined the same key, the later one would win, so
 * a key in both access and workspaces would take its value from workspaces. TypeScript reports a
 * repeated key inside one literal but not a clash between two spreads, so keys have to stay unique
 * across modules. The copy is shallow, and a plural entry is replaced whole instead of having its
 * forms combined. Using satisfies checks the merged object against the Russian translation type
 * while keeping the inferred type of the export, which an annotation would replace.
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
} satisfies Translation<"ru">;
