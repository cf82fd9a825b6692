/*
 * Draws the large picture of a floating call: the featured screen or else the person's camera,
 * with a speaking ring and a name over it. A screen is shown whole, while a camera may be cropped
 * to the box. Videos are keyed by their ids, so a different video gets a new element instead of
 * taking over the last one's.
 */
import { ScreenPausedOverlay } from "@/renderer/calls/controls/screen-paused-overlay";
import { SpeakingRing } from "@/renderer/calls/controls/speaking-ring";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import { shortCallName } from "@/renderer/calls/screen/people/call-people";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./featured-video.module.css";
import { FloatingVideo } from "./floating-video";
import type { Featured } from "./pick-featured";

type Props = Readonly<{
  featured: Featured;
  /** The person's own camera. */
  own: CallVideo | undefined;
}>;

/** Somebody's shared screen or camera, with the person's own picture in its corner. */
export function FeaturedVideo({ featured: { person, screen }, own }: Props) {
  // A featured screen that has no video doesn't fall back to the camera. The box then stays empty,
  // but for the overlay if the screen is paused.
  const video = screen ? screen.video : person.video;
  return (
    <div className={styles.box}>
      <div className={styles.media}>
        {video && <FloatingVideo key={video.id} video={video} whole={screen !== undefined} />}
        {screen?.isPaused && <ScreenPausedOverlay />}
      </div>
      <SpeakingRing speaking={person.isSpeaking} media />
      <span className={classNames(textLineStyles.line, styles.chip, styles.name)}>
        <bdi>{shortCallName(person)}</bdi>
      </span>
      {own && (
        <div className={styles.own}>
          <FloatingVideo key={own.id} video={own} mirrored />
          <span className={classNames(textLineStyles.line, styles.chip, styles.you)}>
            {GROUP_CALL_COPY.you}
          </span>
        </div>
      )}
    </div>
  );
}
