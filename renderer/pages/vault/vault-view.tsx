import { type KeyboardEvent, type RefObject, useLayoutEffect, useRef, useState } from "react";
import { canTakeFocus, focusElement, keepPlace } from "@/renderer/design/composites/dialogs/focus";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import { NavScreen } from "@/renderer/design/composites/layout/nav-screen";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { PasswordImport } from "@/renderer/vault/import/password-import";
import { unsavedImport } from "@/renderer/vault/import/unsaved-import";
import { useImportRun } from "@/renderer/vault/import/use-import-run";
import { VaultLayoutContext } from "@/renderer/vault/kit/vault-page";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { VaultGate } from "./gate/vault-gate";
import { VaultInventoryPage } from "./inventory/vault-inventory-page";
import { itemElementId } from "./inventory/vault-sections";
import { WalletItemPage } from "./item/wallet-item-page";
import { PasskeyAdding } from "./passkey-offer";
import { StaleVaultNotice } from "./stale-vault-notice";
import { useVaultLoad, type VaultLoad } from "./use-vault-load";
import { VaultRail } from "./vault-rail";
import styles from "./vault-view.module.css";
import { chosenSection, type WalletSection } from "./wallet-sections";

type Props = Readonly<{
  wallet: WalletStore;
  initialHandle?: string;
  /** Receives the current section's entry, or the button that unlocks. */
  initialFocus: RefObject<HTMLButtonElement | null>;
}>;

/** Where the person is in their vault. It outlasts a lock. */
type VaultPlace = Readonly<{
  /** Of the open item. */
  handle?: string;
  section?: WalletSection["id"];
  isImporting: boolean;
}>;

/** The sections of the vault, and beside them its items. */
export function VaultView({ wallet, initialHandle, initialFocus }: Props) {
  // Something of it waits for the person, also after an import elsewhere. Whoever wants an item gets that first.
  const hasImport = useStorePart(unsavedImport(wallet), (state) => state?.entries !== undefined);
  const isImporting = hasImport && !initialHandle;
  const [place, setPlace] = useState<VaultPlace>({ handle: initialHandle, isImporting });
  const load = useVaultLoad(wallet, place.handle);
  // What a lock cuts short goes on as soon as the person opens the vault, so there is nothing to tell.
  const runImport = useImportRun(wallet, place.isImporting || !load.snapshot.unlocked);
  useScreenView({ name: place.handle ? "WalletItem" : "Wallet" });
  const pane = useKeptFocus(load, place.handle, initialFocus);
  return (
    <VaultLayoutContext value={true}>
      <PasskeyAdding>
        <VaultScreen
          // A page that leaves its stack shows once more while it slides out. A lock leaves nothing to see.
          key={String(load.snapshot.unlocked)}
          {...{ wallet, load, place, initialFocus, pane, runImport }}
          onMove={(change) => setPlace((last) => ({ ...last, ...change }))}
          onOpenItem={(handle) => setPlace((last) => (last === place ? { ...last, handle } : last))}
          onLeaveItem={(handle) =>
            setPlace((last) => (last.handle === handle ? { ...last, handle: undefined } : last))
          }
        />
      </PasskeyAdding>
    </VaultLayoutContext>
  );
}

type ScreenProps = Omit<Props, "initialHandle"> &
  Readonly<{
    load: VaultLoad;
    place: VaultPlace;
    pane: RefObject<HTMLDivElement | null>;
    runImport(): Promise<void>;
    onMove(change: Partial<VaultPlace>): void;
    /** Does nothing once the person has gone elsewhere, since an item can take long to be made. */
    onOpenItem(handle: string): void;
    /** Does nothing once the person is at another item, since a deletion can end late. */
    onLeaveItem(handle: string): void;
  }>;

function VaultScreen(props: ScreenProps) {
  const { wallet, load, place, initialFocus, pane, runImport, onMove, onOpenItem, onLeaveItem } = props;
  const { snapshot, usable, failed, retry } = load;
  const stack = useNavStackModel({ isColumn: true });
  const inventory = usable ? snapshot.items : undefined;
  const lastInventory = useLastDefined(inventory);
  const held = snapshot.unlocked ? lastInventory : undefined;
  const group = chosenSection(place.section, held);
  const item = inventory?.find(({ handle }) => handle === place.handle);
  const stale = snapshot.isStale && <StaleVaultNotice onRetry={retry} />;

  /** An item that is still being read has no page that could take the Escape, and the vault would close. */
  function leaveUnreadItem(event: KeyboardEvent) {
    if (inventory || !held || !place.handle || !isOwnEscape(event)) return;
    event.preventDefault();
    onMove({ handle: undefined });
  }

  return (
    <NavScreen>
      <VaultRail
        items={held}
        {...{ wallet, group, initialFocus }}
        onChoose={(section) => stack.closeAll(() => onMove({ section, handle: undefined }))}
      />
      {/* biome-ignore lint/a11y/noStaticElementInteractions: It has the focus while an item is read. */}
      <div ref={pane} tabIndex={-1} className={styles.pages} onKeyDown={leaveUnreadItem}>
        <NavStack stack={stack} title="">
          {held && (
            // Out of sight it keeps its place in a long list. Another section starts at its top.
            <NavPane key={group?.id ?? "all"} underBar hidden={!inventory}>
              <VaultInventoryPage
                {...{ wallet, group, stale }}
                items={held}
                onOpen={onOpenItem}
                onImport={() => onMove({ isImporting: true })}
              />
            </NavPane>
          )}
          {!inventory && (
            <NavPane underBar>
              <VaultGate {...{ wallet, failed, initialFocus }} unlocked={snapshot.unlocked} onRetry={retry} />
            </NavPane>
          )}
          {item && (
            <WalletItemPage {...{ wallet, item }} notice={stale} onBack={() => onLeaveItem(item.handle)} />
          )}
          {inventory && place.isImporting && (
            <PasswordImport wallet={wallet} run={runImport} onBack={() => onMove({ isImporting: false })} />
          )}
        </NavStack>
      </div>
    </NavScreen>
  );
}

/**
 * What had the focus goes with every change between gate, wait and items. While the person waits the pane has it, since
 * the dialog would take it for itself. Then the item gets it that was open last, or what has its place once it is deleted,
 * or else what had it first.
 */
function useKeptFocus(
  { snapshot: { lockRevision, unlocked }, usable }: VaultLoad,
  handle: string | undefined,
  initialFocus: RefObject<HTMLButtonElement | null>,
): RefObject<HTMLDivElement | null> {
  const pane = useRef<HTMLDivElement>(null);
  const shown = `${lockRevision} ${unlocked} ${usable}`;
  const last = useRef({ shown, handle, row: keepPlace(null) });
  useLayoutEffect(() => {
    const before = last.current;
    const lastHandle = handle ?? before.handle;
    const element = lastHandle ? document.getElementById(itemElementId(lastHandle)) : null;
    // A lock takes all the rows away.
    const row = element || !unlocked ? keepPlace(element) : before.row;
    last.current = { shown, handle: lastHandle, row };
    const focused = document.activeElement;
    // A row that was hidden just now still has it.
    const isLost = !canTakeFocus(focused) || focused.contains(pane.current);
    if (before.shown === shown || !isLost) return;
    const isWaiting = unlocked && !usable;
    if (isWaiting) focusElement(pane.current);
    else if (!focusElement(row())) focusElement(initialFocus.current);
  }, [shown, unlocked, usable, handle, initialFocus]);
  return pane;
}
