// Runs in the service and in a page's tests alike, so a specimen is plain data and imports nothing of Node.

/** Where a specimen is shown. */
export type CardScene = Readonly<{
  /** Who looks at it. */
  viewer: CardPerson;
  /** Another member of the chat, whom a card may have asked instead. */
  other: CardPerson;
  threadId: string;
  /** Now, in epoch milliseconds. */
  now: number;
  /** For whatever a card names: a new one each time. */
  newId(): string;
  /** The address of a picture. */
  picture(subject: PictureSubject): string;
}>;

export type CardPerson = Readonly<{ id: string; name: string }>;

export const PICTURE_SUBJECTS = [
  "bedroom",
  "facade",
  "pool",
  "dining-room",
  "dish",
  "chair",
  "headphones",
  "backpack",
  "landscape",
] as const;

export type PictureSubject = (typeof PICTURE_SUBJECTS)[number];

/** A use of a tool and its result, in the service's own names. */
export type ToolSpecimen = Readonly<{
  /** Where the result names the use that it belongs to. */
  id?: string;
  tool: string;
  input?: Readonly<Record<string, unknown>>;
  /** "succeeded" unless it says otherwise. */
  phase?: "scheduled" | "running" | "succeeded" | "failed" | "cancelled" | "interrupted" | "unavailable";
  summary?: string;
  /** The result's. */
  content?: unknown;
  decision?: Readonly<{ outcome: string; user_id: string; at: string; purchase_state?: unknown }>;
  /** What the transcript says where it has no card. */
  label?: string;
  loading_label?: string;
}>;

/** What one message shows: a card, several tools whose cards the transcript joins, or a phone call. */
export type CardSpecimen = ToolSpecimen | readonly ToolSpecimen[] | PhoneCallSpecimen;

type PhoneCallSpecimen = Readonly<{ phone_call: { id: string; state: string; [field: string]: unknown } }>;

/** The states of a family's cards by their names, which are typed after “card” and the family's own. */
export type SpecimenFamily = (scene: CardScene) => Readonly<Record<string, CardSpecimen>>;
