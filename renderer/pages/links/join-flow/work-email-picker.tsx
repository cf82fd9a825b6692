/*
 * Shows either a select of known addresses or a field for typing one, and `selected` alone decides
 * which. The component holds no state: picking the last option reports an empty value through
 * `onSelect`, and once the caller passes that back as `selected`, the field takes the place of the
 * select.
 */
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Select } from "@/renderer/design/composites/fields/select";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { MailIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WorkspaceEmailOptions } from "@/renderer/platform/workspaces/workspace-joining";

type Props = Readonly<{
  choices: Pick<WorkspaceEmailOptions, "emails">;
  /** Nothing while the person types another address. */
  selected: string;
  /**
   * Shown just as it was typed; trimming is left to the caller.
   */
  other: string;
  disabled?: boolean;
  onSelect(email: string): void;
  onOther(text: string): void;
}>;

/** The person's own addresses, and a way to type another. */
export function WorkEmailPicker({ choices, selected, other, disabled, onSelect, onOther }: Props) {
  const label = rendererCopy["workspace.onboarding.email.label"];
  // Also the case from the start for somebody without any known address, who then finds the focus
  // in the field.
  if (selected === "") {
    return (
      <TextField
        autoFocus
        required
        size="regular"
        label={label}
        type="email"
        autoComplete="email"
        value={other}
        disabled={disabled}
        onValueChange={onOther}
      />
    );
  }
  // The service's preference may be none of those that it offers.
  const emails = [...new Set([...choices.emails, selected])];
  // With a and b on offer and c selected, the list is a, b, c; with b selected it stays a, b.
  // Without the addition, the select's value would match none of its options.
  return (
    <OptionGroup>
      <Row
        leading={<MailIcon size={22} />}
        title={label}
        action={
          <Select
            label={label}
            value={selected}
            options={[
              ...emails.map((email) => ({ value: email, label: email })),
              { value: "", label: rendererCopy["workspace.onboarding.email.other"] },
            ]}
            disabled={disabled}
            onValueChange={onSelect}
          />
        }
      />
    </OptionGroup>
  );
}
