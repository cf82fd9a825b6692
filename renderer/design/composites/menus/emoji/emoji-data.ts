import { searchKey } from "@/renderer/platform/localization/search-key";
import type { EmojiCounts } from "@/renderer/platform/settings/emoji-usage";
import { stripVariationSelectors } from "./strip-variation-selectors";

export type PickerEmoji = Readonly<{
  emoji: string;
  label: string;
  /** Name and tags in lower case, each word after a space. */
  words: string;
}>;

export type EmojiCategory = Readonly<{
  heading: typeof FAVORITES_HEADING | (typeof EMOJI_CATEGORY_LABELS)[keyof typeof EMOJI_CATEGORY_LABELS];
  emojis: readonly PickerEmoji[];
}>;

/** Favourites first, and only there; then the data set's groups. Emoji newer than `newestVersion` are left out. */
export async function loadPickerEmojiData(
  counts: EmojiCounts,
  newestVersion = Infinity,
): Promise<EmojiCategory[]> {
  const [{ default: entries }, { default: messages }] = await Promise.all([
    import("emojibase-data/en/data.json"),
    import("emojibase-data/en/messages.json"),
  ]);

  const groups = new Map<number | undefined, { heading: EmojiCategory["heading"]; emojis: PickerEmoji[] }>();
  for (const { key, order } of messages.groups) {
    // Components are skin tones and hair, which mean nothing alone.
    if (key !== "component") groups.set(order, { heading: EMOJI_CATEGORY_LABELS[key], emojis: [] });
  }

  const known = new Map<string, PickerEmoji>();
  for (const { emoji, label, tags = [], group, version } of entries) {
    const listed = groups.get(group)?.emojis;
    if (!listed || version > newestVersion) continue;
    const record = { emoji, label: capitalizeFirst(label), words: ` ${wordsOf([label, ...tags].join(" "))}` };
    listed.push(record);
    known.set(stripVariationSelectors(emoji), record);
  }

  const favorites = favoritesOf(counts, known);
  return [
    { heading: FAVORITES_HEADING, emojis: favorites },
    ...[...groups.values()].map(({ heading, emojis }) => ({
      heading,
      emojis: emojis.filter((each) => !favorites.includes(each)),
    })),
  ];
}

/** Keeps the emoji that have a word beginning with each word of the query, and the categories that hold any. */
export function searchEmoji(categories: readonly EmojiCategory[], query: string): readonly EmojiCategory[] {
  const sought = wordsOf(query)
    .split(" ")
    .map((word) => ` ${word}`);
  const pasted = stripVariationSelectors(query.trim());
  const matches = ({ emoji, words }: PickerEmoji) =>
    sought.every((word) => words.includes(word)) || stripVariationSelectors(emoji) === pasted;
  return categories
    .map(({ heading, emojis }) => ({ heading, emojis: emojis.filter(matches) }))
    .filter(({ emojis }) => emojis.length > 0);
}

const FAVORITES_HEADING = "common.emoji.category.favorites";

const EMOJI_CATEGORY_LABELS = {
  "smileys-emotion": "common.emoji.category.smileys_emotion",
  "people-body": "common.emoji.category.people_body",
  "animals-nature": "common.emoji.category.animals_nature",
  "food-drink": "common.emoji.category.food_drink",
  "travel-places": "common.emoji.category.travel_places",
  activities: "common.emoji.category.activities",
  objects: "common.emoji.category.objects",
  symbols: "common.emoji.category.symbols",
  flags: "common.emoji.category.flags",
} as const;

const FAVORITES_LIMIT = 16;
const DEFAULT_FAVORITE_EMOJI = "❤️ 😂 🎉 🙌 🔥 🥰 ✨ 👍 🥳 😍 🤩 😎 🪩 💃 🚀 🌈";

function favoritesOf(counts: EmojiCounts, known: ReadonlyMap<string, PickerEmoji>): PickerEmoji[] {
  const mostUsed = Object.entries(counts)
    .filter(([, count]) => count > 0)
    .sort(([, one], [, other]) => other - one)
    .map(([emoji]) => emoji);
  const wanted = new Set([...mostUsed, ...DEFAULT_FAVORITE_EMOJI.split(" ")].map(stripVariationSelectors));
  return [...wanted].flatMap((emoji) => known.get(emoji) ?? []).slice(0, FAVORITES_LIMIT);
}

function capitalizeFirst(text: string): string {
  return text.charAt(0).toUpperCase() + text.slice(1);
}

/** So that ":heart_eyes" finds "heart-eyes", and "woman's" finds "woman’s". */
function wordsOf(text: string): string {
  return searchKey(text)
    .replace(/[\s:_,'"()-]+/g, " ")
    .trim();
}
