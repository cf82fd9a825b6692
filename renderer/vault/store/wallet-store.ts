import { type ApiClient, type ApiRequest, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import {
  ApiStatusError,
  ApiTransportError,
  hasStatus,
  orGoneAlready,
} from "@/renderer/platform/api/api-errors";
import { type Credentials, withToken } from "@/renderer/platform/api/credentials";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { abortError, onAbort, untilAborted, withSignals } from "@/renderer/platform/async/abort";
import type { Effect } from "@/renderer/platform/async/abortable-scope";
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
import { createSharedRun } from "./shared-run";
import {
  type CardLookupCandidate,
  candidatesSchema,
  createdItemSchema,
  filledSchema,
  importedItemSchema,
  itemsSchema,
  passkeyIdsSchema,
  renamedSchema,
  revealedSchema,
} from "./wallet-wire";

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
  /** Those whose values may or may not have reached the service. They take no others until the next sign-in. */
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
      onEach: (login: ImportedLogin, created: boolean, handle: string) => void,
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

const ITEMS = "api/v1/wallet/items";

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

/** It lives as long as the account's session. */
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
  const passkeys = createPasskeyManager(api, device, confirmations);
  let nextLock = new AbortController();
  /** How many changes the service has taken. A list that was read meanwhile may lack them. */
  let writes = 0;
  /** Whether the account still had the passkey that was made here, when the vault was last opened. */
  let hasMadePasskey = false;
  /** The credential id of the passkey that last signed. */
  let signer: string | undefined;

  const authenticate = createSharedRun(async (callerSignal) => {
    const known = await untilLocked(
      (signal) => send({ method: "GET", path: "api/v1/auth/passkeys", response: passkeyIdsSchema, signal }),
      callerSignal,
    );
    hasMadePasskey = known.passkeys.some(({ id }) => id === device.made?.getSnapshot());
    const { lockRevision } = getSnapshot();
    // A lock doesn't end this: the service may want a code first, which the person reads in another application.
    const isNew = known.passkeys.length === 0 && (await passkeys.add(callerSignal)) === "registered";
    hasMadePasskey ||= isNew;
    // Whoever has just made a passkey has shown who they are.
    const isProven = isNew && getSnapshot().lockRevision === lockRevision;
    if (!isProven) await untilLocked(device.authenticate, callerSignal);
    callerSignal.throwIfAborted();
    update({ unlocked: true });
  });

  const readItems = createSharedRun(async (signal) => {
    let writesBefore: number;
    let items: readonly WalletItem[];
    do {
      writesBefore = writes;
      ({ items } = await send({ method: "GET", path: ITEMS, response: itemsSchema, signal }));
    } while (writes !== writesBefore);
    const handles = new Set(items.map(({ handle }) => handle));
    // What is typed about them can still be copied.
    const deleted = getSnapshot().items.filter(({ handle }) => !handles.has(handle) && forms.holds(handle));
    update({
      items: [...items.filter(({ kind }) => kind !== "provider_connection"), ...deleted],
      deletedItems: deleted.map(({ handle }) => handle),
      isStale: false,
    });
  });

  const refresh = (signal?: AbortSignal) => untilLocked(readItems, signal);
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
    forms,
    lock,
    unlock,
    refresh,

    async addPasskey(callerSignal) {
      const { lockRevision } = getSnapshot();
      const outcome = await withSignals([sessionSignal, callerSignal], passkeys.add);
      if (outcome === "existing") throw new Error("existing");
      hasMadePasskey = true;
      signer = undefined;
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
      return untilLocked(async (joined) => {
        const read = await importChrome(joined);
        const { skipped, ...found } = await validateImportedLogins(read.logins);
        return { ...found, skipped: skipped + read.skipped };
      }, signal);
    },

    async importLogins(logins, onEach, signal) {
      for (const login of logins) {
        signal.throwIfAborted();
        const path = "api/v1/wallet/import/login";
        const { item, created } = await write({
          method: "POST",
          path,
          body: login,
          response: importedItemSchema,
        });
        device.imported.set(true);
        update({ items: withLatest(item), imported: true });
        onEach(login, created, item.handle);
      }
    },

    async create(label, category) {
      const body = { label, category };
      try {
        const { item } = await write({ method: "POST", path: ITEMS, body, response: createdItemSchema });
        update({ items: withLatest(item) });
        return item;
      } catch (error) {
        if (mayHaveHappened(error)) update({ isStale: true });
        throw error;
      }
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
        const credential = await device.assert(options, signal).catch((error: unknown) => {
          // The system says no more than that nobody signed, and the vault mostly locks with it.
          const hasLeft = callerSignal.aborted && callerSignal.reason === signal.reason;
          const canSign = signer ? options.allowCredentials.some(({ id }) => id === signer) : hasMadePasskey;
          if (!hasLeft) update({ mayLackPasskey: !canSign });
          throw error;
        });
        signer = credential.id;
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

    async fill(handle, values, label) {
      const { pendingFills, uncertainFills } = requireUnlocked();
      if (pendingFills.includes(handle)) throw new Error("saving");
      if (uncertainFills.includes(handle)) throw new Error("unconfirmed");
      update({ pendingFills: [...pendingFills, handle] });
      try {
        const answer = await write({
          method: "POST",
          path: apiPath`api/v1/wallet/items/${handle}/fill`,
          body: { values, label: label || undefined },
          response: filledSchema,
        });
        const item = answer.item ?? undefined;
        if (item) update({ items: withLatest(item) });
        else readAgain();
        return { item, confirmationText: answer.confirmation_text };
      } catch (error) {
        if (mayHaveHappened(error))
          update({ uncertainFills: [...getSnapshot().uncertainFills, handle], isStale: true });
        throw noted(error, handle);
      } finally {
        update({ pendingFills: getSnapshot().pendingFills.filter((each) => each !== handle) });
      }
    },

    lookupCard: (prefix, callerSignal) =>
      untilLocked(async (signal) => {
        const path = "api/v1/wallet/cards/lookup";
        const answer = await send({
          method: "POST",
          path,
          body: { prefix },
          response: candidatesSchema,
          signal,
        });
        return answer.candidates;
      }, callerSignal),

    async rename(handle, label) {
      requireUnlocked();
      await untilLocked(async (signal) => {
        const path = apiPath`api/v1/wallet/items/${handle}`;
        const answer = await repeatUntilSettled(
          () => send({ method: "PATCH", path, body: { label }, response: renamedSchema, signal }),
          signal,
        ).catch((error: unknown) => {
          throw noted(error, handle);
        });
        writes += 1;
        const renamed = (item: WalletItem) => answer?.item ?? { ...item, label };
        update({ items: getSnapshot().items.map((item) => (item.handle === handle ? renamed(item) : item)) });
        if (!answer?.item) readAgain();
      });
    },

    async remove(handle) {
      requireUnlocked();
      const path = apiPath`api/v1/wallet/items/${handle}`;
      const request = { method: "DELETE", path, ...NO_ANSWER, signal: sessionSignal } as const;
      // A lock doesn't end it: whoever leaves now takes the item for deleted.
      await repeatUntilSettled(() => orGoneAlready(send(request)), sessionSignal);
      writes += 1;
      forms.forget(handle);
      update({ items: getSnapshot().items.filter((item) => item.handle !== handle) });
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

  /** What a lock stops only before it has left: nobody could tell what became of it otherwise. */
  async function write<Output>(request: Omit<ApiRequest<Output>, "signal">): Promise<Output> {
    const { lockRevision } = requireUnlocked();
    const answer = await send({ ...request, signal: sessionSignal }, () => {
      if (requireUnlocked().lockRevision !== lockRevision) throw abortError("Wallet locked");
    });
    writes += 1;
    return answer;
  }

  async function send<Output>(
    request: ApiRequest<Output> & Readonly<{ signal: AbortSignal }>,
    beforeLeaving?: () => void,
  ): Promise<Output> {
    const answer = await withToken(credentials, request.signal, (token) => {
      request.signal.throwIfAborted();
      beforeLeaving?.();
      return api.send({ ...request, token });
    }).catch((error: unknown) => {
      throw withoutAnswer(error);
    });
    request.signal.throwIfAborted();
    return answer;
  }

  function requireUnlocked(): WalletState {
    const snapshot = getSnapshot();
    if (!snapshot.unlocked) throw new Error("locked");
    return snapshot;
  }

  function readAgain(): void {
    update({ isStale: true });
    // Should it fail, the list stays stale until a screen reads it.
    refresh().catch(() => {});
  }

  /** Passes on the failure of a change. The service may have said with it that the item is gone. */
  function noted(error: unknown, handle: string): unknown {
    if (hasStatus(error, 404)) update({ deletedItems: [...getSnapshot().deletedItems, handle] });
    return error;
  }

  /** The items with this one in its newest state, at the end. */
  function withLatest(item: WalletItem): WalletItem[] {
    return [...getSnapshot().items.filter(({ handle }) => handle !== item.handle), item];
  }

  function update(change: Partial<WalletState>): void {
    if (!sessionSignal.aborted) state.set({ ...getSnapshot(), ...change });
  }
}

/** The cause of an unreadable answer quotes it, and it may be a password. */
function withoutAnswer(error: unknown): unknown {
  const isUnreadable = error instanceof ApiTransportError && error.failure === "invalid-response";
  return isUnreadable ? new ApiTransportError(error.failure) : error;
}

/** What fails before it is sent fails with neither of these. */
function mayHaveHappened(error: unknown): boolean {
  if (error instanceof ApiTransportError) return !error.neverLeft;
  return error instanceof ApiStatusError && error.status >= 500;
}
