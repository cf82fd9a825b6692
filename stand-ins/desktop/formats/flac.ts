import { integers } from "./boxes";
import type { Sound } from "./core-audio";

export const SAMPLES_A_BLOCK = 4096;

const STREAM_DESCRIPTION = 0x80;
const DESCRIPTION_LENGTH = 34;
/** A frame of a stream whose blocks have one length, except the last. */
const FRAME_START = 0xfff8;
const LENGTH_FOLLOWS = 0x70;
const ONE_CHANNEL_OF_16_BITS = 0x08;
const UNPACKED = 0x02;

/** The sound in the simplest frames of the coding: their samples as they are. */
export function toFlacFrames({ samples }: Sound): Buffer[] {
  const count = Math.ceil(samples.length / SAMPLES_A_BLOCK);
  return Array.from({ length: count }, (_, index) => {
    const block = samples.slice(index * SAMPLES_A_BLOCK, (index + 1) * SAMPLES_A_BLOCK);
    const head = Buffer.concat([
      integers("HBB", FRAME_START, LENGTH_FOLLOWS, ONE_CHANNEL_OF_16_BITS),
      // The coding numbers frames as UTF-8 numbers characters.
      Buffer.from(String.fromCodePoint(index)),
      integers("H", block.length - 1),
    ]);
    const frame = Buffer.concat([
      head,
      integers("BB", checksum(head, 8, 0x07), UNPACKED),
      Buffer.from(block.buffer).swap16(),
    ]);
    return Buffer.concat([frame, integers("H", checksum(frame, 16, 0x8005))]);
  });
}

export function flacDescription({ samplesASecond, samples }: Sound): Buffer {
  const rateAndBits = (samplesASecond * 2 ** 12 + 15 * 2 ** 4) >>> 0;
  const unknownFrameSizes = Buffer.alloc(6);
  const unknownDigest = Buffer.alloc(16);
  return Buffer.concat([
    integers("BBH", STREAM_DESCRIPTION, 0, DESCRIPTION_LENGTH),
    integers("HH", SAMPLES_A_BLOCK, SAMPLES_A_BLOCK),
    unknownFrameSizes,
    integers("II", rateAndBits, samples.length),
    unknownDigest,
  ]);
}

/** The remainder by a polynomial of 8 or 16 bits. */
function checksum(bytes: Buffer, width: 8 | 16, polynomial: number): number {
  const top = 1 << (width - 1);
  let remainder = 0;
  for (const byte of bytes) {
    remainder ^= byte << (width - 8);
    for (let bit = 0; bit < 8; bit++) {
      remainder = remainder & top ? (remainder << 1) ^ polynomial : remainder << 1;
    }
    remainder &= 2 ** width - 1;
  }
  return remainder;
}
