/*
 * Loads the addresses that a person can join a workspace with, then has them confirm one. The
 * outer component queries and waits, while the inner one draws the form on top of
 * `useWorkEmailVerification`, which holds its state. A failed query isn't shown as an error: the
 * choices fall back to none, and the person types an address. The confirmed address leaves through
 * `onVerified`.
 */
import { useQuery } from "@tanstack/react-query";
import type { ReactNode } from "react";
import { CodeField } from "@/renderer/design/composites/fields/code-field";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { OnboardingFooter } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import type {
  WorkspaceEmailOptions,
  WorkspaceOnboardingTarget,
} from "@/renderer/platform/workspaces/workspace-joining";
import type { WorkspaceOnboardingApi } from "@/renderer/platform/workspaces/workspaces-api";
import { CodeResendLink } from "@/renderer/security/codes/code-resend-link";
import { useWorkEmailVerification } from "./use-work-email-verification";
import { WorkEmailPicker } from "./work-email-picker";

type Props = Readonly<{
  client: WorkspaceOnboardingApi;
  /**
   * Part of the query's key, so the choices of one target aren't taken for those of another.
   */
  target: WorkspaceOnboardingTarget;
  name: string;
  /** The workspace's picture. */
  mark: ReactNode;
  /** The button that declines, for whoever can. */
  declining: ReactNode;
  /** Of the flow around it. */
  error: string | undefined;
  onVerified(email: string): void;
}>;

/** Somebody whose addresses can't be read types one. */
const NO_CHOICES: WorkspaceEmailOptions = { emails: [], primary_email: null, email_hint: null };

/** Asks under which address the person joins, and has them show that it is theirs. */
export function WorkEmailStep(props: Props) {
  const { client, target } = props;
  const { data: choices = NO_CHOICES, isPending } = useQuery({
    queryKey: workspaceQueryKeys.email(target),
    // The signal is handed on so that the request can be aborted once the query is no longer
    // needed.
    queryFn: ({ signal }) => client.emails(target, signal),
    // Other choices start the form again, and whoever comes back from their mail has a code to type.
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  });
  // Ends with a failure as well as with an answer, so nobody is kept at the spinner by addresses
  // that can't be read.
  if (isPending) {
    return (
      <Stack align="center">
        <Spinner label={rendererCopy["common.status.checking"]} />
      </Stack>
    );
  }
  return <WorkEmailForm key={choices.primary_email ?? choices.emails.join()} choices={choices} {...props} />;
}

type FormProps = Props & Readonly<{ choices: WorkspaceEmailOptions }>;

/**
 * `needs` is what remains for the hook: the client, the target and `onVerified`.
 */
function WorkEmailForm({ name, mark, declining, error, choices, ...needs }: FormProps) {
  const { picked, code, notice, isBusy, ...verification } = useWorkEmailVerification({ ...needs, choices });

  function submit() {
    // Checked here as well as on the button, so that a submit by Enter neither sends twice nor
    // goes out with an incomplete code.
    if (!isBusy && verification.isReady) verification.submit();
  }

  // A hint leaves nothing to choose, so the picker is hidden and the service's own address is
  // used. In the footer, an error of this form takes precedence over one of the flow around it.
  return (
    <FormStack gap="lg" onSubmit={submit}>
      <Stack gap="sm" align="center">
        {mark}
        <Heading>{rendererCopy["workspace.onboarding.email.title"]({ name })}</Heading>
        {notice && <Text>{notice}</Text>}
        {code && <CodeResendLink resendIn={code.resendIn} disabled={isBusy} onResend={code.resend} />}
      </Stack>
      {choices.email_hint === null && <WorkEmailPicker {...picked} choices={choices} disabled={isBusy} />}
      {code && (
        <CodeField
          autoFocus
          label={rendererCopy["workspace.invitation.code"]}
          value={code.text}
          error={code.error}
          invalid={code.error !== undefined}
          disabled={isBusy}
          onValueChange={code.change}
        />
      )}
      <OnboardingFooter fullWidth error={verification.error ?? error} secondary={declining}>
        <Button type="submit" size="large" loading={isBusy} disabled={!verification.isReady}>
          {rendererCopy[verification.sendsCode ? "workspace.onboarding.code.send" : "common.action.continue"]}
        </Button>
      </OnboardingFooter>
    </FormStack>
  );
}
