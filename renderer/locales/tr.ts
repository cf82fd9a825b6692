/*
 * Joins the Turkish text of every section listed below into one flat object, which is the default
 * export. Each section module supplies message keys with their Turkish wording, and the spreads
 * copy those entries side by side, so a message is found by its full key and not by its section.
 * The English module is imported for its type alone and adds no code or text when the app runs. A
 * new section needs two edits here, an import and a spread; with only the import, its messages
 * never reach the merged object.
 */
import type { Translation } from "./en";
import { access } from "./tr/access";
import { accessibleNames } from "./tr/accessible-names";
import { agents } from "./tr/agents";
import { app } from "./tr/app";
import { appearance } from "./tr/appearance";
import { apps } from "./tr/apps";
import { attachments } from "./tr/attachments";
import { auth } from "./tr/auth";
import { bubbles } from "./tr/bubbles";
import { calls } from "./tr/calls";
import { capture } from "./tr/capture";
import { cards } from "./tr/cards";
import { cardsAccess } from "./tr/cards-access";
import { cardsApps } from "./tr/cards-apps";
import { cardsBrowserForms } from "./tr/cards-browser-forms";
import { cardsConnections } from "./tr/cards-connections";
import { cardsEmail } from "./tr/cards-email";
import { cardsFlights } from "./tr/cards-flights";
import { cardsHotels } from "./tr/cards-hotels";
import { cardsItems } from "./tr/cards-items";
import { cardsLocation } from "./tr/cards-location";
import { cardsPhoneCalls } from "./tr/cards-phone-calls";
import { cardsPolls } from "./tr/cards-polls";
import { cardsPurchase } from "./tr/cards-purchase";
import { cardsReservations } from "./tr/cards-reservations";
import { cardsRestaurants } from "./tr/cards-restaurants";
import { cardsThreads } from "./tr/cards-threads";
import { chat } from "./tr/chat";
import { commands } from "./tr/commands";
import { common } from "./tr/common";
import { composer } from "./tr/composer";
import { connectors } from "./tr/connectors";
import { controls } from "./tr/controls";
import { conversation } from "./tr/conversation";
import { details } from "./tr/details";
import { developer } from "./tr/developer";
import { documents } from "./tr/documents";
import { gifs } from "./tr/gifs";
import { ideas } from "./tr/ideas";
import { keyboard } from "./tr/keyboard";
import { links } from "./tr/links";
import { media } from "./tr/media";
import { messages } from "./tr/messages";
import { messagesInbox } from "./tr/messages-inbox";
import { moderation } from "./tr/moderation";
import { notices } from "./tr/notices";
import { onboarding } from "./tr/onboarding";
import { people } from "./tr/people";
import { privacy } from "./tr/privacy";
import { profile } from "./tr/profile";
import { replies } from "./tr/replies";
import { resources } from "./tr/resources";
import { security } from "./tr/security";
import { settings } from "./tr/settings";
import { sharing } from "./tr/sharing";
import { shell } from "./tr/shell";
import { shortcuts } from "./tr/shortcuts";
import { slack } from "./tr/slack";
import { sources } from "./tr/sources";
import { threads } from "./tr/threads";
import { toolServers } from "./tr/tool-servers";
import { transcript } from "./tr/transcript";
import { vault } from "./tr/vault";
import { vaultFields } from "./tr/vault-fields";
import { widgets } from "./tr/widgets";
import { workspaceSetup } from "./tr/workspace-setup";
import { workspaces } from "./tr/workspaces";

/**
 * Spread order matters only when two sections define the same key: the later one replaces the
 * earlier without a compile error, so a key found in both "access" and "workspaces" would take its
 * wording from "workspaces". Keys should therefore belong to one section. "satisfies" checks the
 * merged object against the Turkish translation type while keeping the object's own inferred type.
 * It does not report surplus keys that arrive through a spread, so an entry left behind after its
 * English counterpart is removed has to be caught in the section module.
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
} satisfies Translation<"tr">;
