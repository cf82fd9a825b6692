/*
 * Shows a dialog about one blocked device, open for as long as `off` names one. The texts, the
 * tracked names and the settings that open are all looked up by that same device, so they can't
 * contradict each other.
 */
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

export type BlockedDevice = "microphone" | "camera";

type Props = Readonly<{
  off: BlockedDevice | undefined;
  onClose(): void;
  /** The system's settings for each device. */
  open: Readonly<Record<BlockedDevice, () => void>>;
}>;

const TEXTS = {
  microphone: {
    title: rendererCopy["group_call.microphone_blocked"],
    description: rendererCopy["group_call.microphone_denied"],
  },
  camera: {
    title: rendererCopy["group_call.camera_blocked"],
    description: rendererCopy["group_call.camera_permission"],
  },
};

/** Explains that the system keeps a device from calls, and leads to where the person can allow it. */
export function CallPermissionSheet({ off, onClose, open }: Props) {
  const track = useTrackAction();
  // By the time the dialog closes, `off` is undefined already, so the last device keeps its texts
  // in place. Before any device has been blocked, the microphone stands in, which gives the lookup
  // in `TEXTS` a valid key.
  const device = useLastDefined(off) ?? "microphone";
  return (
    <ConfirmDialog
      {...TEXTS[device]}
      open={off !== undefined}
      onOpenChange={(isOpen) => !isOpen && onClose()}
      cancelLabel={rendererCopy["common.action.not_now"]}
      onCancel={track(`${device}_not_now`)}
      confirmLabel={rendererCopy["common.action.open_settings"]}
      onConfirm={track(`${device}_settings`, () => open[device]())}
      destructive={false}
    />
  );
}
