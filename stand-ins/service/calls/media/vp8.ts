import type { MediaPacket } from "./relay";

const PACKET_BYTES = 1100;
const BEGINS_PICTURE = 0x10;

/**
 * A payload with the shortest descriptor. Without picture numbers a receiver follows the packets' own, so that one
 * layer can take over from another.
 */
export function readVp8(payload: Buffer): Readonly<{ payload: Buffer; isStart: boolean }> {
  const first = payload[0] ?? 0;
  const length = descriptorLength(payload);
  const data = payload.subarray(length);
  const beginsPicture = (first & 0x17) === BEGINS_PICTURE;
  return {
    payload: length > 1 ? Buffer.concat([Buffer.of(first & 0x37), data]) : payload,
    isStart: beginsPicture && isKeyFrame(data),
  };
}

/** An encoded picture, cut up for the network. */
export function vp8Packets(picture: Buffer): Pick<MediaPacket, "payload" | "marker" | "isStart">[] {
  return Array.from({ length: Math.ceil(picture.length / PACKET_BYTES) }, (_, index) => {
    const start = index * PACKET_BYTES;
    const descriptor = Buffer.of(index === 0 ? BEGINS_PICTURE : 0);
    return {
      payload: Buffer.concat([descriptor, picture.subarray(start, start + PACKET_BYTES)]),
      marker: start + PACKET_BYTES >= picture.length,
      isStart: index === 0 && isKeyFrame(picture),
    };
  });
}

const isKeyFrame = (data: Buffer) => data.length > 0 && ((data[0] ?? 1) & 1) === 0;

function descriptorLength(payload: Buffer): number {
  const [first = 0, extension = 0, number = 0] = payload;
  if (!(first & 0x80)) return 1;
  const numberLength = extension & 0x80 ? (number & 0x80 ? 2 : 1) : 0;
  return 2 + numberLength + (extension & 0x40 ? 1 : 0) + (extension & 0x30 ? 1 : 0);
}
