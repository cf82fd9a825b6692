import { type ReactNode, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { BrandLogo } from "@/renderer/brands/brand-logo";
import { connectorBrandKey } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import { accountsIn, type ProviderInventory } from "@/renderer/connectors/provider-inventories";
import { providerTitle } from "@/renderer/connectors/provider-title";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  open: boolean;
  onOpenChange(open: boolean): void;
  providers: readonly ProviderInventory[];
  /** To be called in the person's click. Also resolves when they gave it up. */
  connect(provider: ConnectorProvider, signal: AbortSignal): Promise<void>;
  /** Under the rows. */
  feedback: ReactNode;
}>;

type Attempt = Readonly<{ provider: ConnectorProvider; controller: AbortController }>;

const log = createLogger("connectors");

/** Connects another account without leaving the chat. The person may close it while they are in their browser. */
export function ConnectMoreDialog({ open, onOpenChange, providers, connect, feedback }: Props) {
  const tellUnseen = useUnseenFailure(open);
  const [attempt, setAttempt] = useState<Attempt>();
  const [failed, setFailed] = useState<ConnectorProvider>();
  const [wasOpen, setWasOpen] = useState(open);
  if (open !== wasOpen) {
    setWasOpen(open);
    if (open) setFailed(undefined);
  }

  async function start(provider: ConnectorProvider) {
    const controller = new AbortController();
    setAttempt({ provider, controller });
    setFailed(undefined);
    try {
      await connect(provider, controller.signal);
    } catch (error) {
      if (controller.signal.aborted) return;
      log.error("Could not connect an account", { error, metadata: { provider } });
      if (!tellUnseen({ message: failureText(provider) })) setFailed(provider);
    } finally {
      setAttempt((last) => (last?.controller === controller ? undefined : last));
    }
  }

  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange}>
      <DialogHeader title={rendererCopy["thread_settings.access.connections.connect_more"]} />
      <DialogBody>
        <OptionGroup>
          {providers.map(({ provider, inventory }) => (
            <Row
              key={provider}
              leading={<BrandLogo brand={connectorBrandKey(provider, accountsIn(inventory))} size={20} />}
              title={providerTitle(provider)}
              detail={
                attempt?.provider === provider ? (
                  <ShimmerText tone="tertiary">{rendererCopy["connectors.status.connecting"]}</ShimmerText>
                ) : (
                  detailOf(inventory)
                )
              }
              busy={attempt?.provider === provider}
              disabled={inventory.kind !== "known" || attempt !== undefined}
              onClick={() => void start(provider)}
            />
          ))}
        </OptionGroup>
        {attempt && (
          <Notice
            tone="waiting"
            action={{
              label: rendererCopy["common.action.cancel"],
              onClick: () => attempt.controller.abort(),
            }}
          >
            {rendererCopy["connectors.connect.waiting"]({ provider: providerTitle(attempt.provider) })}
          </Notice>
        )}
        {failed && <Notice>{failureText(failed)}</Notice>}
        {feedback}
      </DialogBody>
    </Dialog>
  );
}

function detailOf(inventory: ProviderInventory["inventory"]): string | undefined {
  if (inventory.kind !== "known") return undefined;
  return inventory.accounts.length > 0
    ? rendererCopy["thread_settings.access.connections.add_account"]
    : rendererCopy["connectors.status.not_connected"];
}

function failureText(provider: ConnectorProvider): string {
  return rendererCopy["connected_accounts.error.connect"]({ provider: providerTitle(provider) });
}
