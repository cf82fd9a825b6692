import { setTimeout as wait } from "node:timers/promises";

const PAUSES_MS = [20, 50, 100, 200, 300, 400];
const HELD = ["EPERM", "EACCES", "EBUSY"];

/**
 * For whatever replaces or deletes a file. Windows refuses that while another program has the file open, as scanners
 * and backups do for a moment.
 */
export async function retryWhileHeld(change: () => Promise<void>): Promise<void> {
  for (const pause of process.platform === "win32" ? PAUSES_MS : []) {
    try {
      return await change();
    } catch (error) {
      if (!HELD.includes((error as NodeJS.ErrnoException).code ?? "")) throw error;
    }
    await wait(pause);
  }
  return change();
}
