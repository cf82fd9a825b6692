import { createLogger } from "@/packages/log/logger";
import type { UpdateRequirement } from "./update-requirement";
import type { Updates } from "./updates";

/**
 * Restarts into the newest build. Answers whether the client is now doing so. A quiet restart happens only while the
 * person is away, and is one that they don't notice when they come back.
 */
export type RestartToUpdate = (options?: Readonly<{ quiet?: boolean }>) => Promise<boolean>;

type RestartNeeds = Readonly<{
  /** Missing in a run without an update feed. */
  updates: Pick<Updates, "settled" | "install"> | undefined;
  supports: UpdateRequirement["supports"];
  isAway(): boolean;
  /** Does all that a quit would wait for: on Windows the installer starts before it, and soon ends the client. */
  finishWork(): Promise<unknown>;
  /** Leaves word for the next start. Answers how to take it back. */
  beforeRestart(restart: Readonly<{ version: string; hidden: boolean }>): () => void;
}>;

export function createUpdateRestart(needs: RestartNeeds): RestartToUpdate {
  const { updates, supports, isAway, finishWork, beforeRestart } = needs;
  let current: Promise<boolean> | undefined;
  let isQuiet = false;

  return ({ quiet = false } = {}) => {
    // A person who asks while a quiet restart is being prepared gets their window back.
    isQuiet = current ? isQuiet && quiet : quiet;
    current ??= restart().finally(() => {
      current = undefined;
    });
    return current;
  };

  async function restart(): Promise<boolean> {
    const version = await updates?.settled();
    if (!updates || version === undefined || !supports(version)) return false;
    if (isQuiet && !isAway()) return false;
    await finishWork();
    if (isQuiet && !isAway()) return false;
    const takeBack = beforeRestart({ version, hidden: isQuiet });
    const isInstalling = updates.install({ quiet: isQuiet });
    if (!isInstalling) takeBack();
    return isInstalling;
  }
}

type QuietNeeds = Readonly<{
  updates: Pick<Updates, "state">;
  /** Whether the person could notice a restart: they see a window of the client, talk through it, or have left a form in it. */
  inUse(): boolean;
  presence(): Presence;
  restartToUpdate: RestartToUpdate;
}>;

type Presence = "active" | "idle" | "locked" | "unknown";

const LOOK_EVERY_MS = 60_000;

const log = createLogger("updates");

/** Installs a ready build as soon as the person is away, once in a run. */
export function createQuietRestart({ updates, inUse, presence, restartToUpdate }: QuietNeeds): void {
  const looks = setInterval(() => {
    if (updates.state().status !== "ready" || inUse()) return;
    const found = presence();
    if (!isAwayFrom(found)) return;
    clearInterval(looks);
    log.info("Restarting into the update while the person is away", { metadata: { presence: found } });
    void restartToUpdate({ quiet: true });
  }, LOOK_EVERY_MS);
}

export function isAwayFrom(presence: Presence): boolean {
  return presence === "idle" || presence === "locked";
}
