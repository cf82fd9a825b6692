/*
 * Builds the German text table of the renderer by spreading the section objects from ./de into one
 * flat object, which is the default export. The sections are imported as values, so loading this
 * module loads their texts too, while Translation is a type import that vanishes at build time.
 * Nothing is computed or looked up here: a text travels from its section object straight into the
 * merged table under an unchanged key. A new section therefore needs two edits, an import and a
 * spread, because an import alone puts nothing into the table.
 */
import { access } from "./de/access";
import { accessibleNames } from "./de/accessible-names";
import { agents } from "./de/agents";
import { app } from "./de/app";
import { appearance } from "./de/appearance";
import { apps } from "./de/apps";
import { attachments } from "./de/attachments";
import { auth } from "./de/auth";
import { bubbles } from "./de/bubbles";
import { calls } from "./de/calls";
import { capture } from "./de/capture";
import { cards } from "./de/cards";
import { cardsAccess } from "./de/cards-access";
import { cardsApps } from "./de/cards-apps";
import { cardsBrowserForms } from "./de/cards-browser-forms";
import { cardsConnections } from "./de/cards-connections";
import { cardsEmail } from "./de/cards-email";
import { cardsFlights } from "./de/cards-flights";
import { cardsHotels } from "./de/cards-hotels";
import { cardsItems } from "./de/cards-items";
import { cardsLocation } from "./de/cards-location";
import { cardsPhoneCalls } from "./de/cards-phone-calls";
import { cardsPolls } from "./de/cards-polls";
import { cardsPurchase } from "./de/cards-purchase";
import { cardsReservations } from "./de/cards-reservations";
import { cardsRestaurants } from "./de/cards-restaurants";
import { cardsThreads } from "./de/cards-threads";
import { chat } from "./de/chat";
import { commands } from "./de/commands";
import { common } from "./de/common";
import { composer } from "./de/composer";
import { connectors } from "./de/connectors";
import { controls } from "./de/controls";
import { conversation } from "./de/conversation";
import { details } from "./de/details";
import { developer } from "./de/developer";
import { documents } from "./de/documents";
import { gifs } from "./de/gifs";
import { ideas } from "./de/ideas";
import { keyboard } from "./de/keyboard";
import { links } from "./de/links";
import { media } from "./de/media";
import { messages } from "./de/messages";
import { messagesInbox } from "./de/messages-inbox";
import { moderation } from "./de/moderation";
import { notices } from "./de/notices";
import { onboarding } from "./de/onboarding";
import { people } from "./de/people";
import { privacy } from "./de/privacy";
import { profile } from "./de/profile";
import { replies } from "./de/replies";
import { resources } from "./de/resources";
import { security } from "./de/security";
import { settings } from "./de/settings";
import { sharing } from "./de/sharing";
import { shell } from "./de/shell";
import { shortcuts } from "./de/shortcuts";
import { slack } from "./de/slack";
import { sources } from "./de/sources";
import { threads } from "./de/threads";
import { toolServers } from "./de/tool-servers";
import { transcript } from "./de/transcript";
import { vault } from "./de/vault";
import { vaultFields } from "./de/vault-fields";
import { widgets } from "./de/widgets";
import { workspaceSetup } from "./de/workspace-setup";
import { workspaces } from "./de/workspaces";
import type { Translation } from "./en";

/**
 * Keys from the sections share one namespace, and in an object spread the later entry wins. If
 * access and workspaces both defined the same key, the text from workspaces would replace the
 * other without a runtime error, so keys must be unique across sections, not just within one. The
 * satisfies clause checks the merged object against Translation<"de"> at compile time but leaves
 * the inferred type of the export as it is. It does not report surplus keys that arrive through a
 * spread, so a stale key has to be caught by the annotation in its own section.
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
} satisfies Translation<"de">;
