import { useCallback } from "react";
import type { CallVideo } from "@/renderer/calls/records/call-media";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { VideoPicture } from "./video-picture";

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

type VideoProps = Readonly<{ video: CallVideo; mirrored?: boolean }>;

function ParticipantVideo({ video, mirrored }: VideoProps) {
  const play = useCallback(
    (element: HTMLVideoElement) => {
      video.attach(element);
      return () => video.detach(element);
    },
    [video],
  );
  return <VideoPicture play={play} mirrored={mirrored} />;
}
