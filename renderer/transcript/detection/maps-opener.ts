import type { Preferences } from "@/renderer/platform/settings/preferences";
import type { MapsTarget } from "@/renderer/transcript/host-capabilities";
import { appleMapsLink, googleMapsLink } from "./search-links";

/** Opens places in the maps application that is chosen at that moment: on its site, where it isn't installed. */
export function mapsOpener(
  mapsApp: Pick<Preferences["mapsApp"], "getSnapshot">,
  opensMapsApp: boolean,
): (target: MapsTarget) => void {
  return (target) => {
    const link =
      mapsApp.getSnapshot() === "apple" ? appleMapsLink(target, opensMapsApp) : googleMapsLink(target);
    window.open(link, "_blank", "noopener,noreferrer");
  };
}
