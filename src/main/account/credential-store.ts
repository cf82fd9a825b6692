import { join } from "node:path";
import * as z from "zod/mini";
import { type SealedFile, sealedFile } from "./sealed-file";
import type { Cipher } from "./system-cipher";

/** The one long-lived secret of the signed-in person, with whose it is and who issued it. */
export type StoredCredential = Readonly<z.infer<typeof storedCredentialSchema>>;

/** Every failure is a `CredentialStoreError`. */
export type CredentialStore = SealedFile<StoredCredential>;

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

export function createCredentialStore(file: string, cipher: Cipher): CredentialStore {
  const sealed = sealedFile(file, cipher, storedCredentialSchema);
  return {
    read: () => sealed.read().catch(fail),
    write: ({ uid, projectId, refreshToken }) => sealed.write({ uid, projectId, refreshToken }).catch(fail),
    clear: () => sealed.clear().catch(fail),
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
