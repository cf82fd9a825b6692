/*
 * Says where the sealed files of tokens and added servers lie, and which shape their contents must
 * have. Both stores leave reading, writing and sealing to `sealedFile` and give it a path, the
 * cipher and a schema.
 */
import { join } from "node:path";
import * as z from "zod/mini";
import { mcpServerIdSchema } from "@/packages/desktop-contract/local-tool-servers";
import { textSchema } from "@/packages/desktop-contract/value-schemas";
import { type SealedFile, sealedFile } from "@/src/main/account/sealed-file";
import type { Cipher } from "@/src/main/account/system-cipher";
import type { McpToken } from "./records";
import { ENDPOINT_LENGTH, type SavedServer } from "./server-address";

export type TokenStore = Readonly<{
  read(server: string): Promise<McpToken | undefined>;
  write(server: string, token: McpToken): Promise<void>;
  clear(server: string): Promise<void>;
}>;

/** A file a server, named by its id. */
export function createTokenStore(directory: string, cipher: Cipher): TokenStore {
  const fileOf = (server: string) =>
    sealedFile<McpToken>(join(directory, `${server}.credential`), cipher, tokenSchema);
  return {
    read: (server) => fileOf(server).read(),
    write: (server, token) => fileOf(server).write(token),
    clear: (server) => fileOf(server).clear(),
  };
}

/** The servers that the person added, sealed because an address can hold a key. */
export function createAddedStore(directory: string, cipher: Cipher): SealedFile<readonly SavedServer[]> {
  // The dash keeps it apart from every server's own file.
  return sealedFile(join(directory, "added-servers.credential"), cipher, addedSchema);
}

/**
 * An optional text is either absent or has content. `canRenew` relies on this, since it takes any
 * defined refresh token as usable.
 */
const someTextSchema = z.string().check(z.minLength(1));

/**
 * Strict, so a file with an unknown member reads as no token and is removed. A new member of
 * `McpToken` has to be added here too.
 */
const tokenSchema = z.strictObject({
  clientId: z.optional(someTextSchema),
  clientSecret: z.optional(someTextSchema),
  accessToken: z.string(),
  expiresAt: z.number(),
  refreshToken: z.optional(someTextSchema),
  tokenEndpoint: z.optional(someTextSchema),
});

/**
 * The limits match what `serverName` and `serverUrl` let through.
 */
const addedSchema = z.array(
  z.strictObject({
    id: mcpServerIdSchema,
    title: textSchema(1, 64),
    endpoint: textSchema(1, ENDPOINT_LENGTH),
  }),
);
