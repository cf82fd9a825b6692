import { mkdir, readFile, rm } from "node:fs/promises";
import { dirname } from "node:path";
import type * as z from "zod/mini";
import type { Cipher } from "@/src/main/account/system-cipher";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";

/** One secret value at rest, for its owner alone. */
export type SealedFile<Value> = Readonly<{
  /** Without secure storage there is no value, and the file waits for a run that has some. */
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

  return {
    async read() {
      // First, since asking for secure storage may make the system ask the person.
      const sealed = await readFile(file).catch((error: NodeJS.ErrnoException) => {
        if (error.code !== "ENOENT") throw error;
      });
      if (!sealed || !(await cipher.isAvailable())) return undefined;
      try {
        const { text } = await cipher.decrypt(sealed);
        return schema.parse(JSON.parse(text));
      } catch {
        // Damaged, or sealed with another key. The error may quote the secret.
        await clear();
        return undefined;
      }
    },
    async write(value) {
      if (!(await cipher.isAvailable())) throw new Error("Secure storage is unavailable");
      await mkdir(dirname(file), { recursive: true, mode: 0o700 });
      await writeFileAtomically(file, await cipher.encrypt(JSON.stringify(value)), { mode: 0o600 });
    },
    clear,
  };
}
