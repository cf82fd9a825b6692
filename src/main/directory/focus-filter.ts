import { join } from "node:path";
import * as z from "zod/mini";
import { type NativeFocusFilter, nativeFocusFilterSchema } from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import { readPlainFile } from "@/src/main/files/plain-files";
import type { NativeBinding } from "@/src/main/native/native-module";
import { createTaskQueue } from "@/src/main/tasks/task-queue";

export type FocusFilter = Readonly<{
  /** Waits for the first read. */
  get(): Promise<NativeFocusFilter>;
  dispose(): void;
}>;

type Module = Pick<NativeBinding, "appGroup" | "observe">;

/** The client's extension writes it when a Focus starts or ends. */
const focusFileSchema = z.strictObject({
  version: z.literal(1),
  threadIds: z.nullable(z.array(z.string())),
});
/** Several times what the most chats take. */
const MAXIMUM_BYTES = 512 * 1024;

const log = createLogger("focus");

/** Follows which chats the system's current Focus lets through. */
export function createFocusFilter(
  { appGroup, observe }: Module,
  onChange: (filter: NativeFocusFilter) => void,
): FocusFilter {
  const file = join(appGroup.path, "focus.json");
  const inTurn = createTaskQueue();
  let current: NativeFocusFilter = null;

  const refresh = () =>
    inTurn(async () => {
      const filter = await readFilter(file);
      if (JSON.stringify(filter) === JSON.stringify(current)) return;
      current = filter;
      onChange(filter);
    });

  const stop = observe(`${appGroup.id}.focus`, () => void refresh());
  const firstRead = refresh();
  return {
    async get() {
      await firstRead;
      return current;
    },
    dispose: stop,
  };
}

async function readFilter(file: string): Promise<NativeFocusFilter> {
  // Without a file that can be read, no Focus filters the client.
  const content = await readPlainFile(file, MAXIMUM_BYTES).catch(() => undefined);
  if (!content) return null;
  try {
    const { data, error } = focusFileSchema.safeParse(JSON.parse(content.toString()));
    if (error) log.error("Ignoring an unreadable Focus filter", { error });
    return data?.threadIds ? nativeFocusFilterSchema.parse({ threadIds: data.threadIds }) : null;
  } catch (error) {
    log.error("Could not read the Focus filter", { error });
    return null;
  }
}
