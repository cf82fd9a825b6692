/*
 * Shows one vault item and lets its owner reveal, rename, edit or delete it. The view keeps the
 * chosen mode, the latest operation and the revealed secret, while drafts live in `wallet.forms`
 * and so outlast it. Reveal and remove both pass through `begin` and then share one `run`, whose
 * `busy` disables the controls for either. Changes of mode go through `enter`, which clears
 * whatever the previous mode left behind.
 */
import { type ReactNode, useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { PasskeyOffer } from "@/renderer/pages/vault/passkey-offer";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import { cardMetadataOfItem } from "@/renderer/vault/cards/card-metadata";
import type { TypedFormDraft } from "@/renderer/vault/form/form-draft";
import { isUnfilledSecureItem } from "@/renderer/vault/items/fill-request";
import { walletItemTitle } from "@/renderer/vault/items/item-texts";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { useWalletAction } from "@/renderer/vault/kit/use-wallet-action";
import { VaultPage } from "@/renderer/vault/kit/vault-page";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { SignedInServices } from "./signed-in-services";
import { WalletItemDelete } from "./wallet-item-delete";
import { WalletItemEditor } from "./wallet-item-editor";
import { WalletItemFields } from "./wallet-item-fields";
import { WalletItemHeader } from "./wallet-item-header";
import { WalletItemRename } from "./wallet-item-rename";

type Props = Readonly<{
  wallet: WalletStore;
  item: WalletItem;
  /** Says that the item may look different by now. */
  notice?: ReactNode;
  onBack(): void;
}>;

type Mode = "item" | "edit" | "rename";

/** What runs, or ran last. What is revealed is named by its field. */
type Operation = Readonly<{ kind: "remove" } | { kind: "reveal"; name: string }>;

/**
 * The key ties the view's state to the handle. Another item mounts a new view, so a revealed
 * secret or a chosen mode can't carry over to it.
 */
export function WalletItemPage(props: Props) {
  const { item, onBack } = props;
  return (
    // Its first control is often the one that deletes the item.
    <VaultPage focusesPage label={walletItemTitle(item)} onBack={onBack}>
      <WalletItemView key={item.handle} {...props} />
    </VaultPage>
  );
}

/** What the vault keeps of an item, and what its owner can do with it. */
function WalletItemView({ wallet, item, notice, onBack }: Props) {
  const { handle, kind, fields } = item;
  const track = useTrackAction();
  const { busy, failed, lifetime, run } = useWalletAction();
  const edits = wallet.forms.of<TypedFormDraft>(handle, "edit");
  const newName = wallet.forms.of<string>(handle, "rename");
  // An unfilled item opens in its form even without a draft, as it has nothing to show yet.
  const wantsValues = useStore(edits) !== undefined || isUnfilledSecureItem(item);
  const wantsName = useStore(newName) !== undefined;
  const isDeleted = useStorePart(wallet, ({ deletedItems }) => deletedItems.includes(handle));
  // Stays `undefined` until the person changes mode, and until then drafts and missing values
  // decide. Once set it wins: cancelling the form of an unfilled item sets "item", so the form
  // doesn't reopen at once.
  const [chosenMode, setMode] = useState<Mode>();
  // Whoever comes back after a lock finds the form in which they typed.
  const mode = chosenMode ?? (wantsValues ? "edit" : wantsName ? "rename" : "item");
  // Remains set after the work ends, so it tells what is running only together with `busy`. A
  // failure shows only while this is set, which is how `enter` takes an old message away.
  const [op, setOp] = useState<Operation>();
  const [revealed, setRevealed] = useState<Readonly<{ name: string; value: string }>>();
  const title = walletItemTitle(item);
  // The label doesn't count, since renaming has its own form. An item whose other fields are all
  // written by the system can't be edited.
  const canEdit = fields.some(({ writer, name }) => writer === "user" && name !== "label");
  const canDelete = kind === "secure_item" || kind === "browseruse_profile";

  // The deleted case comes first, because there is no item left to return to: its drafts are
  // forgotten and the page closes. Otherwise both drafts are cleared, since one left behind would
  // reopen its form the next time the item is shown.
  function enter(next: Mode) {
    if (isDeleted) {
      // What was typed was all that there still was of it.
      wallet.forms.forget(handle);
      return onBack();
    }
    edits.set(undefined);
    newName.set(undefined);
    setRevealed(undefined);
    setOp(undefined);
    setMode(next);
  }

  // Must run before `run`, so that progress and failure are credited to the right operation and no
  // earlier secret stays in view.
  function begin(next: Operation) {
    setRevealed(undefined);
    setOp(next);
  }

  function toggleReveal(name: string) {
    // Hiding needs no call to the wallet.
    if (revealed?.name === name) return setRevealed(undefined);
    begin({ kind: "reveal", name });
    // Read before the wait, so the check afterwards concerns the lifetime in which the request
    // began.
    const { signal } = lifetime.current;
    const reveal = async () => {
      const value = await wallet.reveal(handle, name, signal);
      // A secret that arrives after the abort is dropped and never reaches the state.
      if (!signal.aborted) setRevealed({ name, value });
    };
    const failure = rendererCopy[name === "password" ? "wallet.reveal.failed" : "chat.tool.wallet.failed"];
    void run(reveal, () => failure);
  }

  function remove() {
    begin({ kind: "remove" });
    // `onBack` runs only once the removal has succeeded. If it fails, the error skips that step,
    // and the page stays open with the message.
    const removeAndLeave = async () => {
      await wallet.remove(handle);
      onBack();
    };
    void run(removeAndLeave, () => rendererCopy["wallet.delete.failed"]);
  }

  return (
    <>
      <WalletItemHeader item={item} title={title} card={cardMetadataOfItem(item)} />
      {notice}
      <WalletItemFields
        item={item}
        revealed={revealed}
        revealing={busy && op?.kind === "reveal" ? op.name : undefined}
        disabled={busy}
        onToggle={track("password_reveal_toggle", toggleReveal)}
      />
      {kind === "browseruse_profile" && <SignedInServices item={item} />}
      <ValidationMessage>{op && failed}</ValidationMessage>
      <PasskeyOffer wallet={wallet} />
      <ButtonRow
        leading={
          canDelete && (
            <WalletItemDelete
              item={item}
              busy={busy}
              removing={busy && op?.kind === "remove"}
              onAsk={() => setRevealed(undefined)}
              onConfirm={remove}
            />
          )
        }
        primary={
          <Button disabled={busy || !canEdit} onClick={() => enter("edit")}>
            {rendererCopy["common.action.edit"]}
          </Button>
        }
      >
        <Button variant="secondary" disabled={busy} onClick={() => enter("rename")}>
          {rendererCopy["wallet.rename.action"]}
        </Button>
      </ButtonRow>
      {mode === "rename" && (
        <WalletItemRename {...{ wallet, item, title }} unsaved={newName} onClose={() => enter("item")}>
          <WalletItemHeader item={item} title={title} card={cardMetadataOfItem(item)} />
          {notice}
        </WalletItemRename>
      )}
      {mode === "edit" && (
        <VaultPage label={title} onBack={() => enter("item")}>
          <WalletItemEditor
            {...{ wallet, item, notice }}
            unsaved={edits}
            onClose={() => enter("item")}
            onSaved={() => enter("item")}
          />
        </VaultPage>
      )}
    </>
  );
}
