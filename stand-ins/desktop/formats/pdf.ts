/*
 * Writes a PDF of one page and gathers the shown text from a PDF. Both go through latin1 strings,
 * where one character is one byte, so that string lengths serve as byte offsets and packed streams
 * survive the conversion. Reading finds streams by pattern, without the xref table.
 */
import { inflateSync } from "node:zlib";

/** A page of plain lines. */
export function toPdf(lines: readonly string[]): Buffer {
  // Unescaped brackets or backslashes would end or alter the string, so “a(b)” is written as
  // “a\(b\)”.
  const shown = lines.map((line) => `(${line.replace(/[\\()]/g, "\\$&")}) Tj T*`).join("\n");
  const content = `BT /F1 14 Tf 20 TL 72 760 Td\n${shown}\nET`;
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>",
    `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>",
  ];
  let file = "%PDF-1.4\n";
  const places = objects.map((object, index) => {
    // Taken before the object is appended: the first one starts at 9, right after the header, and
    // is listed as 0000000009.
    const place = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, "0")} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join("")}`;
  const end = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return Buffer.from(file + table + end, "latin1");
}

const STREAM = /obj\s*<<((?:(?!endobj).)*?)>>\s*stream\r?\n(.*?)\r?\nendstream/gs;

/** The text of a file whose fonts use the usual letters. Other files seem to have none. */
export function textOfPdf(file: Buffer): string {
  const streams = file.toString("latin1").matchAll(STREAM);
  return [...streams].flatMap(([, head = "", body = ""]) => linesOf(contentOf(head, body))).join("\n");
}

function contentOf(head: string, body: string): string {
  // A stream with a filter other than FlateDecode counts as empty and adds no lines.
  if (!head.includes("/Filter")) return body;
  return head.includes("/FlateDecode") ? inflateSync(Buffer.from(body, "latin1")).toString("latin1") : "";
}

/**
 * A TJ array mixes strings with spacing numbers, which are dropped: “[(He) -20 (llo)] TJ” gives
 * “Hello”.
 */
const linesOf = (content: string) =>
  [...content.matchAll(/((?:\((?:\\.|[^\\)])*\)|\[[^\]]*\]))\s*T[jJ]/g)].map(([, shown = ""]) =>
    [...shown.matchAll(/\(((?:\\.|[^\\)])*)\)/g)]
      .map(([, text = ""]) => text.replace(/\\(.)/g, "$1"))
      .join(""),
  );
