import { useState } from "react";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSecondsUntil } from "@/renderer/platform/localization/use-seconds-until";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";
import type { SentCode } from "@/renderer/platform/workspaces/workspace-joining";
import { MailboxCodeField } from "./join-flow/mailbox-code-field";

export type InvitationCode = ReturnType<typeof useInvitationCode>;

/** The code that shows that an invitation has reached the one whom it was for. */
export function useInvitationCode(sendCode: (signal: AbortSignal) => Promise<SentCode>, signal: AbortSignal) {
  const [text, change] = useState("");
  /** There once a code is on its way. */
  const [resendAt, setResendAt] = useState<number>();
  const { mutate, isPending, isError } = useSingleMutation({ run: () => sendCode(signal) });
  return {
    text,
    change,
    isComplete: text.length === CODE_LENGTH && !isPending,
    wasSent: resendAt !== undefined,
    resendIn: useSecondsUntil(resendAt),
    // Not with the mutation itself, which would still run when the code's field comes to take the focus.
    send: () =>
      mutate(undefined, {
        onSuccess: ({ resend_seconds }) => setResendAt(Date.now() + resend_seconds * 1000),
      }),
    isSending: isPending,
    hasFailed: isError,
  };
}

/** `hint` names the address that the code goes to. */
export function InvitationCodeBlock({ hint, code }: Readonly<{ hint: string; code: InvitationCode }>) {
  const send = useTrackAction()("send_verification_code", () => code.send());
  return (
    <Stack gap="sm">
      {code.wasSent ? (
        <MailboxCodeField
          code={code.text}
          hint={hint}
          resendIn={code.resendIn}
          disabled={code.isSending}
          onCode={code.change}
          onResend={send}
        />
      ) : (
        <>
          <Text>{rendererCopy["workspace.onboarding.code.hint"]({ email: hint })}</Text>
          <Button variant="secondary" loading={code.isSending} onClick={send}>
            {rendererCopy["auth.phone.number.continue.phone"]}
          </Button>
        </>
      )}
      {code.hasFailed && <ValidationMessage>{rendererCopy["workspace.invitation.failed"]}</ValidationMessage>}
    </Stack>
  );
}
