/**
 * Builds a small sine clip in memory, by putting a 44-byte header in front of 16-bit samples.
 */
const RATE = 8000;
/**
 * The first letter lands in the lowest byte, so a little-endian `Uint32Array` stores the letters
 * in reading order.
 */
const word = (text: string) => [...text].reduceRight((sum, letter) => sum * 256 + letter.charCodeAt(0), 0);

/** A tone of so many seconds, as a WAVE file. */
export function sampleClip(seconds: number): Blob {
  const samples = Int16Array.from({ length: seconds * RATE }, (_, at) => 20_000 * Math.sin(at / 3));
  const size = samples.byteLength;
  const [mono, sixteenBits] = [0x10001, 0x100002];
  const format = [word("fmt "), 16, mono, RATE, 2 * RATE, sixteenBits];
  const header = new Uint32Array([word("RIFF"), 36 + size, word("WAVE"), ...format, word("data"), size]);
  return new Blob([header, samples], { type: "audio/wav" });
}
