import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** To be called in the person's click. Also resolves when they gave it up. */
export type Connect = (provider: ConnectorProvider, signal: AbortSignal) => Promise<void>;

export type ConnectAttempt = Readonly<{
  /** What is being connected. */
  running: ConnectorProvider | undefined;
  failure: string | undefined;
  start(provider: ConnectorProvider): Promise<void>;
  cancel(): void;
}>;

const log = createLogger("connectors");

/** One account at a time. `open` while the person sees how it goes, and they may close that and be in their browser. */
export function useConnectAttempt(connect: Connect, open: boolean): ConnectAttempt {
  const tellUnseen = useUnseenFailure(open);
  const [attempt, setAttempt] =
    useState<Readonly<{ provider: ConnectorProvider; controller: AbortController }>>();
  const [failure, setFailure] = useState<string>();
  const [wasOpen, setWasOpen] = useState(open);
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setFailure(undefined);
  }

  return {
    running: attempt?.provider,
    failure,
    async start(provider) {
      const controller = new AbortController();
      setAttempt({ provider, controller });
      setFailure(undefined);
      try {
        await connect(provider, controller.signal);
      } catch (error) {
        if (controller.signal.aborted) return;
        log.error("Could not connect an account", { error, metadata: { provider } });
        const message = rendererCopy["connected_accounts.error.connect"]({
          provider: providerTitle(provider),
        });
        if (!tellUnseen({ message })) setFailure(message);
      } finally {
        setAttempt((last) => (last?.controller === controller ? undefined : last));
      }
    },
    cancel: () => attempt?.controller.abort(),
  };
}
