/*
 * Builds the complete Hindi catalogue by spreading one table per area of the interface into a
 * single flat object, which is the default export. Keys carry their full dotted path, so nothing
 * is nested by area and a lookup needs no knowledge of which table a text came from. Adding an
 * area takes two edits, an import and a matching spread, because an import alone contributes no
 * keys. The English catalogue is imported as a type only, so it plays its part during type
 * checking and adds nothing at run time.
 */
import type { Translation } from "./en";
import { access } from "./hi/access";
import { accessibleNames } from "./hi/accessible-names";
import { agents } from "./hi/agents";
import { app } from "./hi/app";
import { appearance } from "./hi/appearance";
import { apps } from "./hi/apps";
import { attachments } from "./hi/attachments";
import { auth } from "./hi/auth";
import { bubbles } from "./hi/bubbles";
import { calls } from "./hi/calls";
import { capture } from "./hi/capture";
import { cards } from "./hi/cards";
import { cardsAccess } from "./hi/cards-access";
import { cardsApps } from "./hi/cards-apps";
import { cardsBrowserForms } from "./hi/cards-browser-forms";
import { cardsConnections } from "./hi/cards-connections";
import { cardsEmail } from "./hi/cards-email";
import { cardsFlights } from "./hi/cards-flights";
import { cardsHotels } from "./hi/cards-hotels";
import { cardsItems } from "./hi/cards-items";
import { cardsLocation } from "./hi/cards-location";
import { cardsPhoneCalls } from "./hi/cards-phone-calls";
import { cardsPolls } from "./hi/cards-polls";
import { cardsPurchase } from "./hi/cards-purchase";
import { cardsReservations } from "./hi/cards-reservations";
import { cardsRestaurants } from "./hi/cards-restaurants";
import { cardsThreads } from "./hi/cards-threads";
import { chat } from "./hi/chat";
import { commands } from "./hi/commands";
import { common } from "./hi/common";
import { composer } from "./hi/composer";
import { connectors } from "./hi/connectors";
import { controls } from "./hi/controls";
import { conversation } from "./hi/conversation";
import { details } from "./hi/details";
import { developer } from "./hi/developer";
import { documents } from "./hi/documents";
import { gifs } from "./hi/gifs";
import { ideas } from "./hi/ideas";
import { keyboard } from "./hi/keyboard";
import { links } from "./hi/links";
import { media } from "./hi/media";
import { messages } from "./hi/messages";
import { messagesInbox } from "./hi/messages-inbox";
import { moderation } from "./hi/moderation";
import { notices } from "./hi/notices";
import { onboarding } from "./hi/onboarding";
import { people } from "./hi/people";
import { privacy } from "./hi/privacy";
import { profile } from "./hi/profile";
import { replies } from "./hi/replies";
import { resources } from "./hi/resources";
import { security } from "./hi/security";
import { settings } from "./hi/settings";
import { sharing } from "./hi/sharing";
import { shell } from "./hi/shell";
import { shortcuts } from "./hi/shortcuts";
import { slack } from "./hi/slack";
import { sources } from "./hi/sources";
import { threads } from "./hi/threads";
import { toolServers } from "./hi/tool-servers";
import { transcript } from "./hi/transcript";
import { vault } from "./hi/vault";
import { vaultFields } from "./hi/vault-fields";
import { widgets } from "./hi/widgets";
import { workspaceSetup } from "./hi/workspace-setup";
import { workspaces } from "./hi/workspaces";

/**
 * When two tables define the same key, the later spread wins without an error, so order matters
 * for duplicates. For example, app comes before developer and also holds settings.developer keys,
 * so a key of the same name in developer would replace the one from app. The satisfies check
 * compares the merged object with the Hindi catalogue type while keeping the object's own inferred
 * type. TypeScript doesn't report surplus keys that arrive through a spread, so a stray key has to
 * be caught where its own table is declared.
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
} satisfies Translation<"hi">;
