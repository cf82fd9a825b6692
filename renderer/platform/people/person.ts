import * as z from "zod/mini";
import { resolveAddress } from "@/renderer/platform/api/resolve-address";
import { lenientRecord, optionalText, someText } from "@/renderer/platform/api/wire-schemas";

/** Their username is unique. What they call themselves is their own word, and may be anybody else's. */
export type Person = Readonly<{
  id: string;
  username: string;
  displayName?: string;
  avatarUrl?: string;
  /** In place of the first name, where that would mean somebody else with whom the viewer has a chat, too. */
  nameAlone?: string;
}>;

const LONGEST_NAME = 48;

/** What is written with joiners that show nothing themselves, but change the letters beside them. */
const JOINED_SCRIPTS = "Arab Syrc Nkoo Mong Deva Beng Guru Gujr Orya Taml Telu Knda Mlym Sinh Khmr Mymr"
  .split(" ")
  .map((script) => String.raw`\p{scx=${script}}`)
  .join("");

/** Of what can't be seen, that which a script or an emoji needs where it stands. */
const NEEDED = [
  String.raw`(?<=[${JOINED_SCRIPTS}])[\u200C\u200D]`,
  String.raw`(?<=\p{Script=Mongolian})[\u180B-\u180D\u180F]`,
  String.raw`(?<=\p{Script=Han})[\uFE00-\uFE0F\u{E0100}-\u{E01EF}]`,
  String.raw`(?<=\p{Emoji})\uFE0F`,
  String.raw`(?<=\p{Extended_Pictographic}[\uFE0F\p{Emoji_Modifier}]?)\u200D(?=\p{Extended_Pictographic})`,
  // A region's flag spells its code.
  String.raw`(?<=\u{1F3F4}[\u{E0061}-\u{E007A}]{0,5})[\u{E0061}-\u{E007F}]`,
].join("|");
const UNSEEN = new RegExp(
  String.raw`(${NEEDED})|(?!\s(?<!\uFEFF))[\p{Default_Ignorable_Code_Point}\p{Cc}\p{Cs}]`,
  "gu",
);

/** A name as it can stand anywhere: a readable line of bearable length. */
export function readableName(text: string): string {
  const name = readableLine(text);
  if (name.length <= LONGEST_NAME) return name;
  const letters = [...name];
  return letters.length > LONGEST_NAME ? `${letters.slice(0, LONGEST_NAME).join("").trim()}…` : name;
}

/** What somebody calls a thing, in one line in which all can be seen. */
export function readableLine(text: string): string {
  return (
    text
      .replace(UNSEEN, "$1")
      // A phone number that stands for a name has spaces that don't wrap, and Japanese has one of its own.
      .replace(/[\s\u2800]{2,}|[^\S\u00A0\u3000]|\u2800/g, " ")
      .trim()
  );
}

/** Of a name that shows nothing, nothing is left. */
export const optionalName = z.pipe(
  optionalText,
  z.transform((text) => (text && readableName(text)) || undefined),
);

export const personSchema = lenientRecord({
  id: someText,
  username: z.string(),
  displayName: optionalName,
  avatarUrl: optionalText,
});

/** The service may write the picture's address relative to its own. */
export function withAbsolutePicture<Someone extends Person>(person: Someone, baseUrl: string): Someone {
  return person.avatarUrl ? { ...person, avatarUrl: resolveAddress(person.avatarUrl, baseUrl) } : person;
}
