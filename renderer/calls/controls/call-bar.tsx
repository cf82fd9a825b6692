/*
 * Draws the running call in one of two layouts, a full row or a stack of icons, with the same
 * three actions in both: open the call, mute, and end it. It keeps no state of its own: what it
 * shows comes in through props, and presses go out through the callbacks. Opening and ending are
 * wrapped in the tracking hook here, while the mute button is handed its callback without it.
 */
import type { ReactNode } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { HangUpIcon } from "@/renderer/design/foundation/icons/icons";
import type { TooltipSide } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./call-bar.module.css";
import { CallControlButton } from "./call-control-button";
import { CallNameLines } from "./call-name-lines";
import { CallToggleButton } from "./call-toggle-button";
import { toggleFaces } from "./toggle-faces";

export type CallBarProps = CallBarIdentityProps &
  CallMuteButtonProps &
  Readonly<{
    endLabel: string;
    onEnd(): void;
    /** For a sidebar that shows icons alone. */
    compact?: boolean;
    onOpen(): void;
  }>;

/** The running call, as the sidebar shows it. */
export function CallBar({
  indicator,
  name,
  status,
  muted,
  canMute,
  onMute,
  endLabel,
  onEnd,
  compact = false,
  onOpen,
}: CallBarProps) {
  const track = useTrackAction();
  // Shared by both layouts, so opening is reported under the same name in each. The inner arrow
  // keeps the click event from reaching `onOpen`.
  const open = track("call_open", () => onOpen());
  // There is no room for text here, so name and status move into the button's label, as in “Ana,
  // Connecting…”.
  if (compact) {
    return (
      <div className={styles.compact}>
        <IconButton label={`${name}, ${status}`} tooltipSide="inline-end" onClick={open}>
          {indicator}
        </IconButton>
        <CallMuteButton muted={muted} canMute={canMute} onMute={onMute} tooltipSide="inline-end" />
        <CallEndButton endLabel={endLabel} onEnd={onEnd} tooltipSide="inline-end" />
      </div>
    );
  }
  return (
    <div className={styles.bar}>
      <button type="button" className={classNames(styles.open, FOCUS_RINGS.inside)} onClick={open}>
        <CallBarIdentity indicator={indicator} name={name} status={status} />
      </button>
      <CallMuteButton muted={muted} canMute={canMute} onMute={onMute} />
      <CallEndButton endLabel={endLabel} onEnd={onEnd} />
    </div>
  );
}

type CallBarIdentityProps = Readonly<{
  /** A picture, or what shows who speaks. */
  indicator: ReactNode;
  name: string;
  status: string;
}>;

/**
 * A status that ends in the single character “…” shimmers as something under way: “Connecting…”
 * does, “Connecting” and “Connecting...” with three dots don't.
 */
function CallBarIdentity({ indicator, name, status }: CallBarIdentityProps) {
  return (
    <>
      {indicator}
      <CallNameLines
        name={name}
        status={<AnimatedText shimmer={status.endsWith("…")}>{status}</AnimatedText>}
      />
    </>
  );
}

type CallMuteButtonProps = Readonly<{
  muted: boolean;
  /**
   * When false, the button is disabled in both directions, for muting as well as unmuting.
   */
  canMute: boolean;
  onMute(): void;
  /**
   * Left out by the full row, which leaves the side to the button's own default.
   */
  tooltipSide?: TooltipSide;
}>;

/**
 * Built once for the module, so that every render passes the same object.
 */
const MUTE_FACES = toggleFaces(14).microphone;

/**
 * “On” means muted here, not that the microphone is on; swapping it would show the opposite face.
 */
function CallMuteButton({ muted, canMute, onMute, tooltipSide }: CallMuteButtonProps) {
  return (
    <CallToggleButton
      size="compact"
      tooltipSide={tooltipSide}
      faces={MUTE_FACES}
      on={muted}
      disabled={!canMute}
      onPress={() => onMute()}
    />
  );
}

type CallEndButtonProps = Readonly<{ endLabel: string; onEnd(): void; tooltipSide?: TooltipSide }>;

/**
 * The label comes from the caller, since what ending means depends on the call.
 */
function CallEndButton({ endLabel, onEnd, tooltipSide }: CallEndButtonProps) {
  const track = useTrackAction();
  return (
    <CallControlButton
      size="compact"
      label={endLabel}
      tooltipSide={tooltipSide}
      style="hangUp"
      onClick={track("call_end", () => onEnd())}
    >
      <HangUpIcon size={14} />
    </CallControlButton>
  );
}
