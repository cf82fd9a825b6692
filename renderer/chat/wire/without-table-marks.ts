/**
 * The ruler below a table's heading, two borders side by side, or three in a line that begins or ends with one: commands
 * in several lines begin or end those with a pipe, too.
 */
const TABLE = /\|(?:\s*:?-{3}|\s+\|)|^…?[^\S\n]*\|\s(?:[^|\n]+\|){2}|(?:\|[^|\n]+){2}\s\|[^\S\n]*$/m;
const BORDERS = /\|(?:\s*:?-{2,}:?\s*(?:\||$))*/g;

/**
 * For the service's previews of messages. They can begin and end within a table, often on one line, where no parser
 * finds it. The `whole` preview tells that there is one, when the text is only a piece of it.
 */
export function withoutTableMarks(text: string, whole = text): string {
  return TABLE.test(whole) ? text.replace(BORDERS, " ") : text;
}
