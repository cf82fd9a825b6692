/*
 * Draws the two stages of a code sent by mail: an offer to send it, and once `wasSent` holds, the
 * field for typing it. The block keeps no state of its own. Text, waiting time and failure all
 * live in the `useSentCode` object that the caller passes in, so the caller can read the typed
 * code from there.
 */
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MailboxCodeField } from "./join-flow/mailbox-code-field";
import type { useSentCode } from "./join-flow/use-sent-code";

/** The code that shows that an invitation has reached the one whom it was for. `hint` names the address. */
export function InvitationCodeBlock({
  hint,
  code,
}: Readonly<{ hint: string; code: ReturnType<typeof useSentCode> }>) {
  // Serves the first sending and each resend, so both are tracked under one name. A failed resend
  // leaves the field in place, with the message under it.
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
            {rendererCopy["workspace.onboarding.code.send"]}
          </Button>
        </>
      )}
      {code.hasFailed && <ValidationMessage>{rendererCopy["workspace.invitation.failed"]}</ValidationMessage>}
    </Stack>
  );
}
