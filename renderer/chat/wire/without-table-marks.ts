/** An outer border of a row, or the ruler below a table's heading. */
const TABLE = /^…?\s*\|\s|\s\|\s*$|\|\s*:?-{3}/m;
const BORDERS = /\|(?:\s*:?-{2,}:?\s*(?:\||$))*/g;

/**
 * For the service's previews of messages. They can begin and end within a table, often on one line, where no parser
 * finds it. The `whole` preview tells that there is one, when the text is only a piece of it.
 */
export function withoutTableMarks(text: string, whole = text): string {
  return TABLE.test(whole) ? text.replace(BORDERS, " ") : text;
}
