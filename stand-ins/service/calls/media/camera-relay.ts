import { createSequence, type MediaPacket, type Receiver, type Relay } from "./relay";

type Layer = Readonly<{ rid: string; height: number }>;

type Needs = Readonly<{
  /** The smallest first. */
  layers: readonly Layer[];
  now(): number;
  requestKeyFrame(rid: string): void;
  /** Tells the sender which layer somebody looks at, so that it spares itself the others. */
  tellWanted(rid: string | undefined): void;
}>;

const TICKS_PER_MS = 90;
/** Senders don't heed what they are told while they still set up the track. */
const REMIND_MS = 1000;

/** Of the layers in which a picture arrives, everyone gets the same: the smallest that is enough for all. */
export function createCameraRelay({ layers, now, requestKeyFrame, tellWanted }: Needs) {
  const receivers = new Set<Receiver>();
  const sequence = createSequence(TICKS_PER_MS, now);
  let wanted: string | undefined;
  let current: string | undefined;
  let toldAt = 0;

  const relay: Relay = {
    add(receiver) {
      receivers.add(receiver);
      relay.reconsider();
      return () => {
        receivers.delete(receiver);
        relay.reconsider();
      };
    },
    reconsider() {
      const height = Math.max(0, ...[...receivers].map((receiver) => receiver.height()));
      const enough = layers.find((layer) => layer.height >= height) ?? layers.at(-1);
      const next = height > 0 ? enough?.rid : undefined;
      if (next === wanted) return;
      wanted = next;
      tell();
      relay.requestKeyFrame();
    },
    requestKeyFrame() {
      if (wanted !== undefined) requestKeyFrame(wanted);
    },
  };

  return {
    ...relay,
    take(packet: MediaPacket, rid: string): void {
      if (rid !== wanted && now() - toldAt > REMIND_MS) tell();
      if (rid === wanted && rid !== current && packet.isStart) {
        sequence.begin(packet);
        current = rid;
      }
      if (rid !== current) return;
      const placed = sequence.place(packet);
      for (const receiver of receivers) receiver.take(placed);
    },
  };

  function tell(): void {
    toldAt = now();
    tellWanted(wanted);
  }
}
