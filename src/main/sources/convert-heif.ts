/*
 * Turns a HEIF picture into JPEG bytes with the system's picture tool, which works on files. The
 * bytes are written to a private folder, measured, converted and read back, and a failure at any
 * of these steps is logged and becomes null.
 */
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { photoOpenSide } from "@/packages/desktop-contract/photo-library";
import { pictureSchema } from "@/packages/desktop-contract/value-schemas";
import { createLogger } from "@/packages/log/logger";
import { inPrivateFolder } from "@/src/main/files/private-folder";
import { type RunProgram, runProgram } from "./run-program";

const log = createLogger("desktop");
const PICTURE_TOOL = "/usr/bin/sips";
const TIMEOUT_MS = 30_000;

/** A HEIF picture as a JPEG that is no larger than an opened photo. It keeps its orientation as a note in the file. */
export async function convertHeif(
  picture: Uint8Array,
  run: RunProgram = runProgram,
): Promise<Uint8Array<ArrayBuffer> | null> {
  try {
    return await inPrivateFolder("vesk-heif-", async (folder) => {
      const source = join(folder, "picture.heic");
      const target = join(folder, "picture.jpeg");
      await writeFile(source, picture);
      const size = await run(PICTURE_TOOL, ["-g", "pixelWidth", "-g", "pixelHeight", source], TIMEOUT_MS);
      // The tool would also enlarge.
      const limit = longestSide(size) > photoOpenSide ? ["-Z", String(photoOpenSide)] : [];
      const format = ["-s", "format", "jpeg", "-s", "formatOptions", "best"];
      await run(PICTURE_TOOL, [...format, ...limit, source, "--out", target], TIMEOUT_MS);
      // The target must be read and checked in here, as the folder is removed once this callback
      // ends.
      return pictureSchema.parse(await readFile(target));
    });
  } catch (error) {
    log.warning("A HEIC picture did not convert", { error });
    return null;
  }
}

function longestSide(output: string): number {
  // An answer with "pixelWidth: 4000" and "pixelHeight: 3000" gives 4000. Without exactly two
  // sides it throws, which convertHeif turns into null.
  const sides = [...output.matchAll(/pixel(?:Width|Height): (\d+)/g)].map(([, side]) => Number(side));
  if (sides.length !== 2) throw new Error("The picture has no size");
  return Math.max(...sides);
}
