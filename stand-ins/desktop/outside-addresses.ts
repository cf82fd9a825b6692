import { IDENTITY_SIGN_IN_ORIGIN, IDENTITY_TOKEN_ORIGIN } from "@/packages/app-config/service-addresses";

/** The outside parties that the service stand-in plays too, each below a path of its own. */
const PLAYED_ORIGINS = new Map([
  [IDENTITY_SIGN_IN_ORIGIN, "identity"],
  [IDENTITY_TOKEN_ORIGIN, "identity"],
  ["https://accounts.google.com", "provider"],
]);

/**
 * Where the service stand-in answers for this address, in a run that names it in `VESK_SERVICE_STAND_IN`. The
 * detour lies here so that the host itself has no way to send a credential anywhere but to its issuer.
 */
export function playedAddress(address: string): string | undefined {
  const service = process.env.VESK_SERVICE_STAND_IN;
  const { origin, pathname, search } = new URL(address);
  const party = PLAYED_ORIGINS.get(origin);
  return service && party ? new URL(`${party}${pathname}${search}`, service).href : undefined;
}
