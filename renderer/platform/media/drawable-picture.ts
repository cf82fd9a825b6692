import { createContext } from "react";
import type { ConvertHeif } from "@/renderer/platform/host/photo-library";

/** Absent where the system can't. */
export const ConvertHeifContext = createContext<ConvertHeif | undefined>(undefined);

/** AVIF pictures begin alike, and the page draws them itself. */
const HEIF_HEAD = /^.{4}ftyp(?!.{0,32}avi[fs])(?:hei|hev|mif1|msf1)/s;
const HEAD_BYTES = 48;

/** The picture in a format that the page draws. Phones and mail programs also name a HEIC picture “.JPG”. */
export async function drawablePicture(
  picture: File,
  convertHeif: ConvertHeif | undefined,
  signal: AbortSignal,
): Promise<File> {
  const head = new TextDecoder("latin1").decode(await picture.slice(0, HEAD_BYTES).arrayBuffer());
  if (!HEIF_HEAD.test(head)) return picture;
  const converted = await convertHeif?.(picture, signal);
  if (!converted) throw new Error("The picture did not convert");
  return converted;
}
