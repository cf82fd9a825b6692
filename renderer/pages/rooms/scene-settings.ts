/** Somebody of the scene, by their place among the people, and from when until when, in seconds. */
export type Cue = Readonly<{ place: number; from: number; until: number }>;

/** What the page's address says of a scene, so that one address gives one picture. */
export type SceneSettings = Readonly<{
  room: string;
  width: number;
  height: number;
  /** Whatever the system says. */
  isReduced: boolean;
  people: number;
  faces: FaceKind;
  /** Whether it is known where the people are. */
  hasPlaces: boolean;
  speakers: readonly Cue[];
  hands: readonly Cue[];
  reactions: readonly Cue[];
  assistant: AssistantMood;
  /** How many minutes the people have talked before. */
  talkedMinutes: number;
  /** How many minutes the room has been open before the scene. */
  minute: number;
  /** How far into the scene the picture is taken, in seconds. Without it the room plays. */
  at: number | undefined;
  /** Seconds between the pictures of a strip. */
  strip: number | undefined;
  date: string;
}>;

export const FACE_KINDS = ["mixed", "initials", "pictures", "video"] as const;
export type FaceKind = (typeof FACE_KINDS)[number];

export const ASSISTANT_MOODS = ["idle", "speaking", "working", "silenced", "none"] as const;
export type AssistantMood = (typeof ASSISTANT_MOODS)[number];

export function readSettings(query: URLSearchParams): SceneSettings {
  const text = (name: string, fallback: string) => query.get(name) || fallback;
  const number = (name: string) => (query.get(name) ? Number(query.get(name)) : undefined);
  const [width = 1280, height = 800] = text("size", "1280x800").split("x").map(Number);
  return {
    room: text("room", ""),
    width,
    height,
    isReduced: query.get("motion") === "reduced",
    people: number("people") ?? 5,
    faces: FACE_KINDS.find((kind) => kind === query.get("faces")) ?? "mixed",
    hasPlaces: query.get("places") !== "none",
    speakers: readCues(query.get("speakers")),
    hands: readCues(query.get("hands")),
    reactions: readCues(query.get("reactions")),
    assistant: ASSISTANT_MOODS.find((mood) => mood === query.get("assistant")) ?? "idle",
    talkedMinutes: number("talked") ?? 0,
    minute: number("minute") ?? 0,
    at: number("at"),
    strip: number("strip"),
    date: text("date", "2026-06-21T18:00:00Z"),
  };
}

/** "0,2@1.5,3@4-6": one throughout, one from 1.5 s on, one from 4 to 6 s. */
function readCues(text: string | null): Cue[] {
  return (text ?? "")
    .split(",")
    .filter(Boolean)
    .map((cue) => {
      const [place, span = "0"] = cue.split("@");
      const [from, until = Number.POSITIVE_INFINITY] = span.split("-").map(Number);
      return { place: Number(place), from: from ?? 0, until };
    });
}
