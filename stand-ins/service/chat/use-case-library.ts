/** A ready-made request to the assistant. */
export type UseCaseRecord = Readonly<{
  /** How links named it before it had a slug. */
  id: string;
  /**
   * Recommendations point to a use case by this, so a slug changed in the rows has to change there
   * too.
   */
  slug: string;
  title: string;
  category: string;
  summary: string;
  /**
   * Follows the place of the row and not its slug, so a row that moves gets another picture.
   */
  art: string;
  ask: string;
  /**
   * Absent, not undefined, on those without one.
   */
  orb?: Readonly<{ src: string; tint: string }>;
}>;

/** `personal` ones have a topic of the person's own. */
export type Recommendation = Readonly<{
  /**
   * Meant to match a slug of USE_CASES, but its type is a plain string, so the type checker won't
   * catch a misspelt one.
   */
  slug: string;
  /**
   * May differ from the use case's own title: "packing-list" is "Pack for a trip" in the library
   * and "Pack for four days in Lisbon" here.
   */
  title: string;
  personal?: boolean;
  topic_summary?: string;
}>;

/** Slug, title, category, summary and what the person asks. */
const ROWS = [
  ["meal-plan", "A week of dinners", "Home", "With one shopping list", "Plan five dinners for me."],
  ["packing-list", "Pack for a trip", "Travel", "Only what you’ll use", "Help me pack for a trip."],
  ["reading-list", "What to read next", "Leisure", "From books you loved", "Find my next book."],
  ["calm-inbox", "A calmer inbox", "Work", "What needs you today", "Sort my e-mail with me."],
  ["first-run", "Run five kilometres", "Health", "In eight gentle weeks", "Make me a running plan."],
  ["gift-ideas", "A gift that fits", "People", "For one person in particular", "Help me find a gift."],
  ["room-makeover", "Rearrange a room", "Home", "With what you have", "Help me rearrange a room."],
  ["language-buddy", "Practise a language", "Learning", "Ten minutes a day", "Teach me some phrases."],
  ["weekend-away", "A weekend by train", "Travel", "Close by, and new to you", "Plan a weekend by train."],
  ["tidy-budget", "Where the money goes", "Money", "One page a month", "Help me make a budget."],
  ["window-garden", "Herbs on the sill", "Home", "From seed to supper", "Help me grow herbs."],
  ["hard-talk", "Prepare a hard talk", "People", "Say it kindly and plainly", "Help me prepare a talk."],
] as const;

/**
 * Both id and art come from the index, so new rows belong at the end. One put in the middle would
 * shift the ids after it, and a link that names a use case by id would lead to its neighbour.
 */
export const USE_CASES: readonly UseCaseRecord[] = ROWS.map(
  ([slug, title, category, summary, ask], index) => {
    // The fourth row, with index 3, gets idea-art/87. Multiples of 29 keep the paths distinct.
    const art = `idea-art/${index * 29}`;
    // Always 24 characters: the prefix of three, then the row's number, counted from 1 and filled
    // up with zeros to 21 digits.
    const id = `64c${String(index + 1).padStart(21, "0")}`;
    // Spreading `false` adds no field, so only the rows with index 0, 3, 6 and 9 get an orb, from
    // "meal-plan" to "tidy-budget".
    return {
      id,
      slug,
      title,
      category,
      summary,
      art,
      ask,
      ...(index % 3 === 0 && { orb: { src: art, tint: "#7c6bd6" } }),
    };
  },
);

/**
 * The personal entries bring a title and a topic_summary of their own; the others repeat the title
 * from the library.
 */
export const RECOMMENDED: readonly Recommendation[] = [
  {
    slug: "packing-list",
    title: "Pack for four days in Lisbon",
    personal: true,
    topic_summary:
      "Mild days, steep streets and one small bag. Start from the weather and what we have planned.",
  },
  { slug: "reading-list", title: "What to read next" },
  {
    slug: "language-buddy",
    title: "Portuguese for the tram and the table",
    personal: true,
    topic_summary: "Ten minutes a day until Friday: greetings, numbers, and how to ask for the bill.",
  },
  { slug: "calm-inbox", title: "A calmer inbox" },
  { slug: "weekend-away", title: "A weekend by train" },
];

/** What the assistant is told when somebody starts from a use case. */
export function instructionsOf({ title }: UseCaseRecord): string {
  // Only the title goes in. The person's own request, `ask`, isn't part of these instructions.
  return `${title}

Before you start, ask me what you need to know, one question at a time.
Then show me a first version that fits on one screen, and say what you left out.
Keep what we agree on, and come back to it when it matters.`;
}
