import { createLogger } from "@/packages/log/logger";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";
import type { Quit } from "@/src/main/lifecycle/quit";

type Needs = Readonly<{
  file: string;
  quit: Pick<Quit, "onSaving">;
  /** Where the windows are. Without an answer the file stays as it is. */
  read(): unknown;
}>;

const log = createLogger("window");

const REST_MS = 400;

/** Keeps for the next run where windows are, once they rest, and what they were like before a quit closed them. */
export function createPlaceSaver({ file, quit, read }: Needs) {
  let resting: NodeJS.Timeout | undefined;
  let lastWrite = Promise.resolve();
  let isQuitting = false;

  function save(): void {
    clearTimeout(resting);
    const places = isQuitting ? undefined : read();
    if (!places) return;
    lastWrite = writeFileAtomically(file, JSON.stringify(places)).catch((error: unknown) =>
      log.error("The place of a window was not saved", { error }),
    );
  }

  quit.onSaving(() => {
    save();
    isQuitting = true;
    return lastWrite;
  });

  return {
    save,
    saveSoon(): void {
      clearTimeout(resting);
      resting = setTimeout(save, REST_MS);
    },
  };
}
