/*
 * Reads a PDF from disk and answers in JSON with its text, cut off after "limit" characters, or
 * null if it has none; errors come back as "failed".
 */
import { readFile } from "node:fs/promises";
import { textOfPdf } from "@/stand-ins/desktop/formats/pdf";

/** The client's own module has the system read documents. */
export const documents = {
  async pdfText(path: string, limit: number): Promise<string> {
    try {
      const text = textOfPdf(await readFile(path));
      return JSON.stringify({ text: text.slice(0, limit) || null, truncated: text.length > limit });
    } catch (error) {
      return JSON.stringify({ failed: error instanceof Error ? error.message : String(error) });
    }
  },
};
