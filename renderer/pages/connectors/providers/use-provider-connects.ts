/*
 * Runs connects and disconnects for provider rows, while useConnectRuns keeps track of them and
 * their activity. A connect reserves its presenter in the click, starts the run and opens the
 * provider's page without waiting for the outcome. Rows are told apart by provider key, but the
 * account calls take the family.
 */
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { ConnectorActivity, ConnectorFailure } from "@/renderer/pages/connectors/connector-activity";
import { type ProviderKey, providerFamily } from "@/renderer/pages/connectors/connector-catalogue";
import type { OpenProvider } from "@/renderer/pages/connectors/connector-page-context";
import { useConnectRuns } from "@/renderer/pages/connectors/use-connect-runs";
import { ConnectionFailedError } from "@/renderer/platform/host/connection-failed-error";
import type { AccountFamilies } from "./account-families";

export type ProviderConnects = Readonly<{
  start(provider: ProviderKey): void;
  cancel(): void;
  disconnect(provider: ProviderKey, account: ConnectorAccount): void;
  activity(provider: ProviderKey): ConnectorActivity;
}>;

export function useProviderConnects(
  accounts: AccountFamilies,
  [openProvider, open]: OpenProvider,
  onFailure: (provider: ProviderKey, failure: ConnectorFailure) => void,
): ProviderConnects {
  const runs = useConnectRuns<ProviderKey>({
    list: "providers",
    threadId: accounts.threadId,
    familyOf: providerFamily,
    readFailure: readConnectFailure,
    onFailure,
  });
  // A mail connect may yield another kind of mailbox than the row it began from: started at
  // outlook with an icloud account as the result, it moves to icloud. Without a mailbox it moves
  // to "mail". Someone who has since left the page isn't moved.
  const moveToMailbox = useStableCallback((from: ProviderKey, { mailbox }: ConnectorAccount) => {
    if (openProvider === from) open(mailbox ?? "mail");
  });

  return {
    start(provider) {
      const family = providerFamily(provider);
      // Must come before runs.connect. Reserving ends the connect that runs, which afterwards
      // would be the new one, and it has to happen within the click, before anything is awaited.
      const presenter = accounts.reservePresenter();
      runs.connect(provider, async (signal) => {
        try {
          const outcome = await accounts.connect(family, presenter, signal);
          if (outcome.kind === "connected" && family === "mail") moveToMailbox(provider, outcome.account);
          return undefined;
        } finally {
          // Closes the presenter after success, failure and abort alike.
          presenter.close();
        }
      });
      open(provider);
    },
    cancel: runs.cancel,
    disconnect: (provider, { handle }) =>
      runs.disconnect(provider, () => accounts.disconnect(providerFamily(provider), handle)),
    activity: runs.activity,
  };
}

function readConnectFailure(error: unknown): ConnectorFailure | undefined {
  // Errors of other types carry no reason that could be shown, so they count as "unavailable".
  if (!(error instanceof ConnectionFailedError)) return "unavailable";
  // A newer connect has taken its place.
  return error.failure === "session-ended" ? undefined : error.failure;
}
