import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { chromeImportFailureReason } from "@/renderer/vault/import/chrome-import-failure";
import {
  importOf,
  isFileDone,
  isSettled,
  NOTHING_READ,
  saveSelected,
  selectedIn,
  unsavedImport,
} from "@/renderer/vault/import/unsaved-import";
import { describeUnlockFailure } from "@/renderer/vault/kit/describe-unlock-failure";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";

export type PasswordImportResult = Readonly<
  | {
      kind: "imported";
      /** How many the vault didn't have yet. */
      saved: number;
      /** How many it can't keep. */
      skipped: number;
      mayDeleteFile: boolean;
    }
  | { kind: "failed"; problem: string }
  | { kind: "cancelled" }
>;

type Progress = { stage: "unlock" | "chrome" | "save"; saved: number };

const log = createLogger("onboarding");

/** Brings all logins of the file into the vault, or without a file what the last try has left, or else Chrome's. */
export async function importPasswords(
  wallet: Pick<
    WalletStore,
    "forms" | "getSnapshot" | "readPasswords" | "importLogins" | "fill" | "missingLogins" | "whileUnlocked"
  >,
  file: File | undefined,
  signal: AbortSignal,
): Promise<PasswordImportResult> {
  // First, so that nobody unlocks the vault for a file that is of no use.
  const fromFile = file && (await wallet.readPasswords(file, signal).catch(() => undefined));
  if (file && !fromFile) return failed(rendererCopy["onboarding.passwords.invalid"]);
  if (fromFile?.logins.length === 0) return failed(rendererCopy["wallet.import.none"]);

  const unsaved = unsavedImport(wallet);
  const progress: Progress = { stage: "unlock", saved: 0 };
  try {
    return await wallet.whileUnlocked(async (untilLeft) => {
      progress.stage = "chrome";
      if (fromFile || selectedIn(unsaved.getSnapshot()).length === 0) {
        const read = fromFile ?? (await wallet.readPasswords("chrome", untilLeft));
        if (read.logins.length === 0) return failed(rendererCopy["wallet.import.none"]);
        unsaved.set(importOf(read, file ?? "chrome"));
      }
      progress.stage = "save";
      const isDone = await saveSelected(wallet, untilLeft);
      const { counts, error } = unsaved.getSnapshot() ?? NOTHING_READ;
      progress.saved = counts.imported;
      if (!isDone) return error ? failed(describeFailure(progress)) : { kind: "cancelled" };
      const mayDeleteFile = isFileDone(unsaved.getSnapshot());
      if (isSettled(unsaved.getSnapshot())) unsaved.set(undefined);
      return { kind: "imported", saved: counts.imported, skipped: counts.skipped, mayDeleteFile };
    }, signal);
  } catch (error) {
    const isCancelled = signal.aborted || isAbortError(error);
    return isCancelled ? { kind: "cancelled" } : failed(describeFailure(progress, error));
  }
}

const failed = (problem: string) => ({ kind: "failed", problem }) as const;

/** The log gets no error, since it can quote a password. */
function describeFailure({ stage, saved }: Progress, error?: unknown): string {
  const reason = stage === "chrome" ? chromeImportFailureReason(error) : "failed";
  log.error("Onboarding password import did not finish", { metadata: { step: "connectors", stage, reason } });
  if (stage === "chrome") return rendererCopy[`wallet.import.chrome_${reason}`];
  if (saved > 0) return rendererCopy["onboarding.passwords.partly_saved"]({ count: saved });
  return describeUnlockFailure(error, rendererCopy["onboarding.passwords.failed"]);
}
