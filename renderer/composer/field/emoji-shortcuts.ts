import { newestEmojiVersion } from "@/renderer/design/composites/menus/emoji/newest-emoji-version";
import { onDemand } from "@/renderer/platform/on-demand";
import type { TextRange } from "./field-control";

export type NamedEmoji = Readonly<{ name: string; emoji: string }>;

/** Emoji by their short names, such as `tada`. An emoji may have several. */
export type EmojiShortcuts = ReadonlyMap<string, string>;

export const { load: loadEmojiShortcuts } = onDemand(() => readEmojiShortcuts(newestEmojiVersion));

export async function readEmojiShortcuts(newestVersion: () => number): Promise<EmojiShortcuts> {
  const [{ default: entries }, { default: names }] = await Promise.all([
    import("emojibase-data/en/data.json"),
    import("emojibase-data/en/shortcodes/emojibase.json"),
  ]);
  const newest = newestVersion();
  const shortcuts = new Map<string, string>();
  for (const { emoji, hexcode, group, version } of entries) {
    // The letters that flags are made of have no group.
    if (group === undefined || version > newest) continue;
    for (const name of [names[hexcode] ?? []].flat()) shortcuts.set(name, emoji);
  }
  return shortcuts;
}

/** Longer than any name, and keeps the work of a key press the same in a text of any length. */
const LOOK_BACK = 80;

/** The `:name` that ends at the caret. Its colon starts a word, so a time or an address is never one. */
export function emojiTokenAt(text: string, caret: TextRange): (TextRange & { query: string }) | undefined {
  const word = wordEndingAt(text, caret);
  const query = word && /^:([\w+-]+)$/.exec(word.text)?.[1];
  return word && query ? { start: word.start, end: word.end, query } : undefined;
}

/** A single letter is an emoticon such as ":D", after which Enter must send. */
const MIN_QUERY_LENGTH = 2;
const MAX_MATCHES = 8;

/** Names that begin with the query, then those with a later word that does; the shorter first, each emoji once. */
export function matchEmoji(shortcuts: EmojiShortcuts, query: string): NamedEmoji[] {
  if (query.length < MIN_QUERY_LENGTH) return [];
  const sought = query.toLowerCase();
  const laterWord = `_${sought}`;
  const matches: (NamedEmoji & { rank: number })[] = [];
  for (const [name, emoji] of shortcuts) {
    if (name.startsWith(sought)) matches.push({ name, emoji, rank: 0 });
    else if (name.includes(laterWord)) matches.push({ name, emoji, rank: 1 });
  }
  matches.sort((a, b) => a.rank - b.rank || a.name.length - b.name.length);

  const best = new Map<string, NamedEmoji>();
  for (const { name, emoji } of matches) if (!best.has(emoji)) best.set(emoji, { name, emoji });
  return [...best.values()].slice(0, MAX_MATCHES);
}

/** The emoticon or `:name:` that ends at the caret, with the emoji that it stands for. */
export function finishedEmojiAt(
  text: string,
  caret: TextRange,
  shortcuts: EmojiShortcuts | undefined,
): (TextRange & { emoji: string }) | undefined {
  const word = wordEndingAt(text, caret);
  if (!word) return undefined;
  const name = /^:([\w+-]+):$/.exec(word.text)?.[1];
  const emoji = name ? shortcuts?.get(name.toLowerCase()) : EMOTICONS.get(word.text);
  return emoji ? { start: word.start, end: word.end, emoji } : undefined;
}

/** Not the data set's own list, which would also rewrite "8)", "D:" and "xo" in a plain sentence. */
const EMOTICONS: ReadonlyMap<string, string> = new Map(
  Object.entries({
    "🙂": ":) :-)",
    "😄": ":D :-D",
    "😉": ";) ;-)",
    "😛": ":P :p :-P :-p",
    "😜": ";P ;p",
    "😂": ":')",
    "😘": ":* :-*",
    "😮": ":O :o :-O :-o",
    "😐": ":| :-|",
    "😕": ":/ :-/",
    "🙁": ":( :-(",
    "😢": ":'(",
    "😠": ">:(",
    "❤️": "<3",
    "💔": "</3",
  }).flatMap(([emoji, spellings]) => spellings.split(" ").map((spelling) => [spelling, emoji] as const)),
);

/** Nothing after a backtick: in and around code the person means the characters. */
function wordEndingAt(text: string, { start, end }: TextRange) {
  if (start !== end || /\S/.test(text.charAt(end))) return undefined;
  const word = /\S*$/.exec(text.slice(Math.max(0, end - LOOK_BACK), end))?.[0];
  if (!word || word.length === LOOK_BACK || text.lastIndexOf("`", end) >= 0) return undefined;
  return { text: word, start: end - word.length, end };
}
