import { mkdtemp, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { setTimeout as wait } from "node:timers/promises";
import type { System } from "@/tests/harness/system";
import type { Figure } from "./figure";
import { withRunningHost } from "./with-running-host";
import { withSignedInClient } from "./with-signed-in-client";
import { writeEmptyWindow } from "./write-empty-window";

const MINUTE_MS = 60_000;
/** What a start leaves for later has run by then, and so has what follows a window that was just hidden. */
const SETTLED_MS = 20_000;

/**
 * The processor time of all the client's processes in a minute in which nobody touches the signed-in window, and in
 * one in which it is hidden. Beside it, in the same minutes, that of a window with nothing but a focused field, whose
 * caret blinks as that of the message field does.
 */
export async function measure(folder: string): Promise<Figure[]> {
  const host = await writeEmptyWindow(folder, "<input autofocus>");
  const userData = await mkdtemp(join(tmpdir(), "vesk-bench-"));
  const nothing = () => {};
  try {
    return await withSignedInClient(folder, nothing, (page, service, _seeded, client) =>
      withRunningHost({ host, userData, service: service.address }, async (emptyPage, _startedAt, empty) => {
        // A driver holds its pages in front, also those of a hidden window.
        for (const driven of [page, emptyPage]) await driven.context().browser()?.close();
        const restBoth = async (name: string): Promise<Figure> => {
          await wait(SETTLED_MS);
          const [value, baseline] = await Promise.all([rest(client), rest(empty)]);
          return { name, unit: "s", value, baseline };
        };
        const shown = await restBoth("idle");
        await Promise.all([client.hideApplication(), empty.hideApplication()]);
        return [shown, await restBoth("idle-hidden")];
      }),
    );
  } finally {
    await rm(userData, { recursive: true, maxRetries: 10, retryDelay: 50 });
  }
}

async function rest(system: System): Promise<number> {
  const before = await system.processorSeconds();
  await wait(MINUTE_MS);
  return (await system.processorSeconds()) - before;
}
