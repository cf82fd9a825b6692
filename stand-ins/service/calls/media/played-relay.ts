import type { RoomTrack } from "@/stand-ins/service/calls/media-room";
import { recordingOf } from "./recordings";
import type { Receiver, Relay } from "./relay";
import { vp8Packets } from "./vp8";

type Needs = Readonly<{ isSpeaking(): boolean; now(): number; onIdle(): void }>;

const SILENCE = Buffer.of(0xf8, 0xff, 0xfe);

/**
 * A played member's track, over and over for as long as somebody receives it. In the first half of a face's recording
 * it listens, in the second it speaks, and each half begins with a key frame.
 */
export function playTrack({ source, recording = "" }: RoomTrack, { isSpeaking, now, onIdle }: Needs): Relay {
  const { frames, frameMs } = recordingOf(recording);
  const isSound = source === "microphone";
  const scenes = source === "camera" ? 2 : 1;
  const sceneLength = frames.length / scenes;
  const receivers = new Set<Receiver>();
  let timer: NodeJS.Timeout | undefined;
  let sequenceNumber = 0;
  let scene = 0;
  let place = 0;

  return {
    add(receiver) {
      receivers.add(receiver);
      place = 0;
      timer ??= playOn(now());
      return () => {
        receivers.delete(receiver);
        if (receivers.size > 0) return;
        clearTimeout(timer);
        onIdle();
      };
    },
    reconsider() {},
    requestKeyFrame() {
      place = 0;
    },
  };

  /** Timers run late, and what is late is made up for. */
  function playOn(dueAt: number): NodeJS.Timeout {
    return setTimeout(
      () => {
        playFrame(dueAt);
        timer = playOn(Math.max(dueAt + frameMs, now() - 10 * frameMs));
      },
      Math.max(0, dueAt - now()),
    );
  }

  function playFrame(at: number): void {
    const nextScene = isSpeaking() ? scenes - 1 : 0;
    if (scene !== nextScene) place = 0;
    scene = nextScene;
    const frame = frames[scene * sceneLength + place] ?? SILENCE;
    place = (place + 1) % sceneLength;
    const timestamp = Math.floor(at * (isSound ? 48 : 90)) >>> 0;
    const sound = [{ payload: isSpeaking() ? frame : SILENCE, marker: false, isStart: true }];
    for (const packet of isSound ? sound : vp8Packets(frame)) {
      sequenceNumber = (sequenceNumber + 1) & 0xffff;
      for (const receiver of receivers) receiver.take({ ...packet, sequenceNumber, timestamp });
    }
  }
}
