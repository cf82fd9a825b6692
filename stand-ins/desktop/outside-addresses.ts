const PROVIDER_ORIGIN = "https://accounts.google.com";

/**
 * Where the service stand-in shows its own page in the place of a provider's, in a run that names it in
 * `VESK_SERVICE_STAND_IN`.
 */
export function playedAddress(address: string): string | undefined {
  const service = process.env.VESK_SERVICE_STAND_IN;
  const { origin, pathname, search } = new URL(address);
  return service && origin === PROVIDER_ORIGIN
    ? new URL(`provider${pathname}${search}`, service).href
    : undefined;
}
