import { mkdir, readFile, rm } from "node:fs/promises";
import { dirname } from "node:path";
import type * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import type { Cipher } from "@/src/main/account/system-cipher";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";

const log = createLogger("mcp");

/** One secret value at rest, for its owner alone. */
export type SealedFile<Value> = Readonly<{
  /** Without secure storage there is no value, and the file waits for a run that has some. Fails at a bad moment. */
  read(): Promise<Value | undefined>;
  /** Fails without secure storage. */
  write(value: Value): Promise<void>;
  clear(): Promise<void>;
}>;

export function sealedFile<Value>(
  file: string,
  cipher: Cipher,
  schema: z.ZodMiniType<Value>,
): SealedFile<Value> {
  const clear = () => rm(file, { force: true });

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
      log.warning("Could not seal a tool server's file with the new key", { error });
    }
  }

  return {
    async read() {
      // First, since asking for secure storage may make the system ask the person.
      const sealed = await readFile(file).catch((error: NodeJS.ErrnoException) => {
        if (error.code !== "ENOENT") throw error;
      });
      if (!sealed || !(await cipher.isAvailable())) return undefined;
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
      if (!(await cipher.isAvailable())) throw new Error("Secure storage is unavailable");
      await mkdir(dirname(file), { recursive: true, mode: 0o700 });
      await writeFileAtomically(file, await cipher.encrypt(JSON.stringify(value)), { mode: 0o600 });
    },
    clear,
  };
}
