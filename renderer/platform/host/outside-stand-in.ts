/** Plays the identity service and the providers' pages for a page in a browser. Only a development build has one. */
export const OUTSIDE_STAND_IN =
  import.meta.env.VESK_ENVIRONMENT === "development" ? import.meta.env.VESK_OUTSIDE_STAND_IN : undefined;

/** The service stand-in gives out one provider's address for all that it plays. */
const PLAYED_ORIGIN = "https://accounts.google.com";

export function playedPage(address: string): string {
  const { origin, pathname, search } = new URL(address);
  if (!OUTSIDE_STAND_IN || origin !== PLAYED_ORIGIN) return address;
  const page = new URL(`provider${pathname}${search}`, OUTSIDE_STAND_IN);
  // Where the person comes back.
  page.searchParams.set("client", location.origin);
  return page.href;
}
