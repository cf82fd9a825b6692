/*
 * Draws the tile of one shared screen: a frame with the picture, a name line below it and, while
 * focused, a row of actions. The side, the room, the focus and the picture's aspect go into the
 * geometry, which gives the sizes for the rest. A remote video reports its own aspect through
 * `onAspect`, and that state runs through the geometry again, so the box follows the video. The
 * same box and aspect feed the zoom, whose looks and handlers are laid on the frame and the
 * clipping span.
 */
import { type CSSProperties, useRef, useState } from "react";
import { CallTileFrame } from "@/renderer/calls/controls/call-tile-frame";
import { TileBadges } from "@/renderer/calls/controls/tile-badges";
import { TileNameFoot } from "@/renderer/calls/controls/tile-name-foot";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { useScreenZoom } from "@/renderer/calls/screen/zoom/use-screen-zoom";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { FocusedTileActions } from "./focused-tile-actions";
import { OwnScreenCard } from "./own-screen-card";
import tileStyles from "./person-tile.module.css";
import { RemoteScreen } from "./remote-screen";
import styles from "./screen-tile.module.css";
import { screenTileGeometry } from "./screen-tile-geometry";
import { SharerFace } from "./sharer-face";
import type { ElementSize } from "./use-element-size";

type Props = Readonly<{
  person: CallParticipant;
  /**
   * Handed over apart from the person, whose own `screen` may be missing, so nothing below has to
   * check for it.
   */
  screen: NonNullable<CallParticipant["screen"]>;
  /** Of the tile, in pixels. */
  side: number;
  /** What a tile that is shown alone may take. */
  room: ElementSize | undefined;
  detail: string | undefined;
  /** The corners that the sharer's face had before. */
  morph: string;
  /**
   * Pressing the frame and "show everyone" both call this. Without it a focused tile has no
   * actions, and so no zoom controls either.
   */
  onSelect: (() => void) | undefined;
  focused: boolean;
  onStopSharing: (() => void) | undefined;
}>;

/** Most screens have this shape, and it holds until the video tells its own. */
const USUAL_ASPECT = 16 / 10;
/**
 * Compared with `shortest`: at 119 a remote screen is drawn compact, at 120 it isn't.
 */
const COMPACT_BELOW_PX = 120;
const FOOT_FACE_PX = 20;

/** Somebody who shares a screen, with their face on its corner. */
export function ScreenTile(props: Props) {
  const { person, screen, side, room, detail, morph, onSelect, focused, onStopSharing } = props;
  const { name, isLocal, isMuted } = person;
  // Kept here because RemoteScreen starts afresh whenever the id of its screen or video changes.
  // The tile then holds the last shape until another is reported.
  const [aspect, setAspect] = useState(USUAL_ASPECT);
  const { corner, face, reach, clearance, box, shortest, footWidth } = screenTileGeometry(
    side,
    room,
    focused,
    aspect,
  );
  const clip = useRef<HTMLSpanElement>(null);
  // One's own screen is a card rather than a video, so zoom stays off for it even when focused.
  const zoom = useScreenZoom({ clip, screen, enabled: focused && !isLocal, aspect, box });

  return (
    <div className={tileStyles.tile} style={{ "--corner": `${corner}px`, "--morph": morph } as CSSProperties}>
      <CallTileFrame
        label={rendererCopy["group_call.tile.focus_screen"]({ name })}
        onSelect={onSelect}
        focused={focused}
        style={{ inlineSize: box.width, blockSize: box.height, ...zoom.buttonLook }}
        onKeyDown={zoom.onKeyDown}
      >
        <span ref={clip} className={styles.clip} style={zoom.screenLook} {...zoom.handlers}>
          {isLocal ? (
            <OwnScreenCard screen={screen} side={shortest} clearance={clearance} onStop={onStopSharing} />
          ) : (
            <RemoteScreen
              key={`${screen.id} ${screen.video?.id ?? "waiting"}`}
              layer={zoom.layer}
              video={screen.video}
              name={name}
              onAspect={setAspect}
              isMuted={screen.isMuted}
              isPaused={screen.isPaused}
              compact={shortest < COMPACT_BELOW_PX}
            />
          )}
        </span>
        {!focused && <SharerFace person={person} size={face} reach={reach} />}
        <TileBadges person={person} cornered />
      </CallTileFrame>
      <TileNameFoot
        name={name}
        detail={detail}
        muted={isMuted}
        face={focused && <SharerFace person={person} size={FOOT_FACE_PX} />}
        width={footWidth}
      />
      {focused && onSelect && <FocusedTileActions onShowEveryone={onSelect} zoom={zoom.controls} />}
    </div>
  );
}
