import type { SourceAccess } from "@/renderer/cards/access/source-access";
import type { DeliveryState } from "@/renderer/chat/model/draft";
import type { ConnectorRegistration } from "@/renderer/chat/model/receipts";
import type { CardConnectState, CardConnectStore } from "@/renderer/connectors/card-connects";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";

type AccountList = readonly ConnectorAccount[];

/** The person's accounts at other services, as the cards of the assistant need them. */
export type ConnectorCardServices = Pick<CardConnectStore, "connect" | "noteConnectionRequested"> &
  Readonly<{
    /** A list for each provider, in their order. Those that are still loading are undefined. */
    useAccountLists(
      providers: readonly ConnectorProvider[],
      threadId: string,
    ): readonly (AccountList | undefined)[];
    useAttempt(toolCallId: string): CardConnectState;
    openConnectors?(): void;
    sourceAccess: SourceAccess;
    /** How far the person's message is that asks for a new account. */
    useRegistration(
      threadId: string,
      registration: ConnectorRegistration,
    ): DeliveryState | "delivered" | undefined;
    /** Asks for it, or tries again. Fails when the message isn't taken. */
    register(threadId: string, text: string, registration: ConnectorRegistration): Promise<void>;
  }>;
