import { type ApiRequest, apiPath, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { hasStatus, orGoneAlready } from "@/renderer/platform/api/api-errors";
import { readUntilAnswered } from "@/renderer/platform/api/retries";
import { reachByTrying } from "@/renderer/platform/api/service-reach";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { abortError } from "@/renderer/platform/async/abort";
import type { Effect } from "@/renderer/platform/async/abortable-scope";
import { createSharedRun } from "@/renderer/platform/async/shared-run";
import type { WalletDevice } from "@/renderer/platform/host/wallet-device";
import type { UnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import type { WalletItem } from "@/renderer/vault/items/wallet-item";
import { mayHaveHappened, type SendWallet } from "./wallet-requests";
import type { WalletState, WalletStore } from "./wallet-store";
import {
  candidatesSchema,
  createdItemSchema,
  filledSchema,
  importedItemSchema,
  itemsSchema,
  renamedSchema,
} from "./wallet-wire";

type WalletItems = Pick<
  WalletStore,
  "refresh" | "importLogins" | "create" | "fill" | "lookupCard" | "rename" | "remove"
>;

type Needs = Readonly<{
  getSnapshot(): WalletState;
  update(change: Partial<WalletState>): void;
  /** Fails while the vault is locked. */
  requireUnlocked(): WalletState;
  /** Work that a lock cuts short. */
  untilLocked<Result>(work: Effect<Result>, signal?: AbortSignal): Promise<Result>;
  send: SendWallet;
  sessionSignal: AbortSignal;
  forms: UnsavedForms;
  imported: WalletDevice["imported"];
}>;

const ITEMS = "api/v1/wallet/items";

/** What is in an open vault, and every change to it. */
export function createWalletItems(needs: Needs): WalletItems {
  const { getSnapshot, update, requireUnlocked, untilLocked, send, sessionSignal, forms, imported } = needs;
  /** Counts the changes after which a list that is being read has to be read again. The others are in `arrived`. */
  let writes = 0;
  /** What has changed while the list is read, as the service has it now. It may come too fast to read the list again. */
  const arrived = new Map<string, WalletItem>();

  const readItems = createSharedRun(async (signal) => {
    let writesBefore: number;
    let items: readonly WalletItem[];
    do {
      writesBefore = writes;
      arrived.clear();
      ({ items } = await send({ method: "GET", path: ITEMS, response: itemsSchema, signal }));
    } while (writes !== writesBefore);
    items = [...items.filter(({ handle }) => !arrived.has(handle)), ...arrived.values()];
    const handles = new Set(items.map(({ handle }) => handle));
    // What is typed about them can still be copied.
    const deleted = getSnapshot().items.filter(({ handle }) => !handles.has(handle) && forms.holds(handle));
    update({
      items: [...items.filter(({ kind }) => kind !== "provider_connection"), ...deleted],
      deletedItems: deleted.map(({ handle }) => handle),
      isStale: false,
      uncertainFills: [],
    });
  });

  const refresh = (signal?: AbortSignal) => untilLocked(readItems, signal);

  return {
    refresh,

    async importLogins(logins, onEach, signal) {
      await refresh(signal);
      const before = new Set(getSnapshot().items.map(({ handle }) => handle));
      for (const login of logins) {
        signal.throwIfAborted();
        const path = "api/v1/wallet/import/login";
        const { item, created } = await write({
          method: "POST",
          path,
          body: login,
          response: importedItemSchema,
        });
        imported.set(true);
        update({ items: withLatest(item), imported: true });
        // Where an answer was lost, the second one says that the login was there already.
        await onEach(login, created || !before.has(item.handle), item.handle);
        before.add(item.handle);
      }
    },

    async create(label, category) {
      const body = { label, category };
      try {
        const request = { method: "POST", path: ITEMS, body, response: createdItemSchema } as const;
        // Each one would make another item.
        const { item } = await write(request, (change) => change());
        update({ items: withLatest(item) });
        return item;
      } catch (error) {
        if (mayHaveHappened(error)) update({ isStale: true });
        throw error;
      }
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
        if (mayHaveHappened(error)) {
          update({ uncertainFills: [...getSnapshot().uncertainFills, handle] });
          readAgain();
        }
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
      const path = apiPath`api/v1/wallet/items/${handle}`;
      const request = { method: "PATCH", path, body: { label }, response: renamedSchema } as const;
      const answer = await write(request).catch((error: unknown) => {
        throw noted(error, handle);
      });
      writes += 1;
      const renamed = (item: WalletItem) => answer?.item ?? { ...item, label };
      update({ items: getSnapshot().items.map((item) => (item.handle === handle ? renamed(item) : item)) });
      if (!answer?.item) readAgain();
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

  /**
   * What a lock stops only before it has left: nobody could tell what became of it otherwise. Unless told so, it may be
   * sent again.
   */
  async function write<Output>(
    request: Omit<ApiRequest<Output>, "signal">,
    settle: typeof repeatUntilSettled = repeatUntilSettled,
  ): Promise<Output> {
    const { lockRevision } = requireUnlocked();
    let hasLeft = false;
    const leave = () => {
      if (!hasLeft && requireUnlocked().lockRevision !== lockRevision) throw abortError("Wallet locked");
      hasLeft = true;
    };
    return settle(() => send({ ...request, signal: sessionSignal }, leave), sessionSignal);
  }

  function readAgain(): void {
    writes += 1;
    update({ isStale: true });
    // A lock doesn't end it: a card waits for it, and only the vault's own screens read it anyway.
    const signal = sessionSignal;
    readUntilAnswered(() => readItems(signal), { reach: reachByTrying, signal }).catch(() => {});
  }

  /** Passes on the failure of a change. The service may have said with it that the item is gone. */
  function noted(error: unknown, handle: string): unknown {
    if (hasStatus(error, 404)) update({ deletedItems: [...getSnapshot().deletedItems, handle] });
    return error;
  }

  /** The items with this one in its newest state, at the end. */
  function withLatest(item: WalletItem): WalletItem[] {
    arrived.set(item.handle, item);
    return [...getSnapshot().items.filter(({ handle }) => handle !== item.handle), item];
  }
}
