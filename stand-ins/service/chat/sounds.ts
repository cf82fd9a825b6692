/**
 * Synthesises a tune in memory as 8-bit mono PCM, one byte a sample, behind a WAV header.
 */
const SAMPLES_A_SECOND = 8000;
const NOTE_SECONDS = 0.4;
const HEADER_BYTES = 44;

/** A tune as a WAV file. Its notes are half steps from the A of a tuning fork. */
export function tune(notes: readonly number[]): Buffer {
  // 3200 samples a note, so three notes take 9600 bytes, and 9644 with the header.
  const samplesANote = SAMPLES_A_SECOND * NOTE_SECONDS;
  const length = notes.length * samplesANote;
  const file = Buffer.alloc(HEADER_BYTES + length);
  // The four blanks hold the place of the size, which the next line writes over them.
  file.write("RIFF    WAVEfmt ", "latin1");
  file.writeUInt32LE(file.length - 8, 4);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(SAMPLES_A_SECOND, 24);
  file.writeUInt32LE(SAMPLES_A_SECOND, 28);
  file.writeUInt16LE(1, 32);
  file.writeUInt16LE(8, 34);
  file.write("data", 36, "latin1");
  file.writeUInt32LE(length, 40);
  for (let at = 0; at < length; at++) {
    const note = notes[Math.floor(at / samplesANote)] ?? 0;
    const seconds = (at % samplesANote) / SAMPLES_A_SECOND;
    const wave = Math.sin(2 * Math.PI * 440 * 2 ** (note / 12) * seconds);
    // Unsigned samples rest at 128. A swing of 70 keeps them between 58 and 198, so no byte
    // overflows, and each note fades to about a seventh by its end.
    file[HEADER_BYTES + at] = 128 + 70 * wave * Math.exp(-5 * seconds);
  }
  return file;
}
