/*
 * Wraps a sound as FLAC frames in an MP4 file with a single track. The file holds its type, then
 * the tables that describe the frames, then the frames themselves. The tables must name the place
 * of the first frame, which depends on their own length, so they are built twice.
 */
import { box, integers } from "./boxes";
import type { Sound } from "./core-audio";
import { flacDescription, SAMPLES_A_BLOCK, toFlacFrames } from "./flac";

const UNSET = 0;
const FULL_VOLUME = 0x0100;
const USUAL_SPEED = 0x10000;
/** Three letters of five bits each: "und", for no language. */
const NO_LANGUAGE = 0x55c4;
const SAME_FILE = 1;
const ENABLED = 3;
/** Nothing is turned or moved. */
const MATRIX = integers("IIIIIIIII", 0x10000, 0, 0, 0, 0x10000, 0, 0, 0, 0x4000_0000);

export function toMp4(sound: Sound): Buffer {
  const type = box("ftyp", "M4A ", integers("I", UNSET), "M4A ", "mp42", "isom");
  const frames = toFlacFrames(sound);
  // This first description only serves to be measured. The start takes four bytes whatever its
  // value, so the second one is just as long. The 8 added below skips the size and name of the
  // mdat box.
  const headLength = type.length + describe(sound, frames, 0).length;
  return Buffer.concat([type, describe(sound, frames, headLength + 8), box("mdat", ...frames)]);
}

/** One track, whose frames lie one after the other from a place in the file. */
function describe(sound: Sound, frames: readonly Buffer[], start: number): Buffer {
  const { samplesASecond: rate, samples } = sound;
  const { length } = samples;
  // The last frame may be shorter: 10000 samples give 4096, 4096 and 1808.
  const durations = frames.map((_frame, index) =>
    Math.min(SAMPLES_A_BLOCK, length - index * SAMPLES_A_BLOCK),
  );
  // The rate is the whole half of a 16.16 number, so it has to fit two bytes: 48000 does, while
  // 96000 makes the write throw.
  const format = box(
    "fLaC",
    integers("IHH", UNSET, UNSET, 1),
    integers("II", UNSET, UNSET),
    integers("HHHHHH", 1, 16, UNSET, UNSET, rate, UNSET),
    box("dfLa", integers("I", UNSET), flacDescription(sound)),
  );
  // All frames form one chunk, so one place in stco is enough, and a reader finds the later frames
  // by adding up the sizes in stsz.
  const table = box(
    "stbl",
    box("stsd", integers("II", UNSET, 1), format),
    box("stts", integers("II", UNSET, frames.length), ...durations.map((each) => integers("II", 1, each))),
    box("stsc", integers("IIIII", UNSET, 1, 1, frames.length, 1)),
    box(
      "stsz",
      integers("III", UNSET, UNSET, frames.length),
      ...frames.map((frame) => integers("I", frame.length)),
    ),
    box("stco", integers("III", UNSET, 1, start)),
  );
  const media = box(
    "mdia",
    box("mdhd", integers("IIIIIHH", UNSET, UNSET, UNSET, rate, length, NO_LANGUAGE, UNSET)),
    box("hdlr", integers("II", UNSET, UNSET), "soun", integers("IIIB", UNSET, UNSET, UNSET, UNSET)),
    box(
      "minf",
      box("smhd", integers("II", UNSET, UNSET)),
      box("dinf", box("dref", integers("II", UNSET, 1), box("url ", integers("I", SAME_FILE)))),
      table,
    ),
  );
  const track = box(
    "tkhd",
    integers("IIIIII", ENABLED, UNSET, UNSET, 1, UNSET, length),
    integers("IIHHHH", UNSET, UNSET, UNSET, UNSET, FULL_VOLUME, UNSET),
    MATRIX,
    integers("II", UNSET, UNSET),
  );
  // The time scale is the sample rate, which makes every duration a plain count of samples.
  const movie = box(
    "mvhd",
    integers("IIIIII", UNSET, UNSET, UNSET, rate, length, USUAL_SPEED),
    integers("HHII", FULL_VOLUME, UNSET, UNSET, UNSET),
    MATRIX,
    Buffer.alloc(24),
    integers("I", 2),
  );
  return box("moov", movie, box("trak", track, media));
}
