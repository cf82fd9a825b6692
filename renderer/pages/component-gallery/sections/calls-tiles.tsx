/*
 * Shows call tiles as they look when people speak, mute, raise a hand or react, then a paused
 * shared screen in two sizes. The section holds a reaction counter and one mute flag, and passes
 * them down as partial participants. Each face tile fills in the rest from a sample participant
 * and layers face, ring and badges inside one frame. The screens take their overlays as children
 * instead.
 */
import { type ReactNode, useState } from "react";
import { CallTileFrame } from "@/renderer/calls/controls/call-tile-frame";
import { ParticipantFace } from "@/renderer/calls/controls/participant-face";
import { ScreenPausedOverlay } from "@/renderer/calls/controls/screen-paused-overlay";
import { SpeakingRing } from "@/renderer/calls/controls/speaking-ring";
import { TileBadges } from "@/renderer/calls/controls/tile-badges";
import { TileNameFoot } from "@/renderer/calls/controls/tile-name-foot";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Example, GallerySection } from "@/renderer/pages/component-gallery/gallery-section";
import { samplePicture } from "@/renderer/pages/component-gallery/sample-picture";
import styles from "./calls-tiles.module.css";

/**
 * One width serves the frame, the face and the name below, so the three stay aligned.
 */
const FACE_PX = 120;
const REACTION_MS = 5_000;

/**
 * Stands in for a live video without any stream: attaching only gives the element a still poster,
 * so there is nothing to undo on detaching. The other two attach methods return an empty function
 * in place of a cleanup.
 */
const SAMPLE_VIDEO: CallVideo = {
  id: "video",
  attach(element) {
    element.poster = samplePicture();
  },
  detach() {},
  attachDrawn: () => () => {},
  attachFloating: () => () => {},
};

export default function CallsTilesSection() {
  // Counts presses instead of holding a reaction, so that each press can yield a new id.
  const [reactions, setReactions] = useState(0);
  const [isMuted, setMuted] = useState(true);
  // False until the first press, and spreading false adds no property, so the tile starts without
  // a reaction. The third press gives id "3", which sets it apart from the second although the
  // emoji is the same. The expiry is counted from the render that builds the object.
  const reaction = reactions > 0 && {
    reaction: { id: String(reactions), emoji: "🎉", expiresAt: Date.now() + REACTION_MS },
  };
  return (
    <GallerySection title="Call tiles" intro="Everybody in a call, and what they do without a word.">
      <Example title="Faces" ground="canvas" style={{ gap: 32 }}>
        <Tile person={{ name: "Maya Okafor", isSpeaking: true }} detail="Host" />
        <Tile person={{ name: "Jonas Lindqvist", isMuted, isHandRaised: true, ...reaction }} />
        <Tile person={{ name: "Priya Raman", video: SAMPLE_VIDEO, isSpeaking: true }} />
        <Tile person={{ name: "Tomás Ferreira de Albuquerque", isMuted: true, isHandRaised: true }} />
        <Button variant="secondary" onClick={() => setReactions(reactions + 1)}>
          React
        </Button>
        <Button variant="secondary" onClick={() => setMuted(!isMuted)}>
          {isMuted ? "Unmute" : "Mute"}
        </Button>
      </Example>
      <Example title="A paused screen">
        <Screen>
          <ScreenPausedOverlay />
          <TileBadges cornered person={{ name: "Maya", isHandRaised: true, ...(reaction || undefined) }} />
        </Screen>
        <Screen compact>
          <ScreenPausedOverlay compact />
        </Screen>
        <TileNameFoot
          name="Maya Okafor"
          detail="Sharing a screen"
          muted
          face={<Avatar name="Maya Okafor" size={24} />}
          width={240}
        />
      </Example>
    </GallerySection>
  );
}

/**
 * Takes only the traits that an example is about. Focus is kept per tile, so selecting one leaves
 * the others as they are.
 */
function Tile({ person: given, detail }: Readonly<{ person: Partial<CallParticipant>; detail?: string }>) {
  // The name doubles as both ids, which keeps the sample people distinct as long as their names
  // differ. The given traits are spread last, so they override these ids and the sample's
  // defaults.
  const person = sampleParticipant({ id: given.name, userId: given.name, ...given });
  const { name, isSpeaking, isMuted, video } = person;
  const [isFocused, setFocused] = useState(false);
  return (
    <div className={styles.tile}>
      <CallTileFrame
        label={name}
        onSelect={() => setFocused(!isFocused)}
        focused={isFocused}
        style={{ inlineSize: FACE_PX, blockSize: FACE_PX, borderRadius: video ? "28%" : "50%" }}
      >
        <ParticipantFace person={person} size={FACE_PX} />
        <SpeakingRing speaking={isSpeaking} squircle={!!video} />
        <TileBadges person={person} />
      </CallTileFrame>
      <TileNameFoot name={name} detail={detail} muted={isMuted} width={FACE_PX} />
    </div>
  );
}

/**
 * The children come after the picture and the ring in the markup, so overlays and badges follow
 * what they are meant to cover. The ring is always on here, whatever the children show.
 */
function Screen({ compact = false, children }: Readonly<{ compact?: boolean; children: ReactNode }>) {
  return (
    <div className={styles.screen} style={{ inlineSize: compact ? 120 : 320 }}>
      <img src={samplePicture()} alt="" className={styles.picture} />
      <SpeakingRing speaking media />
      {children}
    </div>
  );
}
