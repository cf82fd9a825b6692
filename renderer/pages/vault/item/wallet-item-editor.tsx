/*
 * Shows the form that gives a stored item new values. The item becomes a fill request,
 * `useWalletForm` combines that with the caller's draft, and the resulting form object feeds the
 * header, the fields, the status line and the buttons. What the form would submit also decides
 * whether the surrounding dialog is held open as unsaved.
 */
import { type ReactNode, useMemo } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogCloseButton } from "@/renderer/design/composites/dialogs/dialog-parts";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import type { TypedFormDraft } from "@/renderer/vault/form/form-draft";
import { useWalletForm } from "@/renderer/vault/form/use-wallet-form";
import {
  WalletForm,
  WalletFormFields,
  WalletFormSaveButton,
  WalletFormStatus,
} from "@/renderer/vault/form/wallet-form";
import { fillRequestFromItem, isUnfilledSecureItem } from "@/renderer/vault/items/fill-request";
import { walletItemTitle } from "@/renderer/vault/items/item-texts";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { WalletItemHeader } from "./wallet-item-header";

type Props = Readonly<{
  wallet: WalletStore;
  item: WalletItem;
  /**
   * `WalletItemView` takes this from `wallet.forms`, so a draft can outlast the editor that wrote
   * it.
   */
  unsaved: UnsavedForm<TypedFormDraft>;
  notice?: ReactNode;
  onClose(): void;
  onSaved(): void;
}>;

/** Gives an item new values. */
export function WalletItemEditor({ wallet, item, unsaved, notice, onClose, onSaved }: Props) {
  // Keeps the request the same object until `item` changes, so that renders caused by typing don't
  // hand the form a new one.
  const request = useMemo(() => fillRequestFromItem(item), [item]);
  const lifetime = useLifetimeController();
  const form = useWalletForm({
    ...{ wallet, request, unsaved, onClose },
    storedItem: item,
    // A save may finish after this editor is gone. Without the check, `onSaved` would then still
    // move the page to another mode.
    onSaved: () => isLifetimeAlive(lifetime) && onSaved(),
  });
  const { submitted, submittedNickname } = form.plan;
  // The nickname is compared with `undefined`, not tested for truth, so an empty one would count
  // as an edit too.
  const isEdited = Object.keys(submitted).length > 0 || submittedNickname !== undefined;
  // The hold is lifted while a save runs, since the values are then on their way, even though the
  // form still counts as edited.
  useHoldDialogUnsaved(isEdited && !form.save.busy);
  return (
    <>
      <WalletItemHeader item={item} title={walletItemTitle(item)} card={form.shownCard} />
      {notice}
      <WalletForm form={form} autoComplete="off">
        <WalletFormFields form={form} autofill={false} startsAtValues={isUnfilledSecureItem(item)} />
        <WalletFormStatus form={form} />
        <ButtonRow primary={<WalletFormSaveButton form={form} />}>
          <DialogCloseButton disabled={form.save.busy}>
            {rendererCopy["common.action.cancel"]}
          </DialogCloseButton>
        </ButtonRow>
      </WalletForm>
    </>
  );
}
