import type { ReactNode, Ref } from "react";
import { type CallButton, callButton } from "@/renderer/calls/buttons-in-reach";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import type { AnalyticsProperties } from "@/renderer/platform/telemetry/analytics";
import { CallControlButton, type CallControlButtonProps, type CallControlStyle } from "./call-control-button";

export type ToggleFace = Readonly<{
  label: string;
  style: CallControlStyle;
  icon: ReactNode;
  /** What a press reports. */
  action: string;
}>;

type Props = Readonly<{
  faces: Readonly<Record<"on" | "off", ToggleFace>>;
  on: boolean;
  disabled: boolean;
  onPress(next: boolean): void;
  size?: CallControlButtonProps["size"];
  tooltipSide?: CallControlButtonProps["tooltipSide"];
  /** It has to stay in reach. */
  name?: CallButton;
  /** What its reports say besides. */
  properties?: AnalyticsProperties;
  ref?: Ref<HTMLButtonElement>;
}>;

/** A control with two states, each with a face that says what a press does. */
export function CallToggleButton({
  faces,
  on,
  disabled,
  onPress,
  size,
  tooltipSide,
  name,
  properties,
  ref,
}: Props) {
  const track = useTrackAction();
  const { label, style, icon, action } = on ? faces.on : faces.off;
  const press = track(action, () => onPress(!on), properties);
  return (
    <CallControlButton
      ref={ref}
      {...(name && callButton(name))}
      label={label}
      style={style}
      size={size}
      tooltipSide={tooltipSide}
      disabled={disabled}
      // Whoever presses twice in a hurry isn't heard or seen after it.
      onClick={style === "on" ? press : unlessDoubleClick(press)}
    >
      {icon}
    </CallControlButton>
  );
}
