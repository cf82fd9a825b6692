import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import { useStore } from "@/renderer/platform/state/use-store";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import type { ImportedLogin, PasswordRead } from "./imported-logins";

export type ImportEntry = Readonly<{ login: ImportedLogin; selected: boolean }>;

export type ImportTally = Readonly<{
  imported: number;
  /** The vault had them already. */
  existing: number;
  /** They can't be kept. */
  skipped: number;
}>;

export type ImportState = Readonly<{
  /** What was read and isn't saved yet. Missing until something was read. */
  entries?: readonly ImportEntry[];
  isFromFile?: boolean;
  page: number;
  counts: ImportTally;
  busy?: "chrome" | "file" | "save";
  /** The vault locked before all were saved, and gets the rest as soon as it opens again. */
  isCutShort?: boolean;
  error?: string;
}>;

export const NOTHING_READ: ImportState = { page: 0, counts: { imported: 0, existing: 0, skipped: 0 } };

/** The account's one import. A lock closes its screen, and leaves what the person has read and chosen there. */
export function unsavedImport({ forms }: Pick<WalletStore, "forms">): UnsavedForm<ImportState> {
  return forms.of("passwords", "import");
}

/** All of it is to be imported, unless the person chooses. */
export function importOf({ logins, skipped }: PasswordRead, source: "chrome" | File): ImportState {
  return {
    ...NOTHING_READ,
    entries: logins.map((login) => ({ login, selected: true })),
    counts: { ...NOTHING_READ.counts, skipped },
    isFromFile: source !== "chrome",
  };
}

export function selectedIn(state: ImportState | undefined): readonly ImportEntry[] {
  return state?.entries?.filter((entry) => entry.selected) ?? [];
}

/** How many logins the vault still lacks of those that it was getting when it locked. */
export function useMissingLogins(wallet: Pick<WalletStore, "forms">): number {
  const state = useStore(unsavedImport(wallet));
  return state?.isCutShort || state?.busy === "save" ? selectedIn(state).length : 0;
}

/** Brings what is selected into the vault. False when some of it didn't get there, which stays for another time. */
export async function saveSelected(
  wallet: Pick<WalletStore, "forms" | "getSnapshot" | "importLogins">,
  signal: AbortSignal,
): Promise<boolean> {
  const unsaved = unsavedImport(wallet);
  const latest = () => unsaved.getSnapshot() ?? NOTHING_READ;
  const change = (part: Partial<ImportState>) => unsaved.set({ ...latest(), ...part });

  function take(login: ImportedLogin, created: boolean) {
    const { entries, counts } = latest();
    const outcome = created ? "imported" : "existing";
    change({
      entries: entries?.filter((entry) => entry.login !== login),
      counts: { ...counts, [outcome]: counts[outcome] + 1 },
    });
  }

  const { lockRevision } = wallet.getSnapshot();
  const logins = selectedIn(latest()).map(({ login }) => login);
  change({ busy: "save", error: undefined, isCutShort: false });
  try {
    await wallet.importLogins(logins, take, signal);
    change({ busy: undefined });
    return true;
  } catch {
    // Its error may quote a password.
    const isCutShort = wallet.getSnapshot().lockRevision !== lockRevision;
    const error = isCutShort ? undefined : rendererCopy["wallet.import.failed"];
    change({ busy: undefined, isCutShort, error });
    return false;
  }
}
