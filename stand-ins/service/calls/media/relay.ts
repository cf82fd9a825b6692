/** A packet of sound or of a picture, in the order of its track. */
export type MediaPacket = Readonly<{
  sequenceNumber: number;
  timestamp: number;
  /** Ends a picture. */
  marker: boolean;
  payload: Buffer;
  /** Needs nothing before it. */
  isStart: boolean;
}>;

export type Receiver = Readonly<{
  take(packet: MediaPacket): void;
  /** How high the picture is shown there, in pixels. It gets nothing at 0. */
  height(): number;
}>;

/** A track's packets, on their way from its sender to everyone who receives it. */
export type Relay = Readonly<{
  /** Returns the end of it. */
  add(receiver: Receiver): () => void;
  /** After a receiver has changed its mind about the height. */
  reconsider(): void;
  requestKeyFrame(): void;
}>;

const HALF = 0x8000;

/** Lets packets of one source after another look like those of a single one. */
export function createSequence(ticksPerMs: number, now: () => number) {
  let last: Readonly<{ sequenceNumber: number; timestamp: number; at: number }> | undefined;
  let sequenceOffset = 0;
  let timestampOffset = 0;
  return {
    /** The packet is the first of another source. */
    begin({ sequenceNumber, timestamp }: MediaPacket): void {
      if (!last) return;
      const passed = Math.max(1, Math.round((now() - last.at) * ticksPerMs));
      sequenceOffset = last.sequenceNumber + 1 - sequenceNumber;
      timestampOffset = last.timestamp + passed - timestamp;
    },
    place(packet: MediaPacket): MediaPacket {
      const sequenceNumber = (packet.sequenceNumber + sequenceOffset) & 0xffff;
      const timestamp = (packet.timestamp + timestampOffset) >>> 0;
      // One that was sent again comes late, and isn't where the next source goes on.
      if (!last || ((sequenceNumber - last.sequenceNumber) & 0xffff) < HALF)
        last = { sequenceNumber, timestamp, at: now() };
      return { ...packet, sequenceNumber, timestamp };
    },
  };
}
