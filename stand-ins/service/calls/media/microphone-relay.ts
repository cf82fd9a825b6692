import type { MediaPacket, Receiver, Relay } from "./relay";

type Needs = Readonly<{ now(): number; onLevel(level: number): void }>;

/** In decibels below the loudest. */
const QUIETEST_SPEECH = 45;
/** A pause between two words. */
const PAUSE_MS = 700;

/** Hands on what a microphone hears, and notices when somebody speaks. */
export function createMicrophoneRelay({ now, onLevel }: Needs) {
  const receivers = new Set<Receiver>();
  let heardAt = 0;
  let isSpeaking = false;

  const relay: Relay = {
    add(receiver) {
      receivers.add(receiver);
      return () => void receivers.delete(receiver);
    },
    reconsider() {},
    requestKeyFrame() {},
  };
  return {
    ...relay,
    /** `loudness` is in decibels below the loudest. */
    take(packet: MediaPacket, loudness: number): void {
      if (loudness < QUIETEST_SPEECH) {
        heardAt = now();
        if (!isSpeaking) onLevel(1 - loudness / 127);
        isSpeaking = true;
      } else if (isSpeaking && now() - heardAt > PAUSE_MS) {
        isSpeaking = false;
        onLevel(0);
      }
      for (const receiver of receivers) receiver.take(packet);
    },
  };
}
