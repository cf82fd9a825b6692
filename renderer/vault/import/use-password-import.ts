import { createLogger } from "@/packages/log/logger";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { chromeImportFailureReason } from "./chrome-import-failure";
import {
  type ImportEntry,
  type ImportState,
  importOf,
  NOTHING_READ,
  saveSelected,
  selectedIn,
  unsavedImport,
} from "./unsaved-import";

export type PasswordImportModel = ImportState &
  Readonly<{
    selected: readonly ImportEntry[];
    choose(source: "chrome" | File): Promise<void>;
    save(): Promise<void>;
    setPage(page: number): void;
    toggle(entry: ImportEntry): void;
    /** Or none, if all are selected. */
    selectAll(): void;
    /** Forgets what was read. */
    close(): void;
    /** Gives up what isn't imported by now. */
    finish(): void;
  }>;

const log = createLogger("wallet");

/** What the person sees and does of their import. One task runs at a time. */
export function usePasswordImport(
  wallet: Pick<WalletStore, "forms" | "getSnapshot" | "readPasswords" | "importLogins" | "fill">,
): PasswordImportModel {
  const lifetime = useLifetimeController();
  const unsaved = unsavedImport(wallet);
  const state = useStore(unsaved) ?? NOTHING_READ;
  const latest = () => unsaved.getSnapshot() ?? NOTHING_READ;
  const change = (part: Partial<ImportState>) => unsaved.set({ ...latest(), ...part });

  async function read(source: "chrome" | File, signal: AbortSignal): Promise<ImportState> {
    try {
      const found = await wallet.readPasswords(source, signal);
      // Whoever has left wants none of it.
      if (signal.aborted) return NOTHING_READ;
      if (found.logins.length > 0) return importOf(found, source);
      return { ...NOTHING_READ, leftOut: found.leftOut, error: rendererCopy["wallet.import.none"] };
    } catch (failure) {
      if (signal.aborted || isAbortError(failure)) return NOTHING_READ;
      return { ...NOTHING_READ, error: describeReadFailure(source, failure) };
    }
  }

  const selected = selectedIn(state);
  return {
    ...state,
    selected,
    async choose(source) {
      if (latest().busy) return;
      unsaved.set({ ...NOTHING_READ, busy: source === "chrome" ? "chrome" : "file" });
      unsaved.set(await read(source, lifetime.current.signal));
    },
    async save() {
      if (!latest().busy && selected.length > 0) await saveSelected(wallet, lifetime.current.signal);
    },
    setPage: (page) => change({ page }),
    toggle: ({ login }) =>
      change({
        entries: latest().entries?.map((each) =>
          each.login === login ? { ...each, selected: !each.selected } : each,
        ),
      }),
    selectAll() {
      const { entries } = latest();
      const selectsAll = selected.length !== entries?.length;
      change({ entries: entries?.map((each) => ({ ...each, selected: selectsAll })) });
    },
    close: () => unsaved.set(undefined),
    finish() {
      const { entries, isFromFile } = latest();
      // The file alone has what the person left there.
      const isNeeded = entries?.some(({ knownAs }) => !knownAs);
      change({ entries: [], isFromFile: isFromFile && !isNeeded });
    },
  };
}

/** The log gets no more than the reason: an error can quote the text that it couldn't read. */
function describeReadFailure(source: "chrome" | File, failure: unknown): string {
  const reason = chromeImportFailureReason(failure);
  const isChrome = source === "chrome";
  log.error("Password import could not be read", {
    metadata: { source: isChrome ? "chrome" : "file", stage: "read", reason },
  });
  return isChrome ? rendererCopy[`wallet.import.chrome_${reason}`] : rendererCopy["wallet.import.invalid"];
}
