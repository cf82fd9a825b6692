import { useMemo } from "react";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import { useStorePart } from "@/renderer/platform/state/use-store";
import {
  type CardMetadata,
  cardMetadataOfItem,
  typedCardMetadata,
} from "@/renderer/vault/cards/card-metadata";
import type { WalletFillRequest } from "@/renderer/vault/items/fill-request";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { formTraits, type TypedFormDraft, type WalletFormTraits } from "./form-draft";
import { planWalletSave, type WalletSavePlan } from "./save-plan";
import { useCardLookup } from "./use-card-lookup";
import { useFormEdits, type WalletFormEdits } from "./use-form-edits";
import { useWalletSave, type WalletFormOutcome, type WalletFormSave } from "./use-wallet-save";

type Props = WalletFormOutcome &
  Readonly<{
    wallet: WalletStore;
    request: WalletFillRequest;
    /** Holds what is typed, and nothing else does. */
    unsaved: UnsavedForm<TypedFormDraft>;
    /** Where its owner changes an item, which then sends only what is new. */
    storedItem?: WalletItem;
  }>;

export type WalletFormModel = Readonly<{
  request: WalletFillRequest;
  /** Why the item takes no other values. The person can still read and copy these. */
  closedBy?: "lost-answer" | "deletion";
  traits: WalletFormTraits;
  edits: WalletFormEdits;
  /** Of the card number that is being typed. */
  typed?: CardMetadata;
  /** The card to draw. */
  shownCard?: CardMetadata;
  plan: WalletSavePlan;
  save: WalletFormSave;
  disabled: boolean;
}>;

/** The state of a form that fills an item of the vault. */
export function useWalletForm(props: Props): WalletFormModel {
  const { wallet, request, storedItem } = props;
  const { handle } = request;
  const closedBy = useStorePart(wallet, ({ deletedItems, uncertainFills }) => {
    if (deletedItems.includes(handle)) return "deletion";
    return uncertainFills.includes(handle) ? "lost-answer" : undefined;
  });
  const closed = closedBy !== undefined;
  // Also what a form has sent that a lock has closed since.
  const isFilling = useStorePart(wallet, ({ pendingFills }) => pendingFills.includes(handle));
  useHoldDialogBusy(isFilling);
  const traits = useMemo(() => formTraits(request), [request]);
  const edits = useFormEdits(request, props.unsaved);

  const number = traits.cardField ? edits.valueFor(traits.cardField.name) : "";
  const typed = typedCardMetadata(number, useCardLookup(wallet, number));
  const card = typed ?? (storedItem ? cardMetadataOfItem(storedItem) : request.cardMetadata) ?? {};

  const { draft, changedFields, clear } = edits;
  const plan = planWalletSave({ request, storedItem, traits, draft, changedFields, card, closed });
  const { onSaved, onClose, onReset } = props;
  const { busy, ...save } = useWalletSave({ wallet, handle, plan, clear, onSaved, onClose, onReset });
  const isBusy = busy || isFilling;
  return {
    ...{ request, closedBy, traits, edits, typed, plan },
    save: { ...save, busy: isBusy },
    shownCard: traits.paymentCard ? card : undefined,
    disabled: isBusy || closed,
  };
}
