import { readFileSync, rmSync, writeFileSync } from "node:fs";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";

const markerSchema = z.object({
  /** The version that is being installed. */
  version: z.string(),
  at: z.number(),
  hidden: z.boolean(),
  /** What the main window showed. */
  threadId: z.optional(z.string()),
});

/** What a restart into an update leaves for the next start, which comes back to the same place. */
export type UpdateRestart = z.infer<typeof markerSchema>;

/** An installer that took longer was held up, and the person has long gone on with something else. */
const RESTART_WINDOW_MS = 120_000;

const log = createLogger("updates");

export function leaveUpdateRestart(
  file: string,
  { version, at, hidden, threadId }: Readonly<UpdateRestart>,
): void {
  try {
    writeFileSync(file, JSON.stringify({ version, at, hidden, threadId } satisfies UpdateRestart));
  } catch (error) {
    log.error("Could not keep the window for the restart", { error });
  }
}

/** The restart that led to this start. Whatever an earlier one left is gone afterwards. */
export function takeUpdateRestart(file: string, version: string, now: number): UpdateRestart | undefined {
  let text: string;
  try {
    text = readFileSync(file, "utf8");
  } catch {
    // Most starts follow no update.
    return undefined;
  }
  try {
    rmSync(file, { force: true });
    const marker = markerSchema.parse(JSON.parse(text));
    const age = now - marker.at;
    return marker.version === version && age >= 0 && age <= RESTART_WINDOW_MS ? marker : undefined;
  } catch (error) {
    log.warning("The restart's marker cannot be read", { error });
    return undefined;
  }
}

/** The thread that a page of this address shows. */
export function shownThread(address: string): string | undefined {
  try {
    const segment = /^\/threads\/([^/]+)\/?$/.exec(new URL(address).pathname)?.[1];
    return segment && decodeURIComponent(segment);
  } catch {
    return undefined;
  }
}
