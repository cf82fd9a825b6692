/*
 * Keeps global shortcuts in memory, where a test can press them. Accelerators are normalized on
 * every way in, so spellings that normalize alike share one entry.
 */
import type { GlobalShortcut } from "electron";
import { normalizeAccelerator } from "./accelerator";

const held = new Map<string, () => void>();
const takenElsewhere = new Set<string>();

export const globalShortcut = {
  register(accelerator, press) {
    const keys = normalizeAccelerator(accelerator);
    // The first holder wins: a second registration returns false and leaves the earlier callback
    // in place.
    if (held.has(keys) || takenElsewhere.has(keys)) return false;
    held.set(keys, press);
    return true;
  },
  isRegistered: (accelerator) => held.has(normalizeAccelerator(accelerator)),
  unregister: (accelerator) => void held.delete(normalizeAccelerator(accelerator)),
  // Keys taken elsewhere stay taken, and can still not be registered afterwards.
  unregisterAll: () => held.clear(),
} satisfies Partial<GlobalShortcut>;

/** Has another application hold the keys, so that the system refuses them here. */
export function takeShortcutElsewhere(accelerator: string): void {
  takenElsewhere.add(normalizeAccelerator(accelerator));
}

export const heldShortcuts = () => [...held.keys()];

export function pressGlobalShortcut(accelerator: string): void {
  const press = held.get(normalizeAccelerator(accelerator));
  if (!press) throw new Error(`No global shortcut is held on “${accelerator}”`);
  press();
}
