import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import { useStore } from "@/renderer/platform/state/use-store";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import type { ImportedLogin, LeftOutLogin, PasswordRead } from "./imported-logins";

export type ImportEntry = Readonly<{
  /** Its place in what was read. */
  id: number;
  login: ImportedLogin;
  selected: boolean;
  /** The item that the vault has for it already. It gets this password only if the person says so. */
  knownAs?: string;
}>;

export type ImportTally = Readonly<{
  imported: number;
  /** The vault had them already, and keeps its passwords. */
  existing: number;
  /** They can't be kept. */
  skipped: number;
}>;

export type ImportState = Readonly<{
  /** What was read and isn't saved yet. Missing until something was read. */
  entries?: readonly ImportEntry[];
  /** What the vault can't keep. */
  leftOut: readonly LeftOutLogin[];
  isFromFile?: boolean;
  page: number;
  counts: ImportTally;
  busy?: "chrome" | "file" | "save";
  /** The vault locked before all were saved, and gets the rest as soon as it opens again. */
  isCutShort?: boolean;
  error?: string;
}>;

export const NOTHING_READ: ImportState = {
  leftOut: [],
  page: 0,
  counts: { imported: 0, existing: 0, skipped: 0 },
};

/** The account's one import. A lock closes its screen, and leaves what the person has read and chosen there. */
export function unsavedImport({ forms }: Pick<WalletStore, "forms">): UnsavedForm<ImportState> {
  return forms.of("passwords", "import");
}

/** All of it is to be imported, unless the person chooses. */
export function importOf({ logins, leftOut, skipped }: PasswordRead, source: "chrome" | File): ImportState {
  return {
    ...NOTHING_READ,
    entries: logins.map((login, id) => ({ id, login, selected: true })),
    leftOut,
    counts: { ...NOTHING_READ.counts, skipped },
    isFromFile: source !== "chrome",
  };
}

export function selectedIn(state: ImportState | undefined): readonly ImportEntry[] {
  return state?.entries?.filter((entry) => entry.selected) ?? [];
}

/** Whether nothing is left to ask the person about, or to tell them. */
export function isSettled(state: ImportState | undefined): boolean {
  return !state?.entries?.length && !state?.leftOut.length;
}

/** How many logins the vault still lacks of those that it was getting when it locked. */
export function useMissingLogins(wallet: Pick<WalletStore, "forms">): number {
  const state = useStore(unsavedImport(wallet));
  return state?.isCutShort || state?.busy === "save" ? selectedIn(state).length : 0;
}

type Vault = Pick<WalletStore, "forms" | "getSnapshot" | "importLogins" | "fill">;

/**
 * Brings what is selected into the vault. What the vault has already stays, for the person to decide whose password is
 * the right one. False when some of it didn't get there, which stays for another time.
 */
export async function saveSelected(wallet: Vault, signal: AbortSignal): Promise<boolean> {
  const unsaved = unsavedImport(wallet);
  const latest = () => unsaved.getSnapshot() ?? NOTHING_READ;
  const change = (part: Partial<ImportState>) => unsaved.set({ ...latest(), ...part });

  function settle({ id }: ImportEntry, outcome: Partial<ImportTally>, left?: Partial<ImportEntry>) {
    const { entries = [], counts } = latest();
    change({
      entries: entries.flatMap((entry) => (entry.id !== id ? entry : left ? { ...entry, ...left } : [])),
      counts: {
        ...counts,
        imported: counts.imported + (outcome.imported ?? 0),
        existing: counts.existing + (outcome.existing ?? 0),
      },
    });
  }

  const { lockRevision } = wallet.getSnapshot();
  const chosen = selectedIn(latest());
  change({ busy: "save", error: undefined, isCutShort: false });
  try {
    const fresh = chosen.filter(({ knownAs }) => !knownAs);
    const entryOf = new Map(fresh.map((entry) => [entry.login, entry]));
    await wallet.importLogins(
      [...entryOf.keys()],
      (login, created, knownAs) => {
        const entry = entryOf.get(login);
        if (entry && created) settle(entry, { imported: 1 });
        else if (entry) settle(entry, { existing: 1 }, { knownAs, selected: false });
      },
      signal,
    );
    for (const entry of chosen) {
      if (!entry.knownAs) continue;
      signal.throwIfAborted();
      await wallet.fill(entry.knownAs, { password: entry.login.password });
      settle(entry, { imported: 1, existing: -1 });
    }
    change({ busy: undefined });
    return true;
  } catch {
    // Its error may quote a password.
    const now = wallet.getSnapshot();
    const isCutShort = now.lockRevision !== lockRevision;
    const isLost = ({ knownAs = "" }: ImportEntry) => now.uncertainFills.includes(knownAs);
    const failure = rendererCopy[chosen.some(isLost) ? "chat.message.unconfirmed" : "wallet.import.failed"];
    // What nobody can confirm would hold back the others at each further try.
    const entries = latest().entries?.map((entry) => (isLost(entry) ? { ...entry, selected: false } : entry));
    change({ entries, busy: undefined, isCutShort, error: isCutShort ? undefined : failure });
    return false;
  }
}
