import type { ConnectOutcome } from "@/renderer/connectors/connect-attempts";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ProviderRow } from "@/renderer/pages/connectors/provider-rows";
import type { PrimaryEmailState } from "@/renderer/platform/security/primary-email";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";

/** The outside accounts of one thread, by provider. */
export type AccountFamilies = Readonly<{
  threadId: string;
  /** Without those that the service doesn't have. */
  providers: readonly ProviderRow<ConnectorProvider>[];
  /** To be called in the person's click. Ends the connect that runs. */
  reservePresenter(): OAuthPresenter;
  connect(
    provider: ConnectorProvider,
    presenter: OAuthPresenter,
    signal: AbortSignal,
  ): Promise<ConnectOutcome>;
  disconnect(provider: ConnectorProvider, handle: string): Promise<void>;
  /** The names of the workspaces that the person shares the account with. */
  sharedWith(provider: ConnectorProvider, handle: string): readonly string[];
  /** Asks for a provider's accounts again. */
  onRetry(provider: ConnectorProvider): void;
}>;

/** The person's choice of the account whose e-mail signs them in. */
export type PrimaryEmailChoice = Readonly<{
  state: PrimaryEmailState;
  choose(handle: string, revision: number): Promise<void>;
}>;
