/*
 * Puts together the registry through which the transcript finds the card for a tool. One host
 * supplies the account's session and the window's ways to navigate and share, and small adapters
 * cut from it what each family needs. The list of entries is made apart from the registry, so it
 * can also be read by itself, as the test of the families does. Services for connector cards load
 * on demand; the other adapters are made at once.
 */
import type { AccountSession } from "@/renderer/account/account-session";
import { memoryVaultAccessCards } from "@/renderer/cards/access/memory-vault-access-cards";
import { approvalCards } from "@/renderer/cards/approval/approval-cards";
import { appBuildCards } from "@/renderer/cards/apps/app-build-cards";
import { createBrowserFormCard } from "@/renderer/cards/browser-forms/browser-form-cards";
import { connectorAccessCards } from "@/renderer/cards/connections/connector-access-cards";
import { providerSummaryCards } from "@/renderer/cards/connections/provider-summary-cards";
import { contactsAccessCards } from "@/renderer/cards/device/contacts-access-cards";
import { locationAccessCards } from "@/renderer/cards/device/location-access-cards";
import { flightCheckoutCards, flightOptionCards } from "@/renderer/cards/flights/flight-cards";
import { hotelCards, hotelReservationCards } from "@/renderer/cards/hotels/hotel-cards";
import { itemCards } from "@/renderer/cards/items/item-cards";
import { pollCards } from "@/renderer/cards/polls/poll-cards";
import { proactivityCards } from "@/renderer/cards/proactivity/proactivity-cards";
import { questionCards } from "@/renderer/cards/questions/question-cards";
import { restaurantCards } from "@/renderer/cards/restaurants/restaurant-cards";
import { topicTemplateCards } from "@/renderer/cards/templates/topic-template-cards";
import { sharedThreadCards } from "@/renderer/cards/threads/shared-thread-cards";
import { workspaceEventCards } from "@/renderer/cards/workspaces/workspace-event-cards";
import { connectableProviders } from "@/renderer/connectors/connector-providers";
import type { useInvitations } from "@/renderer/pages/window-context/invitations";
import type { HostSharing } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import type { ToolCardEntry, ToolCardRegistry } from "@/renderer/transcript/tools/tool-card";
import { createToolCardRegistry } from "@/renderer/transcript/tools/tool-card-registry";
import { createWalletFillCard } from "@/renderer/vault/fill-card/wallet-fill-cards";
import { approvalsOf } from "./approvals";
import { builtAppsOf } from "./built-apps";
import { createChatAccessBridge } from "./chat-access-bridge";
import { flightPaymentHostOf } from "./flight-payment-host";
import { createPollHost } from "./poll-host";
import { proactivityOf } from "./proactivity";
import { sharedThreadsOf } from "./shared-threads";
import { topicTemplatesOf } from "./topic-templates";
import { walletFillOf } from "./wallet-fill";
import { workspaceEventsOf } from "./workspace-events";

/** What the cards have of the account and of the window around them, for as long as that shows. */
export type CardHost = Pick<HostSharing, "shareText" | "reservePage" | "reservePresenter"> &
  Readonly<{
    session: AccountSession;
    openConnectors(): void;
    onOpenThread(threadId: string, messageId?: string): Promise<void>;
    onOpenWorkspace(workspaceId: string): Promise<void>;
    /**
     * A hook, unlike the functions above, so a card has to call it while rendering and under
     * React's rules for hooks.
     */
    useOpenInvitation(): ReturnType<typeof useInvitations>["openThreadInvitation"];
  }>;

/**
 * Each call makes new adapters and a new loader for the connector services, so nothing is shared
 * between two registries of the same host.
 */
export function buildWorkspacePaneServices(host: CardHost): ToolCardRegistry {
  return createToolCardRegistry(cardFamilies(host));
}

/** A line for each family of cards. What a family needs of the host is made in a file of its own beside this one. */
export function cardFamilies(host: CardHost): readonly ToolCardEntry[] {
  // The connector, memory vault and location cards below, and the services loaded on demand, all
  // get this one bridge.
  const sourceAccess = createChatAccessBridge(host.session);
  // The import is inside the function so that the module loads only when it is asked for. A static
  // import of it at the top would load it together with this list. The entries below receive
  // `load` itself, not a load already begun.
  const connectorCards = onDemand(async () => {
    const { connectorCardServicesOf } = await import("./connector-cards");
    return connectorCardServicesOf(host, sourceAccess);
  });
  // Families that are spread bring a list of entries, the others a single one. Each tool named
  // here needs a specimen, and each specimen's tool an entry here, or the test of the families
  // fails. Several families, such as items and questions, take nothing from the host.
  return [
    ...itemCards,
    pollCards(createPollHost(host.session)),
    hotelCards,
    hotelReservationCards(host.shareText),
    flightOptionCards(),
    flightCheckoutCards(flightPaymentHostOf(host)),
    restaurantCards,
    questionCards,
    ...providerSummaryCards,
    approvalCards(approvalsOf(host), host.session.chat.unfinished),
    ...appBuildCards(builtAppsOf(host)),
    topicTemplateCards(topicTemplatesOf(host)),
    ...connectorAccessCards(connectableProviders(host.session.callbackTargets), connectorCards.load),
    ...memoryVaultAccessCards(sourceAccess),
    locationAccessCards({ sourceAccess, location: host.session.location, api: host.session.api }),
    ...contactsAccessCards(host.session.device),
    ...sharedThreadCards(sharedThreadsOf(host)),
    workspaceEventCards(workspaceEventsOf(host)),
    proactivityCards(proactivityOf(host)),
    createBrowserFormCard(host.session.api, host.session.unsavedForms),
    createWalletFillCard(walletFillOf(host)),
  ];
}
