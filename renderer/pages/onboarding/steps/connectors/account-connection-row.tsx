/*
 * Shows one provider as a row that connects an account in place. A click reserves a presenter,
 * makes an abort controller and starts a mutation, which passes both to the host. `judgeConnect`
 * turns the result or the error into one of four outcomes, and `PROBLEMS` gives the text that the
 * row shows for it. Cancel and unmounting both end the connect through the controller in
 * `running`.
 */
import { useMutation } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import { createLogger } from "@/packages/log/logger";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { ConnectOutcome } from "@/renderer/connectors/connect-attempts";
import { connectorBrandKey } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { DesktopSourceTile } from "@/renderer/pages/connectors/parts/connector-tiles";
import type { OnboardingHost } from "@/renderer/pages/onboarding/onboarding-host";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { OAuthPresenter } from "@/renderer/platform/sign-in/oauth-browser";
import { ConnectAction, ConnectionRow } from "./connection-row";

const log = createLogger("onboarding");

/**
 * The keys are also the return type of `judgeConnect`, so a new kind of `ConnectOutcome` needs an
 * entry here to compile. An undefined text leaves the row with its usual detail.
 */
const PROBLEMS = {
  pending: rendererCopy["finance.accounts.error.pending"],
  failed: rendererCopy["onboarding.connections.connect_failed"],
  connected: undefined,
  cancelled: undefined,
};

type Props = Readonly<{
  provider: ConnectorProvider;
  isConnected: boolean;
  host: Pick<OnboardingHost, "connectAccount" | "reservePresenter">;
  onConnected(): void;
}>;

export function AccountConnectionRow({ provider, isConnected, host, onConnected }: Props) {
  const track = useTrackAction();
  const running = useRef<AbortController>(undefined);
  // A connect must not outlive its row. The ref is read at cleanup, so this reaches the latest
  // controller and not the one from the first render.
  useEffect(() => () => running.current?.abort(), []);
  const connecting = useMutation({
    async mutationFn({ presenter, signal }: Readonly<{ presenter: OAuthPresenter; signal: AbortSignal }>) {
      try {
        const outcome = await judgeConnect(
          provider,
          host.connectAccount(provider, presenter, signal),
          signal,
        );
        if (outcome === "connected") onConnected();
        return outcome;
      } finally {
        // The presenter was reserved before the outcome was known, so it is closed after success,
        // failure and cancelling alike.
        presenter.close();
      }
    },
  });

  const name = providerTitle(provider);
  return (
    <ConnectionRow
      tile={
        <DesktopSourceTile size={40}>
          <BrandLogo brand={connectorBrandKey(provider)} size={24} />
        </DesktopSourceTile>
      }
      name={name}
      detail={detailOf(provider)}
      problem={connecting.data && PROBLEMS[connecting.data]}
      action={
        <ConnectAction
          name={name}
          on={isConnected && !connecting.isPending}
          onConnect={track(`connector_${provider}_connect_account`, () => {
            // An aborted controller stays aborted, so each attempt needs its own. The presenter is
            // reserved in the click handler itself, since browsers may block a window that is
            // opened later.
            running.current = new AbortController();
            connecting.mutate({ presenter: host.reservePresenter(), signal: running.current.signal });
          })}
          cancel={connecting.isPending ? () => running.current?.abort() : undefined}
        />
      }
    />
  );
}

/**
 * Providers other than calendar and mail get a copy key built from their name: each needs its own
 * `accounts.description.empty` text.
 */
function detailOf(provider: ConnectorProvider): string {
  if (provider === "calendar") return rendererCopy["onboarding.connections.calendar"];
  if (provider === "mail") return rendererCopy["connectors.provider.mail_subtitle"];
  return rendererCopy[`${provider}.accounts.description.empty`];
}

/**
 * Turns a rejected connect into an outcome, so the mutation resolves and its `data` can choose the
 * row's text. Errors other than `ConnectionFailedError` count as "unexpected" and end as "failed".
 */
async function judgeConnect(
  provider: ConnectorProvider,
  connect: Promise<ConnectOutcome>,
  signal: AbortSignal,
): Promise<keyof typeof PROBLEMS> {
  try {
    return (await connect).kind;
  } catch (error) {
    // This comes before the logging, so a connect that was called off or lost its session leaves
    // neither a log entry nor a message.
    const failure = error instanceof ConnectionFailedError ? error.failure : "unexpected";
    // A newer connect may have taken its place.
    if (signal.aborted || failure === "session-ended") return "cancelled";
    const isPending = failure === "still-connecting";
    log[isPending ? "warning" : "error"]("Onboarding account connection did not finish", {
      metadata: { step: "connectors", provider, failure },
      error,
    });
    return isPending ? "pending" : "failed";
  }
}
