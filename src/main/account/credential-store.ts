import { mkdir, readFile, rm } from "node:fs/promises";
import { dirname, join } from "node:path";
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";
import type { Cipher } from "./system-cipher";

const log = createLogger("auth");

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

  const requireSealing = async () => {
    if (!(await cipher.isAvailable().catch(fail))) throw new CredentialStoreError();
  };

  const write: CredentialStore["write"] = async ({ uid, projectId, refreshToken }) => {
    await requireSealing();
    try {
      await mkdir(dirname(file), { recursive: true, mode: 0o700 });
      const sealed = await cipher.encrypt(JSON.stringify({ uid, projectId, refreshToken }));
      await writeFileAtomically(file, sealed, { mode: 0o600 });
    } catch (error) {
      fail(error);
    }
  };

  const open = async (sealed: Buffer) => {
    const opened = await cipher.decrypt(sealed).catch(fail);
    try {
      return opened && { ...opened, credential: storedCredentialSchema.parse(JSON.parse(opened.text)) };
    } catch {
      // The error may quote the secret.
      return undefined;
    }
  };

  return {
    async read() {
      const sealed = await readFile(file).catch((error: NodeJS.ErrnoException) =>
        error.code === "ENOENT" ? undefined : fail(error),
      );
      if (!sealed) return undefined;
      await requireSealing();
      const opened = await open(sealed);
      // Damaged, or sealed for another user: the person signs in again.
      if (!opened) {
        await clear();
        return undefined;
      }
      const { credential, isKeyOutdated } = opened;
      if (isKeyOutdated) {
        await write(credential).catch((error: unknown) => {
          log.warning("Could not seal the credential with the new key", { error });
        });
      }
      return credential;
    },
    write,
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
