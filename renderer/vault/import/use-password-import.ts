import { useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import { chromeImportFailureReason } from "./chrome-import-failure";
import type { ImportedLogin, PasswordRead } from "./imported-logins";

export type ImportEntry = Readonly<{ login: ImportedLogin; selected: boolean }>;

export type ImportTally = Readonly<{
  imported: number;
  /** The vault had them already. */
  existing: number;
  /** They can't be kept. */
  skipped: number;
}>;

export type PasswordImportModel = Readonly<{
  /** What was read and isn't saved yet. Missing until something was read. */
  entries: readonly ImportEntry[] | undefined;
  selected: readonly ImportEntry[];
  page: number;
  counts: ImportTally;
  busy: "chrome" | "file" | "save" | undefined;
  error: string | undefined;
  choose(source: "chrome" | File): Promise<void>;
  save(): Promise<void>;
  setPage(page: number): void;
  toggle(entry: ImportEntry): void;
  /** Or none, if all are selected. */
  selectAll(): void;
  /** Forgets what was read. */
  close(): void;
}>;

const NOTHING_YET: ImportTally = { imported: 0, existing: 0, skipped: 0 };

const log = createLogger("wallet");

/** The passwords that a person brings along live only here, until the vault has them. */
export function usePasswordImport(
  wallet: Pick<WalletStore, "readPasswords" | "importLogins">,
): PasswordImportModel {
  const lifetime = useLifetimeController();
  const isRunning = useRef(false);
  const [entries, setEntries] = useState<readonly ImportEntry[]>();
  const [page, setPage] = useState(0);
  const [counts, setCounts] = useState(NOTHING_YET);
  const [busy, setBusy] = useState<PasswordImportModel["busy"]>();
  const [error, setError] = useState<string>();
  const selected = entries?.filter((entry) => entry.selected) ?? [];

  /** One task at a time. What it did for a screen that has closed since, nobody needs to know. */
  async function run(
    kind: NonNullable<PasswordImportModel["busy"]>,
    task: (signal: AbortSignal) => Promise<() => void>,
  ) {
    if (isRunning.current) return;
    const { signal } = lifetime.current;
    isRunning.current = true;
    setBusy(kind);
    setError(undefined);
    const show = await task(signal);
    isRunning.current = false;
    if (signal.aborted) return;
    setBusy(undefined);
    show();
  }

  function showRead({ logins, skipped }: PasswordRead) {
    if (logins.length === 0) return setError(rendererCopy["wallet.import.none"]);
    setEntries(logins.map((login) => ({ login, selected: true })));
    setCounts({ ...NOTHING_YET, skipped });
  }

  return {
    ...{ entries, selected, page, counts, busy, error, setPage },

    choose: (source) =>
      run(source === "chrome" ? "chrome" : "file", async (signal) => {
        setEntries(undefined);
        setPage(0);
        setCounts(NOTHING_YET);
        try {
          const read = await wallet.readPasswords(source, signal);
          return () => showRead(read);
        } catch (failure) {
          if (signal.aborted || isAbortError(failure)) return () => {};
          return () => setError(describeReadFailure(source, failure));
        }
      }),

    async save() {
      if (selected.length === 0) return;
      await run("save", async (signal) => {
        const done = new Set<ImportedLogin>();
        const logins = selected.map(({ login }) => login);
        const countEach = (login: ImportedLogin, created: boolean) => {
          done.add(login);
          const outcome = created ? "imported" : "existing";
          setCounts((tally) => ({ ...tally, [outcome]: tally[outcome] + 1 }));
        };
        const message = await wallet.importLogins(logins, countEach, signal).then(
          () => undefined,
          () => rendererCopy["wallet.import.failed"],
        );
        return () => {
          setError(message);
          setEntries((all) => all?.filter(({ login }) => !done.has(login)));
        };
      });
    },

    toggle: (entry) =>
      setEntries((all) =>
        all?.map((each) => (each.login === entry.login ? { ...each, selected: !each.selected } : each)),
      ),
    selectAll() {
      const selectsAll = selected.length !== entries?.length;
      setEntries((all) => all?.map((each) => ({ ...each, selected: selectsAll })));
    },
    close() {
      setEntries(undefined);
      setError(undefined);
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
