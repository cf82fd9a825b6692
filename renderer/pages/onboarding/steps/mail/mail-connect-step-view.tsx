import { BrandLogo } from "@/renderer/brands/brand-logo";
import type { BrandId } from "@/renderer/brands/brand-logos";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { GMAIL_GLASS_SCENE, MAILBOXES_GLASS_SCENE } from "@/renderer/glass/hero/scenes/brand-scenes";
import { SmallStepHero, StepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import { SignOutButton } from "@/renderer/pages/session/sign-out-button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MailAttempt, MailboxId } from "./mail-attempt";
import styles from "./mail-connect-step.module.css";
import type { MailConnectFlow } from "./use-mail-connect-flow";

type Connect = MailAttempt["connect"];

type Props = Readonly<{
  flow: MailConnectFlow;
  connect: Connect;
  /** For mailboxes other than Gmail, where this run can connect them. */
  connectOtherMail: Connect | undefined;
  allowsSkip: boolean;
}> &
  Pick<Parameters<typeof SignOutButton>[0], "unsentWork" | "onSignOut">;

export function MailConnectStepView({ flow, connect, connectOtherMail, ...actions }: Props) {
  const track = useTrackAction();
  const shownError = useLastDefined(flow.error);
  const isIdle = !flow.isUnknown && !flow.pending && !flow.isSkipping;
  const submit = track(flow.isConnected ? "retry" : "connect_gmail", () => flow.start(undefined, connect));
  const hasChoices = connectOtherMail !== undefined && !flow.isConnected;
  return (
    <FormStack
      onSubmit={() => {
        if (isIdle) submit();
      }}
    >
      <Stack gap="sm">
        {connectOtherMail ? (
          <SmallStepHero scene={MAILBOXES_GLASS_SCENE} />
        ) : (
          <StepHero scene={GMAIL_GLASS_SCENE} />
        )}
        <Heading>{rendererCopy["gmail.onboarding.assistant_title"]}</Heading>
        <Text>{rendererCopy["gmail.onboarding.assistant_description"]}</Text>
        <Stack gap="sm" className={styles.actions}>
          <Reveal open={flow.error !== undefined} gap={SPACING.sm}>
            <ValidationMessage>{shownError}</ValidationMessage>
          </Reveal>
          {hasChoices && <MailboxChoices flow={flow} connect={connect} connectMail={connectOtherMail} />}
          <MailConnectActions {...actions} flow={flow} hasChoices={hasChoices} />
        </Stack>
      </Stack>
    </FormStack>
  );
}

type Choice = Readonly<{ mailbox: MailboxId; brand: BrandId; label: string }>;

const MAILBOX_CHOICES: readonly Choice[] = [
  { mailbox: "gmail", brand: "gmail", label: rendererCopy["gmail.onboarding.action.connect_gmail"] },
  { mailbox: "icloud", brand: "icloud-mail", label: rendererCopy["gmail.onboarding.action.connect_icloud"] },
  { mailbox: "outlook", brand: "outlook", label: rendererCopy["gmail.onboarding.action.connect_outlook"] },
];

type ChoicesProps = Readonly<{ flow: MailConnectFlow; connect: Connect; connectMail: Connect }>;

function MailboxChoices({ flow, connect, connectMail }: ChoicesProps) {
  const track = useTrackAction();
  const { pending, isSkipping, isUnknown, start } = flow;
  return MAILBOX_CHOICES.map(({ mailbox, brand, label }) => (
    <Button
      key={mailbox}
      variant="secondary"
      size="large"
      leading={<BrandLogo brand={brand} size={20} />}
      loading={pending === mailbox}
      disabled={isSkipping || isUnknown || (pending !== undefined && pending !== mailbox)}
      onClick={track(`connect_${mailbox}`, () => start(mailbox, mailbox === "gmail" ? connect : connectMail))}
    >
      {label}
    </Button>
  ));
}

type ActionsProps = Omit<Props, "connect" | "connectOtherMail"> & Readonly<{ hasChoices: boolean }>;

function MailConnectActions({ flow, hasChoices, allowsSkip, unsentWork, onSignOut }: ActionsProps) {
  const track = useTrackAction();
  const { pending, isSkipping, isUnknown, isConnected, cancel, skip } = flow;
  return (
    <Stack gap="sm">
      {!hasChoices && (
        <Button
          type="submit"
          size="large"
          leading={!isConnected && <BrandLogo brand="gmail" size={20} />}
          loading={pending !== undefined}
          disabled={isUnknown || isSkipping}
        >
          {submitLabel(flow)}
        </Button>
      )}
      {pending ? (
        <Button size="large" variant={hasChoices ? "tertiary" : "secondary"} onClick={cancel}>
          {rendererCopy["common.action.cancel"]}
        </Button>
      ) : (
        allowsSkip && (
          <Button
            size="large"
            variant="tertiary"
            loading={isSkipping}
            disabled={isUnknown}
            onClick={unlessDoubleClick(track("skip", skip))}
          >
            {rendererCopy["onboarding.connections.skip"]}
          </Button>
        )
      )}
      {!allowsSkip && (
        <Stack align="center">
          <SignOutButton
            disabled={pending !== undefined || isSkipping}
            unsentWork={unsentWork}
            onSignOut={onSignOut}
          />
        </Stack>
      )}
    </Stack>
  );
}

function submitLabel({ pending, isConnected, problem }: MailConnectFlow): string {
  if (pending) return rendererCopy["gmail.connect.connecting"];
  if (isConnected) return rendererCopy["common.action.retry"];
  if (problem === "permissions") return rendererCopy["connectors.action.reconnect"];
  return rendererCopy["gmail.onboarding.action.connect_gmail"];
}
