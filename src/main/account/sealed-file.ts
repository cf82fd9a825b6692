import { mkdir, readFile, rm } from "node:fs/promises";
import { dirname } from "node:path";
import type * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { retryWhileHeld } from "@/src/main/files/retry-while-held";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";
import type { Cipher } from "./system-cipher";

const log = createLogger("main");

/** One secret value at rest, for its owner alone. */
export type SealedFile<Value> = Readonly<{
  /** Fails without secure storage, and at a moment at which it opens nothing: the file then waits for a better one. */
  read(): Promise<Value | undefined>;
  /** Fails without secure storage. */
  write(value: Value): Promise<void>;
  /** Works without secure storage, and where there is nothing to remove. */
  clear(): Promise<void>;
}>;

export function sealedFile<Value>(
  file: string,
  cipher: Cipher,
  schema: z.ZodMiniType<Value>,
): SealedFile<Value> {
  const clear = () => retryWhileHeld(() => rm(file, { force: true }));

  async function requireStorage(): Promise<void> {
    if (!(await cipher.isAvailable())) throw new Error("Secure storage is unavailable");
  }

  async function open(sealed: Buffer) {
    const opened = await cipher.decrypt(sealed);
    try {
      return opened && { ...opened, value: schema.parse(JSON.parse(opened.text)) };
    } catch {
      // The error may quote the secret.
      return undefined;
    }
  }

  /** While the old key still opens it. What was written or removed meanwhile wins. */
  async function sealAgain(before: Buffer, value: Value): Promise<void> {
    try {
      const sealed = await cipher.encrypt(JSON.stringify(value));
      if ((await readFile(file)).equals(before)) await writeFileAtomically(file, sealed, { mode: 0o600 });
    } catch (error) {
      log.warning("Could not seal a file with the new key", { error });
    }
  }

  return {
    async read() {
      // First, since asking for secure storage may make the system ask the person.
      const sealed = await readFile(file).catch((error: NodeJS.ErrnoException) => {
        if (error.code !== "ENOENT") throw error;
      });
      if (!sealed) return undefined;
      await requireStorage();
      const opened = await open(sealed);
      // Damaged, or sealed with another key.
      if (!opened) {
        await clear();
        return undefined;
      }
      if (opened.isKeyOutdated) await sealAgain(sealed, opened.value);
      return opened.value;
    },
    async write(value) {
      await requireStorage();
      await mkdir(dirname(file), { recursive: true, mode: 0o700 });
      await writeFileAtomically(file, await cipher.encrypt(JSON.stringify(value)), { mode: 0o600 });
    },
    clear,
  };
}
