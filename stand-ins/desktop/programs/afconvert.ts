import { readFile, writeFile } from "node:fs/promises";
import { readCoreAudio } from "@/stand-ins/desktop/formats/core-audio";
import { toMp4 } from "@/stand-ins/desktop/formats/mp4-sound";
import { type Program, ProgramFailure } from "./play-programs";

/**
 * The system's converter of sounds. It makes the file that it is asked for, an MP4 that every browser plays, but in a
 * coding without loss: AAC takes more than a stand-in should have.
 */
export const afconvert: Program = async ({ parameters }) => {
  const [source, target, ...others] = parameters.slice(4);
  if (parameters.slice(0, 4).join(" ") !== "-f m4af -d aac" || !source || !target || others.length > 0) {
    throw new ProgramFailure("Usage: afconvert -f m4af -d aac input output");
  }
  const sound = readCoreAudio(await readFile(source));
  if (!sound) throw new ProgramFailure("Error: ExtAudioFileOpenURL failed ('typ?')");
  await writeFile(target, toMp4(sound));
  return "";
};
