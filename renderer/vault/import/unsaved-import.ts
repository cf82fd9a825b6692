import { withSignals } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { UnsavedForm } from "@/renderer/platform/state/unsaved-forms";
import type { WalletStore } from "@/renderer/vault/store/wallet-store";
import type { ImportedLogin, LeftOutLogin, PasswordRead } from "./imported-logins";

export type ImportEntry = Readonly<{
  /** Its place in what was read. */
  id: number;
  login: ImportedLogin;
  selected: boolean;
  /** What was read has another password for the same login, which goes first. */
  isSpare: boolean;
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
  /** Ends the save after the login that is on its way. */
  stop?(): void;
  /** The vault locked before all were saved, and gets the rest as soon as it opens again. */
  isCutShort?: boolean;
  error?: string;
}>;

export const NOTHING_READ: ImportState = {
  leftOut: [],
  page: 0,
  counts: { imported: 0, existing: 0, skipped: 0 },
};

/** The account's one import. It goes on without its screen, for as long as the vault is open, and outlasts a lock. */
export function unsavedImport({ forms }: Pick<WalletStore, "forms">): UnsavedForm<ImportState> {
  return forms.of<ImportState>("passwords", "import", { isWork: (state) => selectedIn(state).length > 0 });
}

/** All of it is to be imported, unless the person chooses. Of several passwords for one login that is the first. */
export function importOf({ logins, leftOut, skipped }: PasswordRead, source: "chrome" | File): ImportState {
  const known = new Set<string>();
  const entries = logins.map((login, id) => {
    const isSpare = known.has(nameOf(login));
    known.add(nameOf(login));
    return { id, login, isSpare, selected: !isSpare };
  });
  const counts = { ...NOTHING_READ.counts, skipped };
  return { ...NOTHING_READ, entries, leftOut, counts, isFromFile: source !== "chrome" };
}

export function selectedIn(state: ImportState | undefined): readonly ImportEntry[] {
  return state?.entries?.filter((entry) => entry.selected) ?? [];
}

/** With the entry ticked or not. A login gets one password, so the others for it aren't. */
export function toggled(
  entries: readonly ImportEntry[],
  { id, login, selected }: ImportEntry,
): ImportEntry[] {
  return entries.map((each) => {
    if (each.id === id) return { ...each, selected: !selected };
    return nameOf(each.login) === nameOf(login) ? { ...each, selected: false } : each;
  });
}

/** With a password for each login, or with nothing if all have one. */
export function allToggled(entries: readonly ImportEntry[]): ImportEntry[] {
  const open = new Set(openIn(entries));
  return entries.map((each) => ({ ...each, selected: open.size > 0 && (each.selected || open.has(each)) }));
}

export function areAllSelected(entries: readonly ImportEntry[]): boolean {
  return openIn(entries).length === 0;
}

/** What can be ticked in one go, and has no password chosen yet. */
function openIn(entries: readonly ImportEntry[]): readonly ImportEntry[] {
  const chosen = new Set(entries.flatMap(({ selected, login }) => (selected ? nameOf(login) : [])));
  return offeredIn(entries).filter(({ login }) => !chosen.has(nameOf(login)));
}

/** What can be ticked in one go. While the vault lacks some of it, nothing there is replaced along with that. */
export function offeredIn(entries: readonly ImportEntry[]): readonly ImportEntry[] {
  const firsts = entries.filter(({ isSpare }) => !isSpare);
  const fresh = firsts.filter(({ knownAs }) => !knownAs);
  return fresh.length > 0 ? fresh : firsts;
}

/** Tells a login's passwords apart by how they end. Nothing where there is only one that the vault could get. */
export function passwordEnds(entries: readonly ImportEntry[]): (entry: ImportEntry) => string {
  const contested = new Set(entries.flatMap(({ isSpare, login }) => (isSpare ? nameOf(login) : [])));
  return ({ login, knownAs }) =>
    knownAs || contested.has(nameOf(login)) ? `••••${[...login.password].slice(-2).join("")}` : "";
}

/** By which the service tells logins apart. */
function nameOf({ site, username }: ImportedLogin): string {
  return `${site} ${username}`;
}

/** Whether nothing is left to ask the person about, or to tell them. */
export function isSettled(state: ImportState | undefined): boolean {
  return !state?.entries?.length && !state?.leftOut.length;
}

/** Whether the vault has all that the person's file held, so that it can go. */
export function isFileDone(state: ImportState | undefined): boolean {
  return state?.isFromFile === true && isSettled(state);
}

type Vault = Pick<WalletStore, "forms" | "getSnapshot" | "importLogins" | "fill" | "missingLogins">;

/**
 * Brings what is selected into the vault. What the vault has already stays, for the person to decide whose password is
 * the right one. False when some of it didn't get there, which stays for another time.
 */
export async function saveSelected(wallet: Vault, signal: AbortSignal): Promise<boolean> {
  const unsaved = unsavedImport(wallet);
  const latest = () => unsaved.getSnapshot() ?? NOTHING_READ;
  function change(part: Partial<ImportState>) {
    unsaved.set({ ...latest(), ...part });
    const { imported, existing } = latest().counts;
    // Until one has arrived, whoever gives it up lacks nothing of it.
    if (imported + existing > 0) wallet.missingLogins.set(selectedIn(latest()).length);
  }

  /** A login counts once, whichever of its passwords the vault has in the end. */
  function settle(done: ImportEntry, knownAs: string, isSaved: boolean) {
    const { entries = [], counts } = latest();
    const name = nameOf(done.login);
    const isSame = ({ login }: ImportEntry) => nameOf(login) === name;
    const isFirst = entries.some((each) => isSame(each) && !each.isSpare);
    const left = entries.flatMap((each) => {
      if (!isSame(each)) return each;
      if (each.id === done.id && isSaved) return [];
      return { ...each, knownAs, isSpare: each.isSpare || isSaved, selected: false };
    });
    const imported = counts.imported + Number(isSaved && isFirst);
    const existing = left.filter((each) => each.knownAs && !each.isSpare).length;
    change({ entries: left, counts: { ...counts, imported, existing } });
  }

  const { lockRevision } = wallet.getSnapshot();
  const chosen = selectedIn(latest());
  const stopping = new AbortController();
  function stop() {
    stopping.abort();
    change({ stop: undefined });
  }
  change({ busy: "save", stop, error: undefined, isCutShort: false });
  try {
    await withSignals([signal, stopping.signal], async (untilStopped) => {
      const entryOf = new Map(chosen.map((entry) => [entry.login, entry]));
      await wallet.importLogins(
        [...entryOf.keys()],
        async (login, created, handle) => {
          const entry = entryOf.get(login);
          if (!entry) return;
          // The person wants this password there, or the assistant has made the item and waits for one.
          const fills = !created && (entry.knownAs !== undefined || lacksPassword(wallet, handle));
          if (fills) await wallet.fill(handle, { password: login.password });
          settle(entry, handle, created || fills);
        },
        untilStopped,
      );
    });
    change({ busy: undefined, stop: undefined });
    return true;
  } catch {
    // Its error may quote a password. With the account's session, what was read has gone, too.
    if (!unsaved.getSnapshot()) return false;
    const now = wallet.getSnapshot();
    const isStopped = signal.aborted || stopping.signal.aborted;
    const isCutShort = !isStopped && now.lockRevision !== lockRevision;
    const isLost = ({ knownAs = "" }: ImportEntry) => now.uncertainFills.includes(knownAs);
    const failure = rendererCopy[chosen.some(isLost) ? "chat.message.unconfirmed" : "wallet.import.failed"];
    // What nobody can confirm would hold back the others at each further try.
    const entries = latest().entries?.map((entry) => (isLost(entry) ? { ...entry, selected: false } : entry));
    change({ entries, busy: undefined, stop: undefined, isCutShort, error: isStopped ? undefined : failure });
    return false;
  }
}

function lacksPassword({ getSnapshot }: Vault, handle: string): boolean {
  const item = getSnapshot().items.find((each) => each.handle === handle);
  return item?.fields.some(({ name, status }) => name === "password" && status === "unset") ?? false;
}
