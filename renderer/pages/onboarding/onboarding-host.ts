import type { AccountSession } from "@/renderer/account/account-session";
import type { RouteContext } from "@/renderer/account/route-context";
import type { ConnectOutcome } from "@/renderer/connectors/connect-attempts";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { CompletionOutcome } from "@/renderer/platform/account/onboarding-controller";
import type { HostSharing, HostSystem } from "@/renderer/platform/host/host";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";

/** What the steps are given. */
export type OnboardingHost = Readonly<{
  session: AccountSession;
  actions: RouteContext["sessionActions"];
  system: HostSystem;
  reservePresenter: HostSharing["reservePresenter"];
  /** Gives the account to the person's own assistant. */
  connectAccount(
    provider: ConnectorProvider,
    presenter: OAuthPresenter,
    signal: AbortSignal,
  ): Promise<ConnectOutcome>;
}>;

/** Ends the current step, whether it was done or skipped. The page then moves on by itself. */
export type CompleteStep = () => Promise<CompletionOutcome>;
