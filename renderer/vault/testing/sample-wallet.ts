/*
 * Builds wallet data for tests: single fields, single items, and a whole wallet whose state lives
 * in a real observable while its operations are vitest mocks. Locking, unlocking and adding a
 * passkey write to that state through `change`, which is also handed back so that a test can move
 * the state itself. The other mocks resolve to fixed values and leave the state alone.
 */
import { type Mocked, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createUnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import type { WalletField, WalletItem } from "@/renderer/vault/items/wallet-item";
import type { WalletState, WalletStore } from "@/renderer/vault/store/wallet-store";

/**
 * The status follows the value: `{ value: "1" }` gives "set", no value or an empty one gives
 * "unset". A status passed in wins, because the argument is spread last.
 */
export const sampleField = (name: string, field: Partial<WalletField> = {}): WalletField => ({
  ...{ name, type: "text", secured: false, writer: "user", identity: false },
  status: field.value ? "set" : "unset",
  ...field,
});

export const sampleItem = (handle: string, item: Partial<WalletItem> = {}): WalletItem => ({
  ...{ handle, label: handle, kind: "secure_item", fields: [] },
  ...item,
});

/** An open vault. What a test doesn't give it succeeds and says nothing. */
export function sampleWallet(state: Partial<WalletState> = {}, operations: Partial<WalletStore> = {}) {
  const store = createObservableValue<WalletState>({
    ...{ unlocked: true, items: [], lockRevision: 0, isStale: false },
    ...{ pendingFills: [], uncertainFills: [], deletedItems: [], imported: false, mayLackPasskey: false },
    ...state,
  });
  // Merges one level deep, so a list given here replaces the old one whole.
  const change = (part: Partial<WalletState>) => store.set({ ...store.getSnapshot(), ...part });
  // `operations` is spread last: an `unlock` passed in replaces the mock, and with it the change
  // of state.
  const wallet = {
    ...store,
    available: true,
    canImportChrome: false,
    missingLogins: createObservableValue(0),
    forms: createUnsavedForms(NEVER_ABORTED),
    lock: vi.fn(() => change({ unlocked: false, lockRevision: store.getSnapshot().lockRevision + 1 })),
    unlock: vi.fn(async () => change({ unlocked: true })),
    addPasskey: vi.fn(async () => change({ unlocked: true, mayLackPasskey: false })),
    refresh: vi.fn(async () => {}),
    fill: vi.fn(async () => ({ confirmationText: "Saved" })),
    lookupCard: vi.fn(async () => []),
    rename: vi.fn(async () => {}),
    reveal: vi.fn(async () => "hunter2"),
    create: vi.fn(async (label: string) => sampleItem("new", { label })),
    readPasswords: vi.fn(async () => ({ logins: [], leftOut: [], skipped: 0 })),
    importLogins: vi.fn(async () => {}),
    remove: vi.fn(async () => {}),
    ...operations,
  };
  return { wallet: wallet as unknown as Mocked<WalletStore>, change };
}
