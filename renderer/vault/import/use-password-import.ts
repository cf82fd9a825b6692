import { createLogger } from "@/packages/log/logger";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { chromeImportFailureReason } from "./chrome-import-failure";
import type { ImportedLogin } from "./imported-logins";

export type ImportEntry = Readonly<{ login: ImportedLogin; selected: boolean }>;

export type ImportTally = Readonly<{
  imported: number;
  /** The vault had them already. */
  existing: number;
  /** They can't be kept. */
  skipped: number;
}>;

type ImportState = Readonly<{
  /** What was read and isn't saved yet. Missing until something was read. */
  entries?: readonly ImportEntry[];
  isFromFile?: boolean;
  page: number;
  counts: ImportTally;
  busy?: "chrome" | "file" | "save";
  /** A lock has ended the save. */
  isCutShort?: boolean;
  error?: string;
}>;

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
  }>;

const NOTHING_YET: ImportState = { page: 0, counts: { imported: 0, existing: 0, skipped: 0 } };

const log = createLogger("wallet");

/** The one import of the account. A lock closes its screen, and not what the person has read and chosen there. */
const importIn = ({ forms }: Pick<WalletStore, "forms">) => forms.of<ImportState>("passwords", "import");

/** How many logins the vault still lacks of those that it was getting when it locked. */
export function useMissingLogins(wallet: Pick<WalletStore, "forms">): number {
  const state = useStore(importIn(wallet));
  return state?.isCutShort || state?.busy === "save" ? selectedIn(state).length : 0;
}

export function usePasswordImport(
  wallet: Pick<WalletStore, "forms" | "getSnapshot" | "readPasswords" | "importLogins">,
): PasswordImportModel {
  const lifetime = useLifetimeController();
  const unsaved = importIn(wallet);
  const state = useStore(unsaved) ?? NOTHING_YET;
  const latest = () => unsaved.getSnapshot() ?? NOTHING_YET;
  const change = (part: Partial<ImportState>) => unsaved.set({ ...latest(), ...part });

  /** One task at a time. */
  async function run(
    busy: NonNullable<ImportState["busy"]>,
    task: (signal: AbortSignal) => Promise<Partial<ImportState>>,
  ) {
    if (latest().busy) return;
    change({ busy, error: undefined, isCutShort: false });
    const outcome = await task(lifetime.current.signal);
    change({ ...outcome, busy: undefined });
  }

  async function read(source: "chrome" | File, signal: AbortSignal): Promise<Partial<ImportState>> {
    try {
      const { logins, skipped } = await wallet.readPasswords(source, signal);
      // Whoever has left wants none of it.
      if (signal.aborted) return {};
      if (logins.length === 0) return { error: rendererCopy["wallet.import.none"] };
      return {
        entries: logins.map((login) => ({ login, selected: true })),
        counts: { ...NOTHING_YET.counts, skipped },
        isFromFile: source !== "chrome",
      };
    } catch (failure) {
      return signal.aborted || isAbortError(failure) ? {} : { error: describeReadFailure(source, failure) };
    }
  }

  function take(login: ImportedLogin, created: boolean) {
    const { entries, counts } = latest();
    const outcome = created ? "imported" : "existing";
    change({
      entries: entries?.filter((entry) => entry.login !== login),
      counts: { ...counts, [outcome]: counts[outcome] + 1 },
    });
  }

  const selected = selectedIn(state);
  return {
    ...state,
    selected,
    choose: (source) =>
      run(source === "chrome" ? "chrome" : "file", (signal) => {
        unsaved.set({ ...NOTHING_YET, busy: latest().busy });
        return read(source, signal);
      }),
    async save() {
      if (selected.length === 0) return;
      await run("save", async (signal) => {
        const { lockRevision } = wallet.getSnapshot();
        const logins = selected.map(({ login }) => login);
        const isDone = await wallet.importLogins(logins, take, signal).then(
          () => true,
          () => false,
        );
        if (isDone) return {};
        const isCutShort = wallet.getSnapshot().lockRevision !== lockRevision;
        return isCutShort ? { isCutShort } : { error: rendererCopy["wallet.import.failed"] };
      });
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
  };
}

function selectedIn({ entries = [] }: ImportState): readonly ImportEntry[] {
  return entries.filter((entry) => entry.selected);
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
