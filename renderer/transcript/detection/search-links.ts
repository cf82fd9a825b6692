import type { MapsTarget } from "@/renderer/transcript/host-capabilities";
import type { DetectedRun } from "./detected-runs-cache";

/** An address gets the kind of link that `useSafeLink` hands to the person's maps application. */
export function detectedRunLink({ kind, text }: DetectedRun): string {
  if (kind === "address") return googleMapsLink({ kind: "place", address: text });
  return `https://www.google.com/search?q=${encode(`${text} flight status`)}`;
}

export function googleMapsLink({ kind, address }: MapsTarget): string {
  const route = kind === "place" ? "search/?api=1&query" : "dir/?api=1&destination";
  return `https://www.google.com/maps/${route}=${encode(address)}`;
}

export function appleMapsLink({ kind, address, coordinates }: MapsTarget, opensMapsApp: boolean): string {
  const base = opensMapsApp ? "maps:" : "https://maps.apple.com/";
  const near = coordinates ? `&sll=${coordinates.latitude},${coordinates.longitude}` : "";
  return `${base}?${kind === "place" ? "q" : "daddr"}=${encode(address)}${near}`;
}

/** Half of a surrogate pair would make the encoder throw. */
function encode(text: string): string {
  return encodeURIComponent(text.toWellFormed());
}
