/*
 * Shows a controlled field for one address with a button that sends a code, and hands the trimmed
 * address up on submit. The typed text, the pending flag and the error live in the parent, so
 * nothing is kept here. Blanks are cut only for the checks and the submission; the field goes on
 * showing the raw text.
 */
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  email: string;
  onEmailChange(email: string): void;
  isSending: boolean;
  error: string | undefined;
  /** Without blanks around it, and never empty. */
  onSubmit(email: string): void;
}>;

export function BackupEmailAddressForm({ email, onEmailChange, isSending, error, onSubmit }: Props) {
  const address = email.trim();
  // Blanks alone are nothing to lose, and a send under way has already taken the address along.
  useHoldDialogUnsaved(address !== "" && !isSending);

  function submit() {
    // Keeps the promise of onSubmit whatever the button shows: "  " trims to "" and goes no
    // further, and a submit during a send is dropped.
    if (address && !isSending) onSubmit(address);
  }

  return (
    <FormStack gap="sm" onSubmit={submit}>
      <Text>{rendererCopy["settings.backup_email.add.message"]}</Text>
      <TextField
        autoFocus
        size="regular"
        label={rendererCopy["settings.profile.email"]}
        name="email"
        // Not of the type "email": the form would hold a wrong address back without a word, and the service has one.
        inputMode="email"
        autoComplete="email"
        spellCheck={false}
        value={email}
        error={error}
        invalid={error !== undefined}
        disabled={isSending}
        onValueChange={onEmailChange}
      />
      <ButtonRow
        primary={
          <Button type="submit" disabled={!address} loading={isSending}>
            {rendererCopy["settings.backup_email.add.send_code"]}
          </Button>
        }
      />
    </FormStack>
  );
}
