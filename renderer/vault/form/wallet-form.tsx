import { type ReactNode, useLayoutEffect, useRef } from "react";
import { flushSync } from "react-dom";
import { canTakeFocus, focusElement } from "@/renderer/design/composites/dialogs/focus";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSecretInSight } from "@/renderer/platform/secrets-in-sight";
import { cardHint } from "@/renderer/vault/cards/card-metadata";
import { walletFieldSpec } from "@/renderer/vault/fields/field-specs";
import type { RequestedField } from "@/renderer/vault/items/fill-request";
import { MAX_NICKNAME_LENGTH } from "./save-plan";
import type { WalletFormModel } from "./use-wallet-form";
import { WalletFieldEditor } from "./wallet-field-editor";

type Props = Readonly<{ form: WalletFormModel }>;

export function WalletForm({
  form,
  autoComplete,
  children,
}: Props & Readonly<{ autoComplete: "on" | "off"; children: ReactNode }>) {
  const element = useRef<HTMLFormElement>(null);
  const isLocked = form.closedBy && !form.save.busy;
  // Nothing in the form keeps the focus then, and what is around it hears an Escape only from inside.
  useLayoutEffect(() => {
    if (isLocked && !canTakeFocus(document.activeElement))
      focusElement(element.current?.closest("[tabindex]"));
  }, [isLocked]);
  return (
    <FormStack
      ref={element}
      name="wallet"
      // Should it ever be sent as a page, the values stay out of its address.
      method="post"
      autoComplete={autoComplete}
      data-dd-privacy="hidden"
      // Ahead of the browser's own check, which takes no address such as “jörg@example.com”.
      onSubmitCapture={(event) => {
        event.preventDefault();
        void form.save.submit();
      }}
    >
      {children}
    </FormStack>
  );
}

const CLOSED_TEXTS = {
  "lost-answer": rendererCopy["chat.message.unconfirmed"],
  deletion: rendererCopy["common.error.deleted_elsewhere"],
};

type FieldsProps = Props &
  Readonly<{
    /** The browser and password managers may help. */
    autofill: boolean;
    /** The focus starts past the nickname, which a new item has from the start. */
    startsAtValues?: boolean;
  }>;

/** The item's nickname and its values. */
export function WalletFormFields({ form, autofill, startsAtValues = false }: FieldsProps) {
  const { request, traits, edits, typed, plan } = form;
  const access = { disabled: form.save.busy, readOnly: form.closedBy !== undefined };
  const nickname = useRef<HTMLInputElement>(null);
  const isLegible = ({ name, type, secured }: RequestedField) =>
    secured && !walletFieldSpec(type).masked && edits.valueFor(name) !== "";
  useSecretInSight(request.fields.some(isLegible));

  function rename(text: string): void {
    const isCleared = traits.paymentCard && !text.trim();
    flushSync(() => edits.setNickname(text, isCleared));
    // A card names itself again then, and the next letter takes that name's place.
    if (isCleared) nickname.current?.select();
  }

  return (
    <>
      <TextField
        ref={nickname}
        size="regular"
        name="wallet_nickname"
        label={rendererCopy["chat.tool.wallet.field_nickname"]}
        autoComplete="off"
        data-1p-ignore
        // The focus starts at the values: whoever is asked for a password types it at once, and here anybody could read it.
        data-dialog-actions
        maxLength={MAX_NICKNAME_LENGTH}
        value={plan.nickname}
        {...access}
        {...emptiness(!plan.nickname.trim())}
        onValueChange={rename}
      />
      {request.fields.map((field, index) => (
        <WalletFieldEditor
          key={field.name}
          name={field.name}
          type={field.type}
          login={field === traits.loginIdentifier}
          autofill={autofill}
          autoFocus={startsAtValues && index === 0}
          saved={field.status === "set"}
          multiline={request.category === "note" || field.prefill?.includes("\n")}
          value={edits.valueFor(field.name)}
          {...access}
          onChange={(text) => edits.setValue(field.name, text)}
          rules={field.password_rules}
          {...emptiness(plan.emptied.includes(field.name))}
          hint={typed && field.type === "card_number" ? cardHint(typed) : undefined}
        />
      ))}
    </>
  );
}

/** Nothing is saved meanwhile, and the field says why. */
function emptiness(isEmptied: boolean) {
  return isEmptied ? { invalid: true, error: rendererCopy["wallet.field.needs_value"] } : {};
}

export function WalletFormStatus({ form }: Props) {
  const failed = form.save.failed && rendererCopy["chat.tool.wallet.failed"];
  return <ValidationMessage>{form.closedBy ? CLOSED_TEXTS[form.closedBy] : failed}</ValidationMessage>;
}

export function WalletFormSaveButton({ form: { save, plan } }: Props) {
  return (
    <Button type="submit" loading={save.busy} disabled={!plan.canSave}>
      {rendererCopy["common.action.save"]}
    </Button>
  );
}
