import { CallControlButton } from "@/renderer/calls/controls/call-control-button";
import { BlurBackgroundItem } from "@/renderer/calls/controls/camera-control";
import { waitsFor } from "@/renderer/calls/controls/control-bar-state";
import { audioDeviceGroups } from "@/renderer/calls/controls/device-menu-groups";
import { toggleFaces } from "@/renderer/calls/controls/toggle-faces";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuItem, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { CameraIcon, MoreIcon } from "@/renderer/design/foundation/icons/icons";
import type { FloatingControlProps } from "./floating-controls-state";

type Props = FloatingControlProps & Readonly<{ audioDevices: AudioDeviceChoices | undefined }>;

/** What has no button of its own in the small window. */
export function FloatingMoreMenu({ call, state, look, audioDevices }: Props) {
  const track = useTrackAction();
  const { supports, hasOthers, handRaised } = state;
  const hasHand = supports.hand && (hasOthers || handRaised);
  const groups = audioDeviceGroups(audioDevices);
  if (!hasHand && !supports.backgroundBlur && !groups) return null;

  const { label, icon, action } = HAND_FACES[handRaised ? "on" : "off"];
  const menu = (
    <>
      {hasHand && (
        <MenuItem
          icon={icon}
          disabled={state.phase !== "connected" || waitsFor(state, "hand")}
          onClick={track(action, () => call.setHand(!handRaised), { look })}
        >
          {label}
        </MenuItem>
      )}
      {supports.backgroundBlur && (
        <BlurBackgroundItem {...{ call, state }} properties={{ look }} icon={<CameraIcon size={16} />} />
      )}
      {(hasHand || supports.backgroundBlur) && groups && <MenuSeparator />}
      {groups}
    </>
  );
  return (
    <Menu
      menu={menu}
      side="top"
      align="end"
      onOpenChange={(isOpen) => isOpen && track("call_more_open", undefined, { look })()}
    >
      <CallControlButton size="regular" label={GROUP_CALL_COPY.more}>
        <MoreIcon size={16} />
      </CallControlButton>
    </Menu>
  );
}

const HAND_FACES = toggleFaces(16).hand;
