/*
 * Tells the size of a picture or writes it as a JPEG to another path, depending on whether `--out`
 * was given. A JPEG found inside the file takes the file's place before anything is measured, so
 * both ways work on the same bytes.
 */
import { readFile, writeFile } from "node:fs/promises";
import { jpegIn } from "@/stand-ins/desktop/formats/heif";
import { toJpeg } from "@/stand-ins/desktop/sources/pictures";
import { pictureSize } from "@/stand-ins/service/chat/pictures";
import { type Program, ProgramFailure } from "./play-programs";

/** The system's picture tool, for the pictures that a browser can draw. Of HEIF files those are the ones with a JPEG. */
export const sips: Program = async ({ parameters }) => {
  const { path, asked, side, target } = readParameters(parameters);
  const file = await readFile(path);
  const picture = jpegIn(file) ?? file;
  const size = pictureSize(picture);
  if (!size) throw new ProgramFailure("Error: Cannot extract image from file.", 13);
  if (target === undefined) {
    const facts: Readonly<Record<string, number>> = { pixelWidth: size.width, pixelHeight: size.height };
    return `${path}\n${asked.map((name) => `  ${name}: ${facts[name] ?? "<nil>"}\n`).join("")}`;
  }
  // Every JPEG starts with these two bytes. Any other picture that got a size above is handed on
  // as a PNG.
  const isJpeg = picture.readUInt16BE(0) === 0xffd8;
  // A JPEG for which no side was asked is written byte for byte, without a second loss from
  // encoding.
  const isKept = isJpeg && side === undefined;
  const converted = isKept ? picture : await toJpeg(isJpeg ? "image/jpeg" : "image/png", picture, size, side);
  await writeFile(target, converted);
  return `${path}\n  ${target}\n`;
};

function readParameters(parameters: readonly string[]) {
  const asked: string[] = [];
  let path = "";
  let side: number | undefined;
  let target: string | undefined;
  // The loop and `next` share one iterator, so an option takes its value out of the loop: `-Z 800
  // a.png` gives the side 800 and the path "a.png", and 800 is never taken for a path.
  const rest = parameters.values();
  const next = () => rest.next().value ?? "";
  for (const word of rest) {
    if (word === "-g") asked.push(next());
    else if (word === "-Z") side = Number(next());
    else if (word === "--out") target = next();
    else if (word !== "-s") path = word;
    else if (next() === "format" && next() !== "jpeg")
      throw new ProgramFailure("The stand-in only makes JPEGs");
  }
  return { path, asked, side, target };
}
