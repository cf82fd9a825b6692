/*
 * Turns an RTF file into plain text, once the call and the file's first characters have been
 * checked.
 */
import { readFile } from "node:fs/promises";
import { basename } from "node:path";
import { textOfRtf } from "@/stand-ins/desktop/formats/rtf";
import { type Program, ProgramFailure } from "./play-programs";

/** The system's converter of documents, for one kind of them. */
export const textutil: Program = async ({ parameters }) => {
  // The fixed words are dropped wherever they stand, and what is left must be the path alone.
  const [path = "", ...others] = parameters.filter((each) => !["-convert", "txt", "-stdout"].includes(each));
  if (parameters.length !== 4 || others.length > 0)
    throw new ProgramFailure("Usage: textutil -convert txt -stdout file");
  // Latin-1 gives one character for each byte, so no byte is lost in decoding.
  const file = await readFile(path, "latin1");
  if (!file.startsWith("{\\rtf")) throw new ProgramFailure(`The stand-in can't read “${basename(path)}”`);
  return textOfRtf(file);
};
