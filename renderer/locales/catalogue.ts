/**
 * The texts of one language by key. `{name}` marks where an argument goes: the same names in every language,
 * each once.
 */
export type Catalogue = Readonly<Record<string, string | CountedText>>;

/**
 * A text that follows its argument `count`. Nothing counted takes `zero`, any other count the form of the
 * language's plural rules, and `other` where the language writes no form of its own.
 */
export type CountedText = Readonly<{
  zero: string;
  one?: string;
  two?: string;
  few?: string;
  many?: string;
  other: string;
}>;

/** A translation may lack keys, which then read English, but a text stays a text and a count a count. */
export type TranslationOf<English extends Catalogue> = {
  readonly [Key in keyof English]?: English[Key] extends string ? string : CountedText;
};
