/**
 * The texts of one language by key: dotted lower-case words such as `menu.file.close_window`. A text that
 * names something is a function of one record of named arguments, the same in every language.
 *
 * The English catalogue `satisfies` this type, so that its own type has every key with the arguments it
 * takes; translations are written against that one.
 */
export type MessageCatalogue = Readonly<Record<string, string | ((values: never) => string)>>;

/** Lays a translation over the English texts. A key that it lacks reads English. */
export function overlayCatalogue<Copy extends MessageCatalogue>(
  english: Copy,
  translation: Readonly<Partial<Copy>>,
): Readonly<Copy> {
  return { ...english, ...translation };
}
