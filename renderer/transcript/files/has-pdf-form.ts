/** Whether a PDF has fields to fill in. */
export async function hasPdfForm(pdf: Blob): Promise<boolean> {
  const bytes = await pdf.arrayBuffer();
  const text = byteText(bytes);
  if (text.includes("/AcroForm")) return true;
  // Most programs pack the object that says so together with others. Encrypted ones can't be read here.
  const isEncrypted = text.includes("/Encrypt");
  for (const { index } of text.matchAll(/\/ObjStm\b/g)) {
    if (isEncrypted) return true;
    const start = /stream\r?\n/.exec(text.slice(index, index + 1000));
    if (!start) continue;
    const from = index + start.index + start[0].length;
    const about = text.slice(text.lastIndexOf(" obj", index), from);
    const length = /\/Length\s+(\d+)(?!\d|\s+\d+\s+R)/.exec(about)?.[1];
    const to = length ? from + Number(length) : text.indexOf("endstream", from);
    if ((await unpack(bytes.slice(from, to))).includes("/AcroForm")) return true;
  }
  return false;
}

/** A character a byte. */
function byteText(bytes: ArrayBuffer): string {
  return new TextDecoder("latin1").decode(bytes);
}

async function unpack(packed: ArrayBuffer): Promise<string> {
  try {
    const unpacked = new Blob([packed]).stream().pipeThrough(new DecompressionStream("deflate"));
    return byteText(await new Response(unpacked).arrayBuffer());
  } catch {
    // Damaged, or packed in a way that nobody uses for these any more.
    return "";
  }
}
