import { hasCredentials } from "@/packages/app-config/has-credentials";

const LOOPBACK_NAMES = ["localhost", "127.0.0.1"];

/**
 * The address of the pages' development server, when the tooling names one. Whatever loads from it gets the
 * client's bridge, so nothing but this computer will do.
 */
export function readRendererAddress(value: string | undefined): string | undefined {
  if (!value) return undefined;
  const url = URL.parse(value);
  const isLocal = url?.protocol === "http:" && LOOPBACK_NAMES.includes(url.hostname);
  if (!isLocal || hasCredentials(url)) throw new Error("Invalid renderer development URL");
  return url.href;
}
