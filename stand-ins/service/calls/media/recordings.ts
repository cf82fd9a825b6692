import { readInlineFile } from "@/stand-ins/service/inline-file";

/** A moving picture or a voice, as its encoder made it. */
export type Recording = Readonly<{ frames: readonly Buffer[]; frameMs: number }>;

const files = import.meta.glob<string>("./recordings/*.ivf", {
  query: "?url&inline",
  import: "default",
  eager: true,
});
const read = new Map<string, Recording>();

/** By its file's name. */
export function recordingOf(name: string): Recording {
  const known = read.get(name);
  if (known) return known;
  const file = files[`./recordings/${name}.ivf`];
  if (!file) throw new Error(`There is no recording “${name}”`);
  const recording = parse(Buffer.from(readInlineFile(file).contents));
  read.set(name, recording);
  return recording;
}

/** IVF: a header with the rate, then each frame after its length and time. */
function parse(bytes: Buffer): Recording {
  const frames: Buffer[] = [];
  for (let at = bytes.readUInt16LE(6); at < bytes.length; ) {
    const end = at + 12 + bytes.readUInt32LE(at);
    frames.push(bytes.subarray(at + 12, end));
    at = end;
  }
  return { frames, frameMs: (1000 * bytes.readUInt32LE(20)) / bytes.readUInt32LE(16) };
}
