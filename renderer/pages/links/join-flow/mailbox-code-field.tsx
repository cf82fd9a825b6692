import { CodeField } from "@/renderer/design/composites/fields/code-field";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CodeResendLink } from "@/renderer/security/codes/code-resend-link";

type Props = Readonly<{
  code: string;
  onCode(code: string): void;
  /** Names the address that the code went to. */
  hint: string;
  resendIn: number;
  disabled?: boolean;
  onResend(): void;
}>;

/** Takes a code from an e-mail as a part of a larger form. */
export function MailboxCodeField({ code, onCode, hint, resendIn, disabled, onResend }: Props) {
  return (
    <Stack gap="sm">
      <Text>{rendererCopy["auth.mailbox.code.sent_to"]({ email: hint })}</Text>
      <CodeResendLink resendIn={resendIn} disabled={disabled} onResend={onResend} />
      <CodeField
        autoFocus
        label={rendererCopy["workspace.invitation.code"]}
        value={code}
        disabled={disabled}
        onValueChange={onCode}
      />
    </Stack>
  );
}
