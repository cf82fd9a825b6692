import { useState } from "react";
import { Combobox } from "@/renderer/design/composites/fields/combobox";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { digitsIn } from "@/renderer/platform/localization/plain-digits";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  canonicalFieldValue,
  fieldAutocomplete,
  fieldLabel,
  isFieldValueValid,
  shapeFieldInput,
  spacedFieldName,
  type WalletFieldSpec,
  walletFieldSpec,
} from "@/renderer/vault/fields/field-specs";
import {
  generatePassword,
  type PasswordRules,
  passwordRulesText,
} from "@/renderer/vault/fields/password-rules";
import { RevealToggle } from "./reveal-toggle";
import styles from "./wallet-form.module.css";

type Props = Readonly<{
  name: string;
  type: string;
  /** It is what the site knows the person by. */
  login: boolean;
  /** The browser and password managers may fill it in. */
  autofill: boolean;
  autoFocus: boolean;
  /** The vault has a value for it, which a new one replaces. */
  saved: boolean;
  /** It can run over several lines, which a single one would lose. */
  multiline?: boolean;
  value: string;
  disabled: boolean;
  readOnly: boolean;
  onChange(text: string): void;
  rules?: PasswordRules;
  hint?: string;
  /** Whatever is wrong with it besides its type's own rules. */
  error?: string;
  invalid?: boolean;
}>;

/** The editor of one value, by the rules of its type. */
export function WalletFieldEditor(props: Props) {
  const { name, type, login, autofill, autoFocus, saved, value, disabled, readOnly, onChange } = props;
  const { error, invalid } = props;
  const spec = walletFieldSpec(type);
  const token = autofill ? fieldAutocomplete(name, type, login) : "off";
  const input = {
    name,
    autoFocus,
    label: fieldLabel(name, type),
    autoComplete: token,
    // Browsers' own "off" means nothing to password managers.
    "data-1p-ignore": token === "off" || undefined,
    placeholder: saved
      ? rendererCopy["chat.tool.wallet.replace_field"]({ field: spacedFieldName(name) })
      : spec.placeholder,
  };
  if (spec.suggestions) {
    return (
      <Combobox
        {...input}
        {...spec.suggestions}
        {...{ error, invalid }}
        value={value}
        disabled={disabled || readOnly}
        colorScheme="dark"
        onValueChange={onChange}
      />
    );
  }
  if (props.multiline) {
    return (
      <TextArea
        {...input}
        {...{ value, disabled, readOnly, error, invalid }}
        size="regular"
        onValueChange={onChange}
      />
    );
  }
  return <WalletTextField {...props} spec={spec} input={input} />;
}

type InputProps = Readonly<{
  name: string;
  autoFocus: boolean;
  label: string;
  autoComplete: AutoFill;
  placeholder?: string;
}>;

function WalletTextField(props: Props & Readonly<{ spec: WalletFieldSpec; input: InputProps }>) {
  const { type, value, disabled, readOnly, onChange, rules, hint, spec, input } = props;
  const [isShown, setShown] = useState(false);
  const isInvalid = value !== "" && !isFieldValueValid(canonicalFieldValue(value, type), type, rules);
  const { autoComplete } = input;
  const kind = autoComplete === "tel" ? "tel" : (spec.inputKind ?? "text");
  const field = (
    <TextField
      {...input}
      {...{ value, disabled, readOnly, hint }}
      size="regular"
      type={spec.masked && !isShown ? "password" : kind}
      inputMode={spec.numeric ? "numeric" : undefined}
      spellCheck={false}
      autoCapitalize={spec.masked || autoComplete === "username" ? "none" : undefined}
      passwordrules={spec.rules ? passwordRulesText(rules) : undefined}
      invalid={isInvalid || props.invalid}
      error={isInvalid ? spec.error : props.error}
      onChange={({ currentTarget, nativeEvent }) =>
        onChange(
          isComposing(nativeEvent as InputEvent) ? currentTarget.value : shapeInput(currentTarget, type),
        )
      }
      onCompositionEnd={({ currentTarget }) => onChange(shapeInput(currentTarget, type))}
      action={
        spec.masked && <RevealToggle shown={isShown} disabled={disabled} onClick={() => setShown(!isShown)} />
      }
    />
  );
  if (!spec.rules) return field;
  return (
    <div className={styles.newPassword}>
      {field}
      <Button
        variant="tertiary"
        size="small"
        disabled={disabled || readOnly}
        onClick={() => onChange(generatePassword(rules))}
      >
        {rendererCopy["chat.tool.wallet.generate_password"]}
      </Button>
    </div>
  );
}

/** Writes the shaped text at once, and the caret stays at the same digit. React would send it to the end. */
function shapeInput(input: HTMLInputElement, type: string): string {
  const { value, selectionStart } = input;
  const shaped = shapeFieldInput(value, type);
  if (shaped === value || selectionStart === null || selectionStart === value.length) return shaped;
  const digits = digitsIn(value.slice(0, selectionStart)).length;
  const caret = new RegExp(`^(?:\\D*\\d){${digits}}`).exec(shaped)?.[0].length ?? shaped.length;
  input.value = shaped;
  input.setSelectionRange(caret, caret);
  return shaped;
}
