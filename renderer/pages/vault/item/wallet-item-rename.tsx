/*
 * Shows the form that gives a vault item another label and sends it to the wallet store. What is
 * typed lives in `unsaved`, which the caller hands in, so the field falls back to the present
 * label only while that store holds nothing. Submitting goes through `useWalletAction`, whose busy
 * and failed states disable the form and fill the field's error.
 */
import type { ReactNode } from "react";
import { DialogCloseButton } from "@/renderer/design/composites/dialogs/dialog-parts";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { SectionHeading } from "@/renderer/design/composites/fields/section-heading";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { isLifetimeAlive } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import { useStore } from "@/renderer/platform/state/use-store";
import { MAX_NICKNAME_LENGTH } from "@/renderer/vault/form/save-plan";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { useWalletAction } from "@/renderer/vault/kit/use-wallet-action";
import { VaultPage } from "@/renderer/vault/kit/vault-page";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

type Props = Readonly<{
  wallet: WalletStore;
  item: WalletItem;
  title: string;
  unsaved: UnsavedForm<string>;
  onClose(): void;
  /** Above the form. */
  children: ReactNode;
}>;

export function WalletItemRename({ wallet, item, title, unsaved, onClose, children }: Props) {
  const { handle } = item;
  const label = item.label.trim();
  // A label that equals the handle counts as no name: the field then starts empty, with `title` as
  // its placeholder, instead of offering the handle as text to edit.
  const unchanged = label === handle ? "" : label;
  const { busy, failed, lifetime, run } = useWalletAction();
  // An emptied field holds "", which `??` keeps. With `||` the old label would spring back as soon
  // as the last letter was deleted.
  const name = useStore(unsaved) ?? unchanged;
  const wanted = name.trim();
  // Blank text is a problem only where there was a name: "Ferries" changed to "  " shows the
  // message, while an item without a name just has its button disabled.
  const isEmptied = unchanged !== "" && wanted === "";
  const problem = failed ?? (isEmptied ? rendererCopy["wallet.field.needs_value"] : undefined);

  function submit() {
    if (busy || !wanted) return;
    const rename = async () => {
      await wallet.rename(handle, wanted);
      // The page can be gone by the time the rename is through, and closing then could act on
      // whatever took its place.
      if (isLifetimeAlive(lifetime)) onClose();
    };
    void run(
      rename,
      (error) =>
        rendererCopy[hasStatus(error, 404) ? "common.error.deleted_elsewhere" : "wallet.rename.failed"],
    );
  }

  return (
    <VaultPage
      label={rendererCopy["wallet.rename.title"]}
      dismissible={!busy}
      unsaved={name !== unchanged}
      onBack={onClose}
    >
      {children}
      <FormStack onSubmit={submit}>
        <SectionHeading>{rendererCopy["wallet.rename.title"]}</SectionHeading>
        <TextField
          size="regular"
          label={rendererCopy["wallet.rename.name"]}
          placeholder={title}
          autoComplete="off"
          data-1p-ignore
          maxLength={MAX_NICKNAME_LENGTH}
          value={name}
          disabled={busy}
          invalid={problem !== undefined}
          error={problem}
          onValueChange={unsaved.set}
        />
        <ButtonRow
          primary={
            <Button type="submit" loading={busy} disabled={!wanted}>
              {rendererCopy["wallet.rename.action"]}
            </Button>
          }
        >
          <DialogCloseButton disabled={busy}>{rendererCopy["common.action.cancel"]}</DialogCloseButton>
        </ButtonRow>
      </FormStack>
    </VaultPage>
  );
}
