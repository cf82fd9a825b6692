import { canSearchGmail } from "@/renderer/connectors/connector-account";
import { type ConnectorProvider, MAIL_PROVIDERS } from "@/renderer/connectors/connector-providers";
import { accountsIn, useProviderInventories } from "@/renderer/connectors/provider-inventories";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import { OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import type { OnboardingHost } from "@/renderer/pages/onboarding/onboarding-host";
import { MailConnectStepView } from "./mail-connect-step-view";
import { useMailConnectFlow } from "./use-mail-connect-flow";

type Props = Readonly<{
  /** The service itself finds `connections` done once there is a mailbox. */
  step: "connections" | "email_connectors";
  host: OnboardingHost;
  allowsSkip: boolean;
}>;

export function MailConnectStep({ step, host, allowsSkip }: Props) {
  const { session, actions, connectAccount, reservePresenter } = host;
  const { onboarding, users } = session;
  const inventories = useProviderInventories(session, MAIL_PROVIDERS).filter(({ canConnect }) => canConnect);
  const inventoryOf = (provider: ConnectorProvider) =>
    inventories.find((each) => each.provider === provider)?.inventory;
  const gmail = inventoryOf("gmail");
  const otherMail = inventoryOf("mail");
  const isGmailConnected = gmail !== undefined && accountsIn(gmail).some(canSearchGmail);
  const isChecking = inventories.some(({ inventory }) => inventory.kind === "checking");

  const flow = useMailConnectFlow({
    connected: isGmailConnected || (isChecking ? undefined : false),
    reservePresenter,
    confirmProfile: step === "connections" ? awaitService : completeStep,
    onSkip: async () => completionErrorText(await onboarding.complete(step)),
  });

  return (
    <OnboardingStepLayout step={step}>
      <MailConnectStepView
        flow={flow}
        connect={(presenter, signal) => connectAccount("gmail", presenter, signal)}
        connectOtherMail={
          otherMail && otherMail.kind !== "unavailable"
            ? (presenter, signal) => connectAccount("mail", presenter, signal)
            : undefined
        }
        allowsSkip={allowsSkip}
        unsentWork={actions.unsentWork}
        onSignOut={() => void actions.signOut({ deleteUnsentWork: true })}
      />
    </OnboardingStepLayout>
  );

  async function awaitService(signal: AbortSignal): Promise<boolean> {
    await users.refresh(signal);
    await onboarding.refresh();
    return !onboarding.getSnapshot().steps?.includes(step);
  }

  async function completeStep(signal: AbortSignal): Promise<boolean> {
    // The next refresh makes up for one that fails.
    await users.refresh(signal).catch(() => {});
    signal.throwIfAborted();
    return (await onboarding.complete(step)).kind !== "failed";
  }
}
