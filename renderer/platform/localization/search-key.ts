/** A text as every search compares it: capitals and accents don't tell names apart. */
export function searchKey(text: string): string {
  return text.normalize("NFD").replace(ACCENTS, "").toLowerCase();
}

/** Not the vowels that Indic scripts write as marks. */
const ACCENTS = /(?=\p{M})\p{Diacritic}/gu;
