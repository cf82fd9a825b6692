/*
 * Offers accounts, device sources and a password import as rows that connect in place.
 * `ConnectorsStep` waits for the device piece, then `Connections` joins three inputs: source
 * states from a store, account inventories per provider, and the wallet. Rows appear once the
 * calendar and the wallet have been settled, and a row that was offered stays. Any connection that
 * counts swaps Skip for an enabled Continue, and both run the same completion.
 */
import { useMutation } from "@tanstack/react-query";
import { useEffect, useState } from "react";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import {
  CONNECTOR_PROVIDERS,
  type ConnectorProvider,
  MAIL_PROVIDERS,
} from "@/renderer/connectors/connector-providers";
import { accountsIn, useProviderInventories } from "@/renderer/connectors/provider-inventories";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { PieceOnDemand } from "@/renderer/design/foundation/on-demand/piece-on-demand";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import type { DeviceSources, SourceName } from "@/renderer/device/device-sources";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import {
  OnboardingFooter,
  OnboardingSkipButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import type { CompleteStep, OnboardingHost } from "@/renderer/pages/onboarding/onboarding-host";
import { StepLoading } from "@/renderer/pages/onboarding/steps/step-parts";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { AccountConnectionRow } from "./account-connection-row";
import styles from "./connectors-step.module.css";
import { MoreConnections } from "./more-connections";
import { PasswordImportRow } from "./password-import-row";
import { SourceConnectionRow } from "./source-connection-row";

type Props = Readonly<{ host: OnboardingHost; complete: CompleteStep }>;

/**
 * The order here is the order of the rows. "screen" is left out because it goes to
 * `MoreConnections`, and only if it was found off.
 */
const ONBOARDING_SOURCES: readonly SourceName[] = ["messages", "files", "notes", "reminders", "contacts"];

/** Offers all that the assistant may use, to be connected in place. */
export function ConnectorsStep({ host, complete }: Props) {
  // Without a device the step shows the same loading state as while the piece is on its way.
  const { device } = host.session;
  return (
    <OnboardingStepLayout step="connectors" wide="grid">
      {device ? (
        <PieceOnDemand piece={device} fallback={<StepLoading />}>
          {({ sources }) => <Connections host={host} sources={sources} complete={complete} />}
        </PieceOnDemand>
      ) : (
        <StepLoading />
      )}
    </OnboardingStepLayout>
  );
}

function Connections({ host, sources, complete }: Props & Readonly<{ sources: DeviceSources }>) {
  const track = useTrackAction();
  // Set when a row here succeeds, and never taken back, so Continue needn't wait for the
  // inventories to be read again. An account of any provider counts when connected here, while a
  // mail account that was merely found doesn't.
  const [hasConnected, setHasConnected] = useState(false);
  const completion = useMutation({ mutationFn: complete });
  const finish = () => completion.mutate();

  const states = useStore(sources);
  useEffect(() => {
    // The person may come back from the system's settings.
    const refresh = () => void sources.refresh();
    // The focus event comes only with a return to the window, so the first reading has to be asked
    // for.
    refresh();
    window.addEventListener("focus", refresh);
    return () => window.removeEventListener("focus", refresh);
  }, [sources]);

  const inventories = useProviderInventories(host.session, CONNECTOR_PROVIDERS);
  // Leaves out providers that can't be connected and those still being checked. One whose accounts
  // couldn't be read stays in, and so can still be offered.
  const known = inventories.filter(
    ({ canConnect, inventory }) => canConnect && inventory.kind !== "checking",
  );
  // One connected account is enough, whatever the state of the provider's others.
  const connected = known
    .filter(({ inventory }) => accountsIn(inventory).some(isConnected))
    .map(({ provider }) => provider);
  // A provider that is already connected when first known gets no row. One that was offered before
  // keeps its row after it leaves this list, so a reading in the middle of a connect doesn't
  // unmount the row and abort it.
  const offered = useEverOffered(
    known.map(({ provider }) => provider).filter((provider) => !connected.includes(provider)),
  );
  // No state for the screen means no row, just as a screen that is already on.
  const screen = useEverOffered(states.screen && !states.screen.on ? ["screen" as const] : []);

  // A mailbox has a step of its own.
  const canContinue =
    hasConnected ||
    connected.some((provider) => !MAIL_PROVIDERS.includes(provider)) ||
    Object.values(states).some((state) => state.connected);

  const [lacksWallet, setLacksWallet] = useState(false);
  const wallet = useOnDemand(host.session.wallet, true, () => setLacksWallet(true));

  // Its row is the first, and would push the others away from under the pointer. Later checks leave the rows alone:
  // one of them may be connecting.
  const isCalendarKnown = useHasBeenTrue(
    !inventories.some(({ provider, inventory }) => provider === "calendar" && inventory.kind === "checking"),
  );
  // Counts as known with a wallet at hand or once the callback has set `lacksWallet`, so a wallet
  // that can't be had doesn't keep the step loading.
  const isWalletKnown = wallet !== undefined || lacksWallet;
  if (!isCalendarKnown || !isWalletKnown) return <StepLoading />;

  const sourceRow = (source: SourceName) => (
    <SourceConnectionRow key={source} source={source} states={states} sources={sources} />
  );
  // The row's connected mark comes from the inventories, not from the outcome of its own connect;
  // `onConnected` only opens Continue.
  const accountRow = (provider: ConnectorProvider) => (
    <AccountConnectionRow
      key={provider}
      provider={provider}
      isConnected={connected.includes(provider)}
      host={host}
      onConnected={() => setHasConnected(true)}
    />
  );
  // Skip and Continue share one mutation, so `canContinue` also decides which of them shows it as
  // loading. It can change during a completion, and the loading state then moves to Continue.
  return (
    <>
      <Stack gap="xs">
        <Heading>{rendererCopy["onboarding.connections.title"]}</Heading>
        <Text>{rendererCopy["onboarding.connections.description"]}</Text>
      </Stack>
      <div className={styles.panel}>
        <ul className={styles.rows}>
          {offered.includes("calendar") && accountRow("calendar")}
          {ONBOARDING_SOURCES.map(sourceRow)}
          {wallet?.available && (
            <PasswordImportRow wallet={wallet} onImported={() => setHasConnected(true)} />
          )}
        </ul>
        <MoreConnections
          sources={screen}
          providers={offered.filter((provider) => provider !== "calendar")}
          sourceRow={sourceRow}
          accountRow={accountRow}
        />
      </div>
      <OnboardingFooter
        error={completionErrorText(completion.data)}
        secondary={!canContinue && <OnboardingSkipButton loading={completion.isPending} onSkip={finish} />}
      >
        <Button
          size="large"
          morph
          disabled={!canContinue}
          loading={canContinue && completion.isPending}
          onClick={track("continue", finish)}
        >
          {rendererCopy["common.action.continue"]}
        </Button>
      </OnboardingFooter>
    </>
  );
}

/**
 * Accounts in any other state don't count, so their provider can still be offered.
 */
function isConnected({ status }: ConnectorAccount): boolean {
  return status === "connected";
}

/** What was offered once keeps its row, which then shows that it is connected. */
function useEverOffered<Id>(offered: readonly Id[]): readonly Id[] {
  const [ever, setEver] = useState(offered);
  const added = offered.filter((id) => !ever.includes(id));
  // Setting state while rendering makes React render this component again at once, before its
  // children. The length check ends that: on the second pass nothing is new. With `ever` at [a]
  // and `offered` at [b] the list becomes [a, b], and it stays so when `offered` is later empty.
  // New ids go to the end, so existing rows keep their order.
  if (added.length > 0) setEver([...ever, ...added]);
  return ever;
}
