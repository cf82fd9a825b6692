import { createLogger } from "@/packages/log/logger";
import { isAbortError, untilAborted } from "@/renderer/platform/async/abort";
import type { ContactsSource } from "@/renderer/platform/host/source-adapters";
import type { ContactPhoto } from "./device-sources";

type Needs = Readonly<{
  source: Pick<ContactsSource, "readPhotos">;
  signal: AbortSignal;
  onChange(): void;
}>;

const log = createLogger("device");

const NONE: readonly ContactPhoto[] = [];

/** The address book's pictures, for the rows of people on this computer. */
export function createContactPhotos({ source, signal, onChange }: Needs) {
  let photos = NONE;
  /** The read that is under way or was the last to succeed. */
  let reading: AbortController | undefined;

  return {
    get: () => photos,
    /** Reads them once while they are wanted, or anew when the book has changed. */
    update({ isWanted, hasChanged }: Readonly<{ isWanted: boolean; hasChanged: boolean }>): void {
      if (isWanted && reading && !hasChanged) return;
      reading?.abort();
      reading = undefined;
      if (isWanted && !signal.aborted) void read();
      else if (photos !== NONE) show(NONE);
    },
  };

  async function read(): Promise<void> {
    const own = new AbortController();
    reading = own;
    try {
      const { photos: found } = await untilAborted(source.readPhotos(), own.signal);
      if (!signal.aborted) show(found);
    } catch (error) {
      if (reading === own) reading = undefined;
      if (own.signal.aborted || signal.aborted || isAbortError(error)) return;
      log.warning("Could not read this Mac's contact photos", { error });
    }
  }

  function show(found: readonly ContactPhoto[]): void {
    photos = found;
    onChange();
  }
}
