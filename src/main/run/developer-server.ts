import { readFileSync } from "node:fs";
import * as z from "zod/mini";
import { isSecureAddress } from "@/packages/app-config/is-secure-address";
import { MEDIA_CDN_ORIGIN } from "@/packages/app-config/service-addresses";
import { serverUrlSchema } from "@/packages/desktop-contract/shared-records";
import { createLogger } from "@/packages/log/logger";
import { readJsonFile } from "@/src/main/files/read-json-file";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";

// Addresses are compared and kept as the URL parser writes them, so that "https://a.example" and
// "https://a.example/" are one backend.

const log = createLogger("developer-server");

const savedChoiceSchema = z.strictObject({ apiBaseUrl: z.optional(serverUrlSchema) });

/** The backend that a developer chose in place of the build's. */
export function readDeveloperServer(file: string): string | undefined {
  const apiBaseUrl = readJsonFile(file, savedChoiceSchema)?.apiBaseUrl;
  return apiBaseUrl && normalizeAddress(apiBaseUrl);
}

/** Saves the backend of the next launch. Null goes back to the build's. */
export function writeDeveloperServer(file: string, url: string | null, build: string): Promise<void> {
  const choice = url === null ? undefined : normalizeAddress(url);
  const apiBaseUrl = choice === normalizeAddress(build) ? undefined : choice;
  return writeFileAtomically(file, JSON.stringify({ apiBaseUrl }));
}

/** What the pages' content-security policy admits besides the build's own backend. */
export function developerServerSources(url: string): readonly string[] {
  const address = new URL(url);
  const { origin, protocol } = address;
  const isOnThisComputer = protocol === "http:" && isSecureAddress(address);
  // The service stand-in is its calls' media server too. Only a development build may reach one.
  const playsCalls = import.meta.env.VESK_ENVIRONMENT === "development" && isOnThisComputer;
  return [origin, MEDIA_CDN_ORIGIN, ...(playsCalls ? [origin.replace("http", "ws")] : [])];
}

/**
 * Whether this launch runs against another backend than the last one, whose account's data must then go. A first
 * launch counts as one after the build's backend.
 */
export function switchedBackend(file: string, active: string, build: string): boolean {
  const current = normalizeAddress(active);
  if (current === (readLastBackend(file) ?? normalizeAddress(build))) return false;
  writeFileAtomically(file, current).catch((error: unknown) => {
    log.error("The launch's backend was not recorded", { error });
  });
  return true;
}

function readLastBackend(file: string): string | undefined {
  try {
    return normalizeAddress(readFileSync(file, "utf8").trim());
  } catch {
    return undefined;
  }
}

function normalizeAddress(address: string): string {
  return new URL(address).href;
}
