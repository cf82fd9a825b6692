import { createLogger } from "@/packages/log/logger";

const log = createLogger("settings");

const OWNER_KEY = "duvo.settings-owner";

/** By the key that each is stored under, what reads it anew. */
const settings = new Map<string, () => void>();

/** Makes what is stored under a key the person's own rather than their computer's. */
export function keepForPerson(key: string, reread: () => void = () => {}): void {
  settings.set(key, reread);
}

/** Lays the last account's own settings aside until it is back, and brings out those of this one. */
export function bringOutPersonalSettings(owner: string): void {
  try {
    const last = localStorage.getItem(OWNER_KEY);
    if (last === owner) return;
    // Earlier versions named no owner. Whoever signs in first has most likely chosen these.
    if (last !== null) {
      for (const key of settings.keys()) {
        move(key, `${key}:${last}`);
        move(`${key}:${owner}`, key);
      }
    }
    localStorage.setItem(OWNER_KEY, owner);
  } catch (error) {
    log.warning("Could not bring out an account's own settings", { error });
  }
  for (const reread of settings.values()) reread();
}

function move(from: string, to: string): void {
  const text = localStorage.getItem(from);
  if (text === null) return;
  localStorage.setItem(to, text);
  localStorage.removeItem(from);
}
