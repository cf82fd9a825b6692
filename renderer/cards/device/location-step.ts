import type { AccessRequestStep } from "@/renderer/cards/access/access-request-card";
import type { LocationSharing, LocationSharingSnapshot } from "@/renderer/device/location-sharing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** What a press does towards sharing where this computer is: at last, `share`. */
export function locationStep(
  { access, connected }: LocationSharingSnapshot,
  location: LocationSharing,
  share: () => Promise<void>,
): AccessRequestStep {
  switch (access) {
    case undefined:
      return { label: rendererCopy["common.action.share"], run() {}, loading: true };
    case "denied":
    case "restricted":
      return { label: rendererCopy["settings.title"], run: () => void location.openSettings() };
    case "undetermined":
      return { label: rendererCopy["common.action.allow"], act: location.connect };
    case "allowed":
      return connected
        ? { label: rendererCopy["common.action.share"], act: share }
        : { label: rendererCopy["connectors.action.reconnect"], act: location.connect };
  }
}

/** Whether the assistant already knows it, which it goes on doing until the person stops that in the settings. */
export function locationNote({ access, connected }: LocationSharingSnapshot): string {
  if (access === "denied") return rendererCopy["chat.tool.location.blocked"];
  return rendererCopy[connected && access === "allowed" ? "location.status.sharing" : "location.status.off"];
}
