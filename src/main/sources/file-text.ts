/*
 * Extracts the text at the start of a file, choosing the way by the file's extension. Plain
 * formats are read directly, office formats go through the system's converter and PDFs through the
 * native module. What comes back is then cut to the contract's limit and trimmed in one place.
 */
import { createReadStream } from "node:fs";
import { extname } from "node:path";
import { buffer } from "node:stream/consumers";
import * as z from "zod/mini";
import { type FileText, fileTextLimit } from "@/packages/desktop-contract/files";
import type { NativePart } from "@/src/main/native/native-module";
import { readAnswer } from "@/src/main/native/read-answer";
import type { RunProgram } from "./run-program";

type Readers = Readonly<{ documents: NativePart<"documents"> | undefined; run: RunProgram }>;
type FileOnDisk = Readonly<{ path: string; size: number }>;

/** The beginning of a file's text. It is null for a file that holds none. */
export async function readFileText(
  file: FileOnDisk,
  readers: Readers,
): Promise<Pick<FileText, "text" | "truncated">> {
  const { text, truncated } = await readWhole(file, readers);
  // The cut may fall inside an emoji.
  const beginning = text.slice(0, fileTextLimit).toWellFormed().trim();
  // Only spaces count as no text, so " \n" gives null. The length is compared before trimming:
  // 100,001 characters against a limit of 100,000 are marked as truncated.
  return { text: beginning || null, truncated: truncated || text.length > fileTextLimit };
}

type Content = Readonly<{ text: string; truncated: boolean }>;

const CONVERSION_TIMEOUT_MS = 8000;

async function readWhole(file: FileOnDisk, { documents, run }: Readers): Promise<Content> {
  const { path } = file;
  const extension = extname(path).slice(1).toLowerCase();
  if (PLAIN.has(extension)) return readPlainText(file);
  if (CONVERTED.has(extension)) {
    const parameters = ["-convert", "txt", "-stdout", path];
    return { text: await run("/usr/bin/textutil", parameters, CONVERSION_TIMEOUT_MS), truncated: false };
  }
  // An unknown kind isn't opened at all. It gives empty text, which readFileText turns into null,
  // and so does a PDF when there is no native reader.
  if (extension !== "pdf" || !documents) return { text: "", truncated: false };
  const answer = await documents.pdfText(path, fileTextLimit);
  const { text, truncated } = readAnswer("The document was not read", pdfTextSchema, answer);
  return { text: text ?? "", truncated };
}

const PLAIN = new Set(
  (
    "txt text md markdown csv tsv json xml yaml yml log html htm css js jsx ts tsx py rb go rs swift java kt c h cpp " +
    "m sql sh toml ini"
  ).split(" "),
);
const CONVERTED = new Set("rtf rtfd doc docx odt webarchive wordml".split(" "));

const pdfTextSchema = z.object({ text: z.nullable(z.string()), truncated: z.boolean() });

const MAXIMUM_PLAIN_BYTES = 2 * 1024 * 1024;

async function readPlainText({ path, size }: FileOnDisk): Promise<Content> {
  // `end` is inclusive, hence the - 1: bytes 0 to 2,097,151 are exactly 2 MiB.
  const bytes = await buffer(createReadStream(path, { end: MAXIMUM_PLAIN_BYTES - 1 }));
  // `size` was measured before this read, so it tells that more follows without reading it.
  const truncated = size > MAXIMUM_PLAIN_BYTES;
  // A stream waits for the rest of a character that was cut in two.
  return { text: new TextDecoder().decode(bytes, { stream: truncated }), truncated };
}
