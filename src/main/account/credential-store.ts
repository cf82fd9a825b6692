import { mkdir, readFile, rm } from "node:fs/promises";
import { dirname, join } from "node:path";
import * as z from "zod/mini";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";
import type { Cipher } from "./system-cipher";

/** The one long-lived secret of the signed-in person, with whose it is and who issued it. */
export type StoredCredential = Readonly<z.infer<typeof storedCredentialSchema>>;

/** Every failure is a `CredentialStoreError`. */
export type CredentialStore = Readonly<{
  read(): Promise<StoredCredential | undefined>;
  write(credential: StoredCredential): Promise<void>;
  /** Works where sealing doesn't, and where there is nothing to remove. */
  clear(): Promise<void>;
}>;

export class CredentialStoreError extends Error {
  override readonly name = "CredentialStoreError";
  readonly failure = "persistence-unavailable";

  constructor(options?: ErrorOptions) {
    super("Secure credential storage is unavailable", options);
  }
}

/** Each backend has a file of its own, so that one's token never goes to another. */
export function credentialFile(userData: string, apiBaseUrl: string): string {
  return join(userData, "auth", `${apiBaseUrl.replace(/[^A-Za-z\d.-]+/g, "_")}.credential`);
}

/** Keeps the credential sealed in a file that only its owner can read. Without sealing it keeps nothing. */
export function createCredentialStore(file: string, cipher: Cipher): CredentialStore {
  const clear = () => rm(file, { force: true }).catch(fail);

  return {
    async read() {
      if (!cipher.isAvailable()) throw new CredentialStoreError();
      const sealed = await readFile(file).catch((error: NodeJS.ErrnoException) =>
        error.code === "ENOENT" ? undefined : fail(error),
      );
      if (!sealed) return undefined;
      try {
        return storedCredentialSchema.parse(JSON.parse(cipher.decrypt(sealed)));
      } catch {
        // Damaged, or sealed for another user: the person signs in again. The error may quote the secret.
        await clear();
        return undefined;
      }
    },
    async write({ uid, projectId, refreshToken }) {
      if (!cipher.isAvailable()) throw new CredentialStoreError();
      try {
        await mkdir(dirname(file), { recursive: true, mode: 0o700 });
        const sealed = cipher.encrypt(JSON.stringify({ uid, projectId, refreshToken }));
        await writeFileAtomically(file, sealed, { mode: 0o600 });
      } catch (error) {
        fail(error);
      }
    },
    clear,
  };
}

const textSchema = z.string().check(z.minLength(1));
const storedCredentialSchema = z.strictObject({
  uid: textSchema,
  projectId: textSchema,
  refreshToken: textSchema,
});

function fail(cause: unknown): never {
  throw new CredentialStoreError({ cause });
}
