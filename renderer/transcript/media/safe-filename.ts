import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Most file systems end a name at 255 bytes, and a download in progress needs some of them. */
const MAX_NAME_BYTES = 200;

/** What draws nothing or turns the reading direction. The two joiners stay, since scripts and emoji need them. */
const HIDDEN = /(?![\u200C\u200D])[\p{Cc}\p{Cf}\p{Cs}]/gu;
/** With the letters that are drawn as a blank. */
const BLANKS = /[\s\u115F\u1160\u2800\u3164\uFFA0]+/g;

/** A stranger's name for a file as it is shown and saved: no folders, and nothing that hides its extension. */
export function safeFilename(filename: string): string {
  // On a Mac, a backslash is a letter like any other.
  const folderEnd = /^(?:\w:|\.*)\\/.test(filename) ? /[/\\]/ : "/";
  const lastPart = filename.split(folderEnd).findLast(Boolean) ?? "";
  const name = lastPart
    .replaceAll("\\", "_")
    .replace(HIDDEN, (character) => (/[\t\n\r]/.test(character) ? " " : ""))
    .replace(BLANKS, " ")
    .trim()
    // Windows drops these, so that “setup.exe.” is a program.
    .replace(/(?<![. \u200C\u200D])[. \u200C\u200D]+$/, "");
  return name ? shortened(name) : rendererCopy["chat.file.unnamed"];
}

/** Of a safe name, in lower case and without its dot. The end of “Draft 1.2” is none. */
export function extensionOf(name: string): string | undefined {
  return /.\.((?=\d*[a-z])[a-z\d_-]{1,20})$/i.exec(name)?.[1]?.toLowerCase();
}

function shortened(name: string): string {
  const encoder = new TextEncoder();
  if (encoder.encode(name).length <= MAX_NAME_BYTES) return name;
  const extension = extensionOf(name);
  const end = `…${extension ? name.slice(-extension.length - 1) : ""}`;
  const { read } = encoder.encodeInto(name, new Uint8Array(MAX_NAME_BYTES - encoder.encode(end).length));
  return name.slice(0, read) + end;
}
