/*
 * Builds the complete European Portuguese catalogue by merging the per-area groups into one flat
 * object, which is the default export. Each group is a separate module with its own named
 * constant, and the merge removes the boundaries between them, so a reader of the result sees just
 * keys and text. Translation comes from the English catalogue as a type and adds no runtime
 * import, while the groups are value imports and are evaluated when this module loads. A new area
 * needs two edits here, an import and a matching spread; the import by itself adds nothing to the
 * catalogue.
 */
import type { Translation } from "./en";
import { access } from "./pt-PT/access";
import { accessibleNames } from "./pt-PT/accessible-names";
import { agents } from "./pt-PT/agents";
import { app } from "./pt-PT/app";
import { appearance } from "./pt-PT/appearance";
import { apps } from "./pt-PT/apps";
import { attachments } from "./pt-PT/attachments";
import { auth } from "./pt-PT/auth";
import { bubbles } from "./pt-PT/bubbles";
import { calls } from "./pt-PT/calls";
import { capture } from "./pt-PT/capture";
import { cards } from "./pt-PT/cards";
import { cardsAccess } from "./pt-PT/cards-access";
import { cardsApps } from "./pt-PT/cards-apps";
import { cardsBrowserForms } from "./pt-PT/cards-browser-forms";
import { cardsConnections } from "./pt-PT/cards-connections";
import { cardsEmail } from "./pt-PT/cards-email";
import { cardsFlights } from "./pt-PT/cards-flights";
import { cardsHotels } from "./pt-PT/cards-hotels";
import { cardsItems } from "./pt-PT/cards-items";
import { cardsLocation } from "./pt-PT/cards-location";
import { cardsPhoneCalls } from "./pt-PT/cards-phone-calls";
import { cardsPolls } from "./pt-PT/cards-polls";
import { cardsPurchase } from "./pt-PT/cards-purchase";
import { cardsReservations } from "./pt-PT/cards-reservations";
import { cardsRestaurants } from "./pt-PT/cards-restaurants";
import { cardsThreads } from "./pt-PT/cards-threads";
import { chat } from "./pt-PT/chat";
import { commands } from "./pt-PT/commands";
import { common } from "./pt-PT/common";
import { composer } from "./pt-PT/composer";
import { connectors } from "./pt-PT/connectors";
import { controls } from "./pt-PT/controls";
import { conversation } from "./pt-PT/conversation";
import { details } from "./pt-PT/details";
import { developer } from "./pt-PT/developer";
import { documents } from "./pt-PT/documents";
import { gifs } from "./pt-PT/gifs";
import { ideas } from "./pt-PT/ideas";
import { keyboard } from "./pt-PT/keyboard";
import { links } from "./pt-PT/links";
import { media } from "./pt-PT/media";
import { messages } from "./pt-PT/messages";
import { messagesInbox } from "./pt-PT/messages-inbox";
import { moderation } from "./pt-PT/moderation";
import { notices } from "./pt-PT/notices";
import { onboarding } from "./pt-PT/onboarding";
import { people } from "./pt-PT/people";
import { privacy } from "./pt-PT/privacy";
import { profile } from "./pt-PT/profile";
import { replies } from "./pt-PT/replies";
import { resources } from "./pt-PT/resources";
import { security } from "./pt-PT/security";
import { settings } from "./pt-PT/settings";
import { sharing } from "./pt-PT/sharing";
import { shell } from "./pt-PT/shell";
import { shortcuts } from "./pt-PT/shortcuts";
import { slack } from "./pt-PT/slack";
import { sources } from "./pt-PT/sources";
import { threads } from "./pt-PT/threads";
import { toolServers } from "./pt-PT/tool-servers";
import { transcript } from "./pt-PT/transcript";
import { vault } from "./pt-PT/vault";
import { vaultFields } from "./pt-PT/vault-fields";
import { widgets } from "./pt-PT/widgets";
import { workspaceSetup } from "./pt-PT/workspace-setup";
import { workspaces } from "./pt-PT/workspaces";

/**
 * Spread order decides collisions: if two groups define the same key, the later one wins and the
 * earlier text disappears without a runtime error. Keys must therefore be unique across groups,
 * not just within one. Group names don't guarantee that, since the app group, for example, also
 * holds install and settings.developer keys. The copy is shallow, so plural entries remain the
 * same objects as in their groups. Using satisfies checks the merged object against the European
 * Portuguese translation type while keeping the inferred type of the literal, which an annotation
 * would replace with the declared one.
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
} satisfies Translation<"pt-PT">;
