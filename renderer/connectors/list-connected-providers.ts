import { createLogger } from "@/packages/log/logger";
import type { ConnectorAccount } from "./connector-account";
import { type ConnectorProvider, isProviderNotConfigured } from "./connector-providers";

const log = createLogger("connectors");

/**
 * Of the given providers, those with a connected account. What can't be asked stays as it was `before`. Without that,
 * fails when it found none and couldn't look everywhere.
 */
export async function listConnectedProviders<Provider extends ConnectorProvider>(
  providers: readonly Provider[],
  list: (provider: Provider, signal: AbortSignal) => Promise<readonly ConnectorAccount[]>,
  signal: AbortSignal,
  before?: readonly Provider[],
): Promise<readonly Provider[]> {
  const failures: unknown[] = [];
  const isConnected = await Promise.all(
    providers.map(async (provider) => {
      try {
        return (await list(provider, signal)).some(({ status }) => status === "connected");
      } catch (error) {
        signal.throwIfAborted();
        if (isProviderNotConfigured(error, provider)) return false;
        log.warning("Could not load provider accounts", { error, metadata: { provider } });
        failures.push(error);
        return before?.includes(provider) ?? false;
      }
    }),
  );
  const connected = providers.filter((_, index) => isConnected[index]);
  if (!before && connected.length === 0 && failures.length > 0)
    throw new AggregateError(failures, "Could not load provider accounts");
  return connected;
}
