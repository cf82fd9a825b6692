/** The text of a person's file. Older programs write with a byte a letter, and some of Windows with two. */
export async function readText(file: Blob): Promise<string> {
  const bytes = new Uint8Array(await file.arrayBuffer());
  const encoding = markedEncoding(bytes);
  if (encoding) return new TextDecoder(encoding).decode(bytes);
  try {
    return new TextDecoder("utf-8", { fatal: true }).decode(bytes);
  } catch {
    // Whatever isn't UTF-8 by its bytes.
    return new TextDecoder("windows-1252").decode(bytes);
  }
}

/** The encoding that the first two bytes stand for. Nothing for UTF-8, which needs no mark. */
export function markedEncoding([first, second]: Uint8Array): "utf-16le" | "utf-16be" | undefined {
  if (first === 0xff && second === 0xfe) return "utf-16le";
  return first === 0xfe && second === 0xff ? "utf-16be" : undefined;
}
