/**
 * Turns 16-bit samples of one channel into a CAF file and back. Writing puts a fixed head first,
 * then a chunk for the format and one for the samples. Reading walks the chunks by their sizes and
 * takes samples only once it has met their format.
 */
const SIGNED_BIG_ENDIAN = 0;
const HEAD_LENGTH = 8;

/** Sound of one channel, 16 bits a sample. */
export type Sound = Readonly<{ samplesASecond: number; samples: Int16Array }>;

/** A voice note as Messages keeps it, uncompressed. */
export function toCoreAudio({ samplesASecond, samples }: Sound): Buffer {
  const description = Buffer.alloc(32);
  description.writeDoubleBE(samplesASecond, 0);
  description.write("lpcm", 8, "latin1");
  const [bytesAPacket, framesAPacket, channels, bits] = [2, 1, 1, 16];
  for (const [index, value] of [SIGNED_BIG_ENDIAN, bytesAPacket, framesAPacket, channels, bits].entries()) {
    description.writeUInt32BE(value, 12 + index * 4);
  }
  const editCount = Buffer.alloc(4);
  // slice() copies, so the buffer holds exactly these samples even if the array is a view of a
  // larger one, and the swap leaves the caller's samples alone.
  const data = Buffer.from(samples.slice().buffer).swap16();
  return Buffer.concat([
    Buffer.from("caff\0\x01\0\0", "latin1"),
    chunk("desc", description),
    chunk("data", Buffer.concat([editCount, data])),
  ]);
}

export function readCoreAudio(file: Buffer): Sound | undefined {
  if (file.toString("latin1", 0, 4) !== "caff") return undefined;
  let description: Buffer | undefined;
  for (let at = HEAD_LENGTH; at + 12 <= file.length; ) {
    const start = at + 12;
    const end = start + Number(file.readBigUInt64BE(at + 4));
    const name = file.toString("latin1", at, at + 4);
    if (name === "desc") description = file.subarray(start, end);
    if (name === "data" && description?.toString("latin1", 8, 12) === "lpcm") {
      // Four bytes of edit count precede the samples. Buffer.from copies, so that the swap doesn't
      // change the file that was passed in.
      const data = Buffer.from(file.subarray(start + 4, end)).swap16();
      const samples = Int16Array.from({ length: data.length / 2 }, (_, index) => data.readInt16LE(index * 2));
      return { samplesASecond: description.readDoubleBE(0), samples };
    }
    at = end;
  }
  return undefined;
}

/**
 * The length leaves out these twelve bytes: the description counts as 32.
 */
function chunk(name: string, content: Buffer): Buffer {
  const head = Buffer.alloc(12);
  head.write(name, "latin1");
  head.writeBigUInt64BE(BigInt(content.length), 4);
  return Buffer.concat([head, content]);
}
