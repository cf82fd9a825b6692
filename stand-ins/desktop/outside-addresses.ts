import {
  GIF_MEDIA_ORIGIN,
  GIF_SERVICE_ORIGIN,
  IDENTITY_SIGN_IN_ORIGIN,
  IDENTITY_TOKEN_ORIGIN,
} from "@/packages/app-config/service-addresses";

/** What pages ask themselves. The host or the person's browser asks the others. */
export const ASKED_BY_PAGES = [GIF_SERVICE_ORIGIN, GIF_MEDIA_ORIGIN];

/** The service stand-in's paths, by the outside service that it plays there. */
const STAGES: Readonly<Record<string, string>> = {
  "https://accounts.google.com": "provider",
  [IDENTITY_SIGN_IN_ORIGIN]: "identity",
  [IDENTITY_TOKEN_ORIGIN]: "identity",
  [GIF_SERVICE_ORIGIN]: "gifs",
  [GIF_MEDIA_ORIGIN]: "gifs/media",
};

/** Where the service stand-in answers in an outside service's place, in a run that names it in `VESK_SERVICE_STAND_IN`. */
export function playedAddress(address: string): string | undefined {
  const service = process.env.VESK_SERVICE_STAND_IN;
  const { origin, pathname, search } = new URL(address);
  const stage = STAGES[origin];
  return service && stage ? new URL(`${stage}${pathname}${search}`, service).href : undefined;
}
