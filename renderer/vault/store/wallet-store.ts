import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import type { Credentials } from "@/renderer/platform/api/credentials";
import { abortError, onAbort, untilAborted, withSignals } from "@/renderer/platform/async/abort";
import type { Effect } from "@/renderer/platform/async/abortable-scope";
import { createSharedRun } from "@/renderer/platform/async/shared-run";
import type { WalletDevice } from "@/renderer/platform/host/wallet-device";
import { onDemand } from "@/renderer/platform/on-demand";
import type { AskToConfirm } from "@/renderer/platform/security/confirmation";
import { createPasskeyManager } from "@/renderer/platform/security/passkey-manager";
import { webAuthnRequestOptionsSchema } from "@/renderer/platform/sign-in/sign-in-wire";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import {
  type ImportedLogin,
  MAX_PASSWORD_FILE_SIZE,
  type PasswordRead,
  validateImportedLogins,
} from "@/renderer/vault/import/imported-logins";
import type { WalletCategory, WalletItem } from "@/renderer/vault/items/wallet-item";
import { createWalletItems } from "./wallet-items";
import { createWalletPasskeys } from "./wallet-passkeys";
import { createWalletSender } from "./wallet-requests";
import { type CardLookupCandidate, passkeyIdsSchema, revealedSchema } from "./wallet-wire";

export type WalletState = Readonly<{
  /** Only then may a screen show the items. */
  unlocked: boolean;
  items: readonly WalletItem[];
  /** How often the vault has locked. Whoever unlocked it locks it again only if this is still the same. */
  lockRevision: number;
  /** The service may know more of the items than this. */
  isStale: boolean;
  /** The handles of items that are being filled. */
  pendingFills: readonly string[];
  /** Those whose values may or may not have reached the service. They take no others until the items are read again. */
  uncertainFills: readonly string[];
  /** The handles of items that were deleted elsewhere. They stay here for as long as something is typed about them. */
  deletedItems: readonly string[];
  /** Whether the person has ever imported passwords on this computer. */
  imported: boolean;
  /** Nobody signed for a secret that was to show, and it isn't known that this computer has a passkey to sign with. */
  mayLackPasskey: boolean;
}>;

type WalletFillResult = Readonly<{
  /** Missing when the service didn't say what became of it. */
  item?: WalletItem;
  /** What the person then tells the assistant. */
  confirmationText: string;
}>;

/**
 * A person's vault. Its failures are codes: "locked", "unavailable", "saving" (the item is being filled), "unconfirmed"
 * (nobody knows whether it was), "invalid_import" and "existing" (the account has such a passkey). A lock aborts what it
 * cuts short.
 */
export type WalletStore = Observable<WalletState> &
  Readonly<{
    /** Whether this computer can unlock it. */
    available: boolean;
    canImportChrome: boolean;
    /** How many logins the vault still lacks of those that the person wanted in it. Outlasts a restart. */
    missingLogins: WalletDevice["missingLogins"];
    /** What is typed about items, by their handles. It outlasts a lock, and another device's deletion of its item. */
    forms: UnsavedForms;
    lock(): void;
    /** `force` asks the person again, also when the vault is open. */
    unlock(force?: boolean, signal?: AbortSignal): Promise<void>;
    /** Gives this computer a passkey of its own, which opens the vault, too. */
    addPasskey(signal: AbortSignal): Promise<void>;
    refresh(signal?: AbortSignal): Promise<void>;
    /** Leaves the vault as it found it, open or locked. */
    whileUnlocked<Result>(task: Effect<Result>, signal: AbortSignal): Promise<Result>;
    readPasswords(source: "chrome" | File, signal: AbortSignal): Promise<PasswordRead>;
    /** One at a time, so that a failure leaves the rest to try again. */
    importLogins(
      logins: readonly ImportedLogin[],
      /** An item that the vault had before keeps its password, which may be another one. */
      onEach: (login: ImportedLogin, created: boolean, handle: string) => void | Promise<void>,
      signal: AbortSignal,
    ): Promise<void>;
    /** When only the answer was lost, the item may be there, and the list is stale. */
    create(label: string, category: WalletCategory): Promise<WalletItem>;
    /** The value of a secured field, for which the person signs with a passkey. */
    reveal(handle: string, field: string, signal: AbortSignal): Promise<string>;
    fill(handle: string, values: Readonly<Record<string, string>>, label?: string): Promise<WalletFillResult>;
    /** What is known of cards whose number begins like this. */
    lookupCard(prefix: string, signal: AbortSignal): Promise<readonly CardLookupCandidate[]>;
    rename(handle: string, label: string): Promise<void>;
    remove(handle: string): Promise<void>;
  }>;

const EMPTY: WalletState = {
  unlocked: false,
  items: [],
  lockRevision: 0,
  isStale: false,
  pendingFills: [],
  uncertainFills: [],
  deletedItems: [],
  imported: false,
  mayLackPasskey: false,
};

const passwordCsv = onDemand(() => import("@/renderer/vault/import/password-csv"));

/** Opens the vault and locks it, for as long as the account's session lives. */
export function createWalletStore(
  api: ApiClient,
  credentials: Credentials,
  device: WalletDevice,
  sessionSignal: AbortSignal,
  confirmations: AskToConfirm,
  forms: UnsavedForms,
): WalletStore {
  const state = createObservableValue<WalletState>({ ...EMPTY, imported: device.imported.getSnapshot() });
  const { getSnapshot, subscribe } = state;
  const send = createWalletSender(api, credentials);
  const passkeys = createWalletPasskeys(createPasskeyManager(api, device, confirmations), device);
  const items = createWalletItems({
    ...{ getSnapshot, update, requireUnlocked, untilLocked, send, sessionSignal, forms },
    imported: device.imported,
  });
  let nextLock = new AbortController();

  const authenticate = createSharedRun(async (callerSignal) => {
    const known = await untilLocked(
      (signal) => send({ method: "GET", path: "api/v1/auth/passkeys", response: passkeyIdsSchema, signal }),
      callerSignal,
    );
    const { lockRevision } = getSnapshot();
    // A lock doesn't end this: the service may want a code first, which the person reads in another application.
    const isNew = await passkeys.ensureOne(known.passkeys, callerSignal);
    // Whoever has just made a passkey has shown who they are.
    const isProven = isNew && getSnapshot().lockRevision === lockRevision;
    // A lock closes the sheet, which then says how it ended.
    if (!isProven) await withSignals([sessionSignal, callerSignal, nextLock.signal], device.authenticate);
    callerSignal.throwIfAborted();
    update({ unlocked: true });
  });

  const stopObserving = device.observeLock(lock);
  onAbort(sessionSignal, () => {
    stopObserving();
    endTasks(sessionSignal.reason);
    state.set(EMPTY);
  });

  return {
    getSnapshot,
    subscribe,
    available: device.available,
    canImportChrome: device.importChrome !== undefined,
    missingLogins: device.missingLogins,
    forms,
    lock,
    unlock,
    ...items,

    async addPasskey(callerSignal) {
      const { lockRevision } = getSnapshot();
      await withSignals([sessionSignal, callerSignal], passkeys.add);
      update({ mayLackPasskey: false });
      if (getSnapshot().lockRevision === lockRevision) update({ unlocked: true });
      else await unlock(false, callerSignal);
    },

    async whileUnlocked(task, signal) {
      if (getSnapshot().unlocked) return task(signal);
      await unlock(false, signal);
      const { lockRevision } = getSnapshot();
      try {
        return await task(signal);
      } finally {
        const now = getSnapshot();
        if (now.unlocked && now.lockRevision === lockRevision) lock();
      }
    },

    async readPasswords(source, signal) {
      if (source !== "chrome") {
        if (source.size > MAX_PASSWORD_FILE_SIZE) throw new Error("invalid_import");
        const { readPasswordFile } = await passwordCsv.load();
        return untilAborted(readPasswordFile(source), signal);
      }
      requireUnlocked();
      const { importChrome } = device;
      if (!importChrome) throw new Error("unavailable");
      // A lock closes the sheet, which then says how it ended.
      const read = await withSignals([sessionSignal, signal, nextLock.signal], importChrome);
      const { skipped, ...found } = await validateImportedLogins(read.logins);
      return { ...found, skipped: skipped + read.skipped };
    },

    async reveal(handle, field, callerSignal) {
      requireUnlocked();
      return untilLocked(async (signal) => {
        const options = await send({
          method: "POST",
          path: "api/v1/auth/passkey/assert/options",
          body: { purpose: "wallet_reveal" },
          response: webAuthnRequestOptionsSchema,
          signal,
        });
        const credential = await passkeys.sign(options, signal).catch((error: unknown) => {
          // The system says no more than that nobody signed, and the vault mostly locks with it.
          const hasLeft = callerSignal.aborted && callerSignal.reason === signal.reason;
          if (!hasLeft) update({ mayLackPasskey: !passkeys.canSign(options) });
          throw error;
        });
        update({ mayLackPasskey: false });
        const { value } = await send({
          method: "POST",
          path: apiPath`api/v1/wallet/items/${handle}/reveal`,
          body: { field, credential },
          response: revealedSchema,
          signal,
        });
        return value;
      }, callerSignal);
    },
  };

  function lock(): void {
    endTasks(abortError("Wallet locked"));
    update({ unlocked: false, lockRevision: getSnapshot().lockRevision + 1 });
  }

  async function unlock(force = false, signal?: AbortSignal): Promise<void> {
    sessionSignal.throwIfAborted();
    signal?.throwIfAborted();
    if (getSnapshot().unlocked && !force) return;
    if (!device.available) throw new Error("unavailable");
    await withSignals([sessionSignal, signal], authenticate);
  }

  /** Work that a lock cuts short. */
  function untilLocked<Result>(work: Effect<Result>, signal?: AbortSignal): Promise<Result> {
    return withSignals([sessionSignal, signal, nextLock.signal], (joined) =>
      untilAborted(work(joined), joined),
    );
  }

  function endTasks(reason: unknown): void {
    const ending = nextLock;
    nextLock = new AbortController();
    ending.abort(reason);
  }

  function requireUnlocked(): WalletState {
    const snapshot = getSnapshot();
    if (!snapshot.unlocked) throw new Error("locked");
    return snapshot;
  }

  function update(change: Partial<WalletState>): void {
    if (!sessionSignal.aborted) state.set({ ...getSnapshot(), ...change });
  }
}
