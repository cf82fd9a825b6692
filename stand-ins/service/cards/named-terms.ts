import { type MessageRecord, textOf } from "@/stand-ins/service/chat/records";

/**
 * Whether a message names what its card says by now, in the lines below its request: words by how they begin, since a policy
 * is long, and numbers, such as a price or the day of a date, in any way of writing. The card may have been written anew since
 * the person's press. What is empty or 0 needs no name.
 */
export function stillNames(
  message: MessageRecord,
  terms: readonly (string | number | null | undefined)[],
): boolean {
  const [, ...lines] = textOf(message).split("\n");
  const named = lines.join("\n");
  const numbers = (named.match(/\d+(?:[.,]\d+)*/g) ?? []).map(digitsOf);
  return terms.every((term) => {
    if (!term) return true;
    if (typeof term === "string") return named.includes(term.slice(0, 60).split("\n", 1).join());
    return numbers.includes(digitsOf(Number.isInteger(term) ? `${term}` : term.toFixed(2)));
  });
}

function digitsOf(text: string): string {
  return text.replaceAll(/\D/g, "");
}
