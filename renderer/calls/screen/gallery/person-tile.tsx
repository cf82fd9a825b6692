/*
 * Draws one participant, either as a shared screen through ScreenTile or as a face in a frame with
 * ring, badges and name. The caller decides by its handlers what a press does: onSwap outranks
 * onSelect, and without either the frame gets no action. Handlers are wrapped for tracking before
 * they are passed on. The component keeps no state of its own, so its look follows from the props.
 */
import { type CSSProperties, memo } from "react";
import { CallTileFrame } from "@/renderer/calls/controls/call-tile-frame";
import { ParticipantFace } from "@/renderer/calls/controls/participant-face";
import { SpeakingRing } from "@/renderer/calls/controls/speaking-ring";
import { TileBadges } from "@/renderer/calls/controls/tile-badges";
import { TileNameFoot } from "@/renderer/calls/controls/tile-name-foot";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { callPersonNote } from "@/renderer/calls/screen/people/call-people";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { FocusedTileActions } from "./focused-tile-actions";
import styles from "./person-tile.module.css";
import { ScreenTile } from "./screen-tile";

type Props = Readonly<{
  person: CallParticipant;
  /** In pixels, as all lengths here. */
  diameter: number;
  /** What a shared screen may take. */
  screenRoomWidth?: number | undefined;
  /**
   * Counts only together with the width. If either is undefined, ScreenTile gets no room.
   */
  screenRoomHeight?: number | undefined;
  /** A circle, also with the camera on. */
  round?: boolean;
  /** Shows the tile alone, or everyone again. */
  onSelect?: ((person: CallParticipant) => void) | undefined;
  /** Of two tiles, makes the other one large. */
  onSwap?: (() => void) | undefined;
  /** The small one of the two. */
  preview?: boolean;
  /** The tile is shown alone. */
  focused?: boolean;
  onStopSharing?: (() => void) | undefined;
}>;

/**
 * As a corner radius on a square, 50% makes a circle, while 28% of a 200 pixel side is 56 pixels.
 */
const CIRCLE = "50%";
const SQUIRCLE = "28%";

/** Somebody in the gallery. Whoever speaks changes all the time, so only a tile in which something changes is drawn. */
export const PersonTile = memo(function PersonTile(props: Props) {
  const { person, diameter, screenRoomWidth, screenRoomHeight, round = false, focused = false } = props;
  const { onSelect, onSwap, preview = false, onStopSharing } = props;
  const { name, screen, video, isSpeaking, isMuted } = person;
  const track = useTrackAction();
  // Needs a camera picture as well as a caller that doesn't ask for circles.
  const isSquircle = video !== undefined && !round;
  const corner = isSquircle ? SQUIRCLE : CIRCLE;
  const detail = callPersonNote(person);
  // Stays undefined without onSelect, which the checks below rely on. The event is named after the
  // state before the press, so a focused tile reports that it is left.
  const select = onSelect && track(focused ? "call_tile_unfocus" : "call_tile_focus", () => onSelect(person));

  // A shared screen comes before the camera. This return must stay below the hook above, since
  // hooks have to run in the same order in each render.
  if (screen) {
    // Compared with undefined, so that a room of 0 still counts as one.
    const hasRoom = screenRoomWidth !== undefined && screenRoomHeight !== undefined;
    return (
      <ScreenTile
        {...{ person, screen, detail, focused }}
        side={diameter}
        room={hasRoom ? { width: screenRoomWidth, height: screenRoomHeight } : undefined}
        morph={corner}
        onSelect={select}
        onStopSharing={onStopSharing && track("call_screen_stop", () => onStopSharing())}
      />
    );
  }

  // The small tile of a pair offers to become large, and the large one to become small.
  const swapLabel = rendererCopy[preview ? "group_call.tile.enlarge" : "group_call.tile.shrink"];
  const label = onSwap ? swapLabel : rendererCopy["group_call.tile.focus"];
  return (
    <div className={styles.tile} style={{ "--corner": corner } as CSSProperties}>
      <CallTileFrame
        label={label({ name })}
        onSelect={onSwap ? track("call_tile_swap", () => onSwap()) : select}
        focused={onSwap ? undefined : focused}
        style={{ inlineSize: diameter, blockSize: diameter }}
      >
        <ParticipantFace person={person} size={diameter} />
        <SpeakingRing speaking={isSpeaking} squircle={isSquircle} />
        <TileBadges person={person} />
      </CallTileFrame>
      <TileNameFoot name={name} detail={detail} muted={isMuted} width={diameter} />
      {focused && select && <FocusedTileActions onShowEveryone={select} />}
    </div>
  );
});
