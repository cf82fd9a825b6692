import type { ReactNode } from "react";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isGroupCallConnected } from "@/renderer/calls/records/group-call-state";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { MenuCheckboxItem, MenuSeparator } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { AnalyticsProperties } from "@/renderer/platform/telemetry/analytics";
import { CallMenuControl } from "./call-menu-control";
import { CallToggleButton } from "./call-toggle-button";
import { type ControlBarState, waitsToToggle } from "./control-bar-state";
import { deviceMenuGroups } from "./device-menu-groups";
import { TOGGLE_FACES } from "./toggle-faces";

type Props = Readonly<{
  call: Pick<GroupCallController, "setCamera" | "setDevice" | "setBackgroundBlur">;
  state: ControlBarState;
}>;

export function CameraControl({ call, state }: Props) {
  const { camera, supports, cameras, activeCamera } = state;
  const groups = deviceMenuGroups([
    {
      title: GROUP_CALL_COPY.camera,
      options: cameras,
      value: activeCamera ?? cameras[0]?.id ?? "",
      count: cameras.length,
      choose: (id) => call.setDevice("camera", id),
    },
  ]);
  const menu = (supports.backgroundBlur || groups) && (
    <>
      {supports.backgroundBlur && <BlurBackgroundItem call={call} state={state} />}
      {supports.backgroundBlur && groups && <MenuSeparator />}
      {groups}
    </>
  );
  return (
    <CallMenuControl label={GROUP_CALL_COPY.camera} menu={menu}>
      <CallToggleButton
        faces={TOGGLE_FACES.camera}
        on={camera}
        disabled={waitsToToggle(state, camera)}
        onPress={call.setCamera}
      />
    </CallMenuControl>
  );
}

type BlurProps = Readonly<{
  call: Pick<GroupCallController, "setBackgroundBlur">;
  state: Pick<ControlBarState, "phase" | "backgroundBlur">;
  /** What its reports say besides. */
  properties?: AnalyticsProperties;
  /** In a menu whose other items have one. */
  icon?: ReactNode;
}>;

export function BlurBackgroundItem({ call, state, properties, icon }: BlurProps) {
  const track = useTrackAction();
  return (
    <MenuCheckboxItem
      icon={icon}
      checked={state.backgroundBlur}
      disabled={!isGroupCallConnected(state)}
      onCheckedChange={(isOn) =>
        track(
          isOn ? "call_background_blur_on" : "call_background_blur_off",
          () => call.setBackgroundBlur(isOn),
          properties,
        )()
      }
    >
      {GROUP_CALL_COPY.blurBackground}
    </MenuCheckboxItem>
  );
}
