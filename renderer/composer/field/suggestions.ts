import { createLogger } from "@/packages/log/logger";
import type { Person } from "@/renderer/platform/people/person";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import {
  fullNameTokenAt,
  matchFullNames,
  matchMentions,
  mentionedRanges,
  mentionTokenAt,
} from "@/renderer/transcript/mentions/mention-grammar";
import { type EmojiShortcuts, emojiTokenAt, matchEmoji, type NamedEmoji } from "./emoji-shortcuts";
import type { TextRange } from "./field-control";

/** The list that the word at the caret asks for. There is at most one, and people come before emoji. */
export type Offer = Candidates &
  Readonly<{
    listId: string;
    token: Token;
    /** -1 while the word may as well be ordinary text. Enter is then for the message. */
    activeIndex: number;
  }>;

type Token = TextRange & Readonly<{ query: string }>;
type Candidates = Readonly<
  { kind: "mention"; candidates: readonly Person[] } | { kind: "emoji"; candidates: readonly NamedEmoji[] }
>;

type CaretPlace = Readonly<{
  text: string;
  caret: TextRange;
  people: readonly Person[];
  isComposing?: boolean;
}>;

export type Suggestions = Observable<Offer | undefined> &
  Readonly<{
    /** Nothing while the field has no caret that a list could belong to. */
    follow(place: CaretPlace | undefined): void;
    /** Goes round at both ends. */
    highlight(index: number): void;
    /** Closes the list until the word changes. */
    dismiss(): void;
    isDismissed(): boolean;
    emojiShortcuts(): EmojiShortcuts | undefined;
  }>;

type Needs = Readonly<{
  id: string;
  loadEmoji(): Promise<EmojiShortcuts>;
  /** When the page has time for what may never be wanted. */
  untilIdle(): Promise<void>;
}>;

const log = createLogger("composer");
/** A public chat may have thousands, and one more letter finds anyone faster than scrolling. */
const MAX_PEOPLE = 24;

export function createSuggestions({ id, loadEmoji, untilIdle }: Needs): Suggestions {
  const offer = createObservableValue<Offer | undefined>(undefined);
  let place: CaretPlace | undefined;
  let dismissedKey: string | undefined;
  let emoji: EmojiShortcuts | undefined;
  let isLoadingEmoji = false;
  let isPrepared = false;

  return {
    getSnapshot: offer.getSnapshot,
    subscribe: offer.subscribe,
    follow(next) {
      if (next && place && isSamePlace(next, place)) return;
      place = next;
      refresh();
      if (next) prepare();
    },
    highlight(index) {
      const shown = offer.getSnapshot();
      if (!shown) return;
      const { length } = shown.candidates;
      const activeIndex = (Math.max(index, -1) + length) % length;
      if (activeIndex !== shown.activeIndex) offer.set({ ...shown, activeIndex });
    },
    dismiss() {
      dismissedKey = keyOf(offer.getSnapshot());
      offer.set(undefined);
    },
    isDismissed: () => dismissedKey !== undefined,
    emojiShortcuts: () => emoji,
  };

  function refresh(): void {
    const shown = offer.getSnapshot();
    const next = place && (mentionOffer(place) ?? emojiOffer(place));
    // A dismissal outlasts a look into another window, but not a change of the word.
    if (place && keyOf(next) !== dismissedKey) dismissedKey = undefined;
    if (!next || dismissedKey !== undefined) offer.set(undefined);
    else if (!shown || keyOf(shown) !== keyOf(next)) offer.set(next);
    else offer.set({ ...next, activeIndex: activeIndexIn(next, shown) });
  }

  function mentionOffer({ text, caret, people }: CaretPlace): Offer | undefined {
    if (people.length === 0) return undefined;
    const token = mentionTokenAt(text, caret.start, caret.end);
    if (token)
      return offerOf(token, matchMentions(people, token.query), isWholeMention(text, token, people) ? -1 : 0);
    const name = fullNameTokenAt(text, caret.start, caret.end);
    if (!name) return undefined;
    // A username with text after it, unless somebody else's name begins with both.
    const [handle = ""] = name.query.toLowerCase().split(" ");
    const mentioned = people.find(({ username }) => username.toLowerCase() === handle);
    const others = matchFullNames(people, name.query).filter((person) => person !== mentioned);
    return offerOf(name, others, mentioned ? -1 : 0);
  }

  function offerOf(token: Token, people: readonly Person[], activeIndex = 0): Offer | undefined {
    if (people.length === 0) return undefined;
    const shown = offer.getSnapshot();
    const isShown = shown?.kind === "mention" && keyOf(shown) === keyOf({ kind: "mention", token });
    // Whoever is found late comes behind whom the list shows, as in `useFoundOrder`.
    const kept = isShown
      ? shown.candidates.flatMap(({ id }) => people.find((person) => person.id === id) ?? [])
      : [];
    const candidates = [...new Set([...kept, ...people])].slice(0, MAX_PEOPLE);
    return { kind: "mention", listId: `${id}mentions`, token, candidates, activeIndex };
  }

  function emojiOffer({ text, caret, isComposing }: CaretPlace): Offer | undefined {
    const token = isComposing ? undefined : emojiTokenAt(text, caret);
    if (!token) return undefined;
    void fetchEmoji();
    const candidates = emoji ? matchEmoji(emoji, token.query) : [];
    if (candidates.length === 0) return undefined;
    return { kind: "emoji", listId: `${id}emoji`, token, candidates, activeIndex: 0 };
  }

  /** For whoever writes: an Enter right after the first `:name` would send it as it is, before there is a list. */
  function prepare(): void {
    if (isPrepared) return;
    isPrepared = true;
    void untilIdle().then(fetchEmoji);
  }

  async function fetchEmoji(): Promise<void> {
    if (emoji || isLoadingEmoji) return;
    isLoadingEmoji = true;
    try {
      emoji = await loadEmoji();
      refresh();
    } catch (error) {
      log.warning("Could not load the emoji", { error });
    }
    isLoadingEmoji = false;
  }
}

/**
 * Whether the word names somebody in full, and may end the message: “thanks @maya”. A name with nothing around it only
 * begins one.
 */
function isWholeMention(text: string, { start, end }: TextRange, people: readonly Person[]): boolean {
  if (text.trim() === text.slice(start, end)) return false;
  return mentionedRanges(text, people).some((mention) => mention.start === start && mention.end === end);
}

export function optionId(listId: string, index: number): string {
  return `${listId}-${index}`;
}

/** The highlight stays with whom it is on, though somebody above has left. */
function activeIndexIn({ candidates }: Offer, shown: Offer): number {
  const idOf = (candidate?: Person | NamedEmoji) =>
    candidate && ("emoji" in candidate ? candidate.name : candidate.id);
  const activeId = idOf(shown.candidates[shown.activeIndex]);
  const index = candidates.findIndex((candidate) => idOf(candidate) === activeId);
  return index < 0 ? Math.min(shown.activeIndex, candidates.length - 1) : index;
}

function keyOf(offer: Pick<Offer, "kind" | "token"> | undefined): string | undefined {
  return offer && `${offer.kind}:${offer.token.start}:${offer.token.query}`;
}

function isSamePlace(a: CaretPlace, b: CaretPlace): boolean {
  return (
    a.caret.start === b.caret.start &&
    a.caret.end === b.caret.end &&
    a.people === b.people &&
    a.isComposing === b.isComposing &&
    a.text === b.text
  );
}
