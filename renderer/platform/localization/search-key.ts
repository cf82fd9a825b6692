import { plainDigits } from "./plain-digits";

/**
 * A text as every search compares it. Capitals, accents and the ways to write one letter or sign don't tell words apart,
 * and neither does a Korean syllable that is still being typed: "김ㅁ" and "기" are in "김민".
 */
export function searchKey(text: string): string {
  // Searches make thousands at a key press.
  if (/^\p{ASCII}*$/u.test(text)) return text.toLowerCase();
  return plainDigits(text)
    .normalize("NFKD")
    .replace(UNTYPED, "")
    .toLowerCase()
    .replace(OTHER_SPELLINGS, (letter) => PLAIN.get(letter) ?? letter);
}

/** Accents and what nobody sees. Not the vowels that Indic scripts write as marks, but the Arabic hamza. */
const UNTYPED = /(?=\p{M})\p{Diacritic}|[\u0653-\u0655\p{Default_Ignorable_Code_Point}]/gu;

/** What Unicode doesn't take apart. */
const PLAIN: ReadonlyMap<string, string> = new Map([
  ...pairs("đ ð ħ ı ł ø ŧ ə ς ß æ œ þ", "d d h i l o t e σ ss ae oe th"),
  // Keyboards have the plain ones, which are often replaced as somebody writes.
  ...pairs("‘ ’ ‚ ‛ ′ ʻ ʼ ׳", "'"),
  ...pairs("“ ” „ ‟ « » ״", '"'),
  ...pairs("‐ ‒ – — ― − ־", "-"),
  // Persian and Arabic keyboards have their own, and people leave out dots.
  ...pairs("ی ى ک ة ٱ", "ي ي ك ه ا"),
  // The consonant that ends a syllable may begin the next one, and a vowel may grow.
  ...pairs(
    "ᆨ ᆩ ᆪ ᆫ ᆬ ᆭ ᆮ ᆯ ᆰ ᆱ ᆲ ᆳ ᆴ ᆵ ᆶ ᆷ ᆸ ᆹ ᆺ ᆻ ᆼ ᆽ ᆾ ᆿ ᇀ ᇁ ᇂ",
    "ᄀ ᄁ ᄀᄉ ᄂ ᄂᄌ ᄂᄒ ᄃ ᄅ ᄅᄀ ᄅᄆ ᄅᄇ ᄅᄉ ᄅᄐ ᄅᄑ ᄅᄒ ᄆ ᄇ ᄇᄉ ᄉ ᄊ ᄋ ᄌ ᄎ ᄏ ᄐ ᄑ ᄒ",
  ),
  ...pairs("ᅪ ᅫ ᅬ ᅯ ᅰ ᅱ ᅴ", "ᅩᅡ ᅩᅢ ᅩᅵ ᅮᅥ ᅮᅦ ᅮᅵ ᅳᅵ"),
]);
const OTHER_SPELLINGS = new RegExp(`[${[...PLAIN.keys()].join("")}]`, "g");

/** `plain` has a spelling for each letter, or one for all. */
function pairs(letters: string, plain: string): [string, string][] {
  const spellings = plain.split(" ");
  return letters.split(" ").map((letter, index) => [letter, spellings[index] ?? plain]);
}
