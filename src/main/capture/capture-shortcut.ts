import type { GlobalShortcut } from "electron";
import * as z from "zod/mini";
import {
  type CaptureShortcutOutcome,
  captureShortcutSchema,
  defaultCaptureShortcut,
} from "@/packages/desktop-contract/capture";
import { readJsonFile } from "@/src/main/files/read-json-file";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";
import { createMoment, type Listen } from "@/src/main/lifecycle/moment";
import type { Quit } from "@/src/main/lifecycle/quit";
import { acceleratorFor } from "@/src/main/menu/accelerator-for";
import { createTaskQueue } from "@/src/main/tasks/task-queue";

/** The chord that opens quick capture from any application. Null once the person removed it. */
export type CaptureShortcut = Readonly<{
  get(): string | null;
  /** Its keys as menus show them, whether or not the system gave them to this client. */
  accelerator(): string | undefined;
  /** Asks the system for the saved chord. False when another application holds it. */
  register(): boolean;
  set(chord: string | null): Promise<CaptureShortcutOutcome>;
  onChanged: Listen;
}>;

type Needs = Readonly<{
  file: string;
  platform: NodeJS.Platform;
  registry: Pick<GlobalShortcut, "register" | "unregister" | "unregisterAll">;
  quit: Pick<Quit, "onEnd">;
  onPress(chord: string | null): void;
}>;

const savedShortcutSchema = z.strictObject({ chord: captureShortcutSchema });

export function createCaptureShortcut({ file, platform, registry, quit, onPress }: Needs): CaptureShortcut {
  const changed = createMoment();
  quit.onEnd(() => registry.unregisterAll());
  const saved = readJsonFile(file, savedShortcutSchema);
  let chord = saved ? saved.chord : defaultCaptureShortcut;
  /** What the system has given to this run. */
  let held: string | undefined;
  const inTurn = createTaskQueue();

  const press = () => onPress(chord);
  const namesOf = (wanted: string | null) => (wanted === null ? undefined : acceleratorFor(wanted, platform));

  /** The new keys are held before they are saved, and the old ones until then, so that a failure changes nothing. */
  async function change(next: string | null): Promise<CaptureShortcutOutcome> {
    const wanted = namesOf(next);
    if (next === chord && wanted === held) return "saved";
    const added = wanted === held ? undefined : wanted;
    if (added !== undefined && !registry.register(added, press)) return "taken";
    try {
      await writeFileAtomically(file, JSON.stringify({ chord: next }));
    } catch (error) {
      if (added !== undefined) registry.unregister(added);
      throw error;
    }
    if (held !== undefined && held !== wanted) registry.unregister(held);
    held = wanted;
    chord = next;
    changed.tell();
    return "saved";
  }

  return {
    get: () => chord,
    accelerator: () => namesOf(chord),
    register() {
      const wanted = namesOf(chord);
      if (wanted === undefined) return true;
      if (!registry.register(wanted, press)) return false;
      held = wanted;
      return true;
    },
    set: (next) => inTurn(() => change(next)),
    onChanged: changed.listen,
  };
}
