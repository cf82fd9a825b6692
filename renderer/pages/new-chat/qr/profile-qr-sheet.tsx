import type { ComponentProps } from "react";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import type { QrSheet } from "./qr-sheet";

const qrSheet = onDemand(() => import("./qr-sheet"));

/** Lets others scan, receive or copy the link of the person's profile. Its code loads when it first opens. */
export function ProfileQrSheet(props: ComponentProps<typeof QrSheet>) {
  const loaded = useOpenedOnDemand(qrSheet, props.open, () => props.onOpenChange(false));
  return loaded && <loaded.QrSheet {...props} />;
}
