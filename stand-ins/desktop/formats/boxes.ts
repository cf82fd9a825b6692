/** A part of the containers that HEIF pictures and MP4 sounds share: its size, its name and what is in it. */
export function box(name: string, ...contents: readonly (Uint8Array | string)[]): Buffer {
  const content = Buffer.concat(contents.map((part) => Buffer.from(part as Uint8Array)));
  return Buffer.concat([integers("I", content.length + 8), Buffer.from(name, "latin1"), content]);
}

/** Whole numbers, big end first, of the widths that `format` names: B for one byte, H for two, I for four. */
export function integers(format: string, ...values: readonly number[]): Buffer {
  const widths = { B: 1, H: 2, I: 4 } as const;
  return Buffer.concat(
    values.map((value, index) => {
      const width = widths[format.at(index) as keyof typeof widths];
      const bytes = Buffer.alloc(width);
      bytes.writeUIntBE(value, 0, width);
      return bytes;
    }),
  );
}

/** The content of the first part of this name on the outermost level. */
export function contentOf(file: Buffer, name: string): Buffer | undefined {
  for (let at = 0; at + 8 <= file.length; ) {
    const size = file.readUInt32BE(at);
    if (size < 8) return undefined;
    if (file.toString("latin1", at + 4, at + 8) === name) return file.subarray(at + 8, at + size);
    at += size;
  }
  return undefined;
}
