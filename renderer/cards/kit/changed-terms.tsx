import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./changed-terms.module.css";
import type { Term } from "./use-read-terms";

type Props = Readonly<{ before: readonly Term[]; now: readonly Term[] }>;

/** Says that something has changed since it was read, and what: the old words struck out beside the new ones. */
export function ChangedTerms({ before, now }: Props) {
  const places = Array.from({ length: Math.max(before.length, now.length) }, (_, place) => place);
  const changes = places.flatMap((place) => {
    if (isSameTerm(before[place], now[place])) return [];
    return [{ place, ...differenceOf(wordsIn(before[place]), wordsIn(now[place])) }];
  });
  return (
    <>
      {rendererCopy["chat.tool.changed"]}
      {changes.length > 0 && (
        <ul className={styles.changes}>
          {changes.map(({ place, old, latest }) => (
            <li key={place}>
              {old && <del dir="auto">{old}</del>}
              {latest && <ins dir="auto">{latest}</ins>}
            </li>
          ))}
        </ul>
      )}
    </>
  );
}

export function isSameTerm(one: Term, other: Term): boolean {
  const [first, second] = [wordsIn(one), wordsIn(other)];
  return first === second || first === bareIn(other) || second === bareIn(one);
}

function wordsIn(term: Term): string {
  return (typeof term === "object" ? term.words : term) ?? "";
}

function bareIn(term: Term): string | undefined {
  return typeof term === "object" ? term.bare : undefined;
}

/** What fits beside a button as a whole. */
const SHORT = 80;
/** Words and the spaces between them that a long text shows around what has changed in it. */
const AROUND = 8;

/** Of long texts, such as those of an e-mail, only where they differ. */
function differenceOf(old: string, latest: string): Readonly<{ old: string; latest: string }> {
  if (Math.max(old.length, latest.length) <= SHORT) return { old, latest };
  const [was, is] = [old, latest].map(wordsOf) as [string[], string[]];
  const shorter = Math.min(was.length, is.length);
  let start = 0;
  while (start < shorter && was[start] === is[start]) start += 1;
  let end = 0;
  while (end < shorter - start && was.at(-1 - end) === is.at(-1 - end)) end += 1;
  const cut = (words: readonly string[]) => {
    const [from, to] = [Math.max(0, start - AROUND), words.length - Math.max(0, end - AROUND)];
    const text = words.slice(from, to).join("").trim();
    return `${from > 0 ? "…" : ""}${text}${to < words.length ? "…" : ""}`;
  };
  return { old: cut(was), latest: cut(is) };
}

function wordsOf(text: string): string[] {
  const words = new Intl.Segmenter(undefined, { granularity: "word" });
  return Array.from(words.segment(text), ({ segment }) => segment);
}
