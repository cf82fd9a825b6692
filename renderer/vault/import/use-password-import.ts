import { createLogger } from "@/packages/log/logger";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { chromeImportFailureReason } from "./chrome-import-failure";
import {
  allToggled,
  type ImportEntry,
  type ImportState,
  importOf,
  NOTHING_READ,
  selectedIn,
  toggled,
  unsavedImport,
} from "./unsaved-import";

export type PasswordImportModel = ImportState &
  Readonly<{
    selected: readonly ImportEntry[];
    choose(source: "chrome" | File): Promise<void>;
    save(): Promise<void>;
    setPage(page: number): void;
    toggle(entry: ImportEntry): void;
    /** One password for each login, or none, if all have one. */
    selectAll(): void;
    /** Forgets what was read, unless it is being saved. */
    close(): void;
    /** Gives up what isn't imported by now. */
    finish(): void;
  }>;

const log = createLogger("wallet");

/** What the person sees and does of their import. One task runs at a time. */
export function usePasswordImport(wallet: WalletStore, save: () => Promise<void>): PasswordImportModel {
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
      // A refusal outlasts the lock that comes with it, and closes this screen.
      if (isAbortError(failure)) return NOTHING_READ;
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
    save,
    setPage: (page) => change({ page }),
    toggle: (entry) => change({ entries: toggled(latest().entries ?? [], entry) }),
    selectAll: () => change({ entries: allToggled(latest().entries ?? []) }),
    close() {
      const { busy, counts } = latest();
      if (busy === "save") return;
      // Whoever only looked into another file still lacks the logins of the last one.
      if (counts.imported + counts.existing > 0) wallet.missingLogins.set(0);
      unsaved.set(undefined);
    },
    finish() {
      wallet.missingLogins.set(0);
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
