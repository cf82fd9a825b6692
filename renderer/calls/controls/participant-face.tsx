import { useCallback } from "react";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import styles from "./participant-face.module.css";

type FaceProps = Readonly<{
  person: Pick<CallParticipant, "id" | "userId" | "name" | "avatarUrl" | "isLocal" | "video">;
  size: number;
}>;

/** Fills its box with somebody's camera, or shows their picture while that is off or has yet to arrive. */
export function ParticipantFace({ person, size }: FaceProps) {
  const { id, userId = id, name, avatarUrl, isLocal, video } = person;
  return (
    <>
      <Avatar src={avatarUrl} name={name} seed={userId} size={size} hasShadow={false} />
      {video && <ParticipantVideo video={video} mirrored={isLocal} />}
    </>
  );
}

type VideoProps = Readonly<{
  video: CallVideo;
  /** People know their own face from the mirror. */
  mirrored?: boolean;
}>;

export function ParticipantVideo({ video, mirrored = false }: VideoProps) {
  const attach = useCallback(
    (element: HTMLVideoElement) => {
      video.attach(element);
      return () => video.detach(element);
    },
    [video],
  );
  return (
    // biome-ignore lint/a11y/noAriaHiddenOnFocusable: without controls a video takes no focus
    <video
      ref={attach}
      muted
      playsInline
      autoPlay
      aria-hidden="true"
      data-mirrored={mirrored || undefined}
      className={styles.video}
    />
  );
}
