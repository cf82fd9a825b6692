/** Somebody of the scene, by their place among the people, and from when until when, in seconds. */
export type Cue = Readonly<{ place: number; from: number; until: number }>;

/** What a pointer does on the room: it drags from one point to another, or its wheel turns by so many notches. */
export type PointerCue = Readonly<{ from: number; x: number; y: number }> &
  Readonly<{ kind: "drag"; toX: number; toY: number } | { kind: "wheel"; notches: number }>;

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
  /** In the order of time. */
  pointer: readonly PointerCue[];
  assistant: AssistantMood;
  /** How many minutes the people have talked before. */
  talkedMinutes: number;
  /** How many minutes the room has been open before the scene. */
  minute: number;
  /** How far into the scene the picture is taken, in seconds. Without it the room plays. */
  at: number | undefined;
  /** How many frames a second there are until then: up to 60, as in a call, or as few as 20, which is quicker. */
  rate: number;
  /** Seconds between the pictures of a strip. */
  strip: number | undefined;
  date: string;
}>;

export const FACE_KINDS = ["mixed", "initials", "pictures", "video"] as const;
type FaceKind = (typeof FACE_KINDS)[number];

export const ASSISTANT_MOODS = ["idle", "speaking", "working", "silenced", "none"] as const;
type AssistantMood = (typeof ASSISTANT_MOODS)[number];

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
    pointer: readPointer(query.get("pointer")),
    assistant: ASSISTANT_MOODS.find((mood) => mood === query.get("assistant")) ?? "idle",
    talkedMinutes: number("talked") ?? 0,
    minute: number("minute") ?? 0,
    at: number("at"),
    rate: number("rate") ?? 20,
    strip: number("strip"),
    date: text("date", "2026-06-21T18:00:00Z"),
  };
}

/** "0,2@1.5,3@4-6,4-9@7": one throughout, one from 1.5 s on, one from 4 to 6 s, and six together from 7 s on. */
function readCues(text: string | null): Cue[] {
  return (text ?? "")
    .split(",")
    .filter(Boolean)
    .flatMap((cue) => {
      const [places = "", span = "0"] = cue.split("@");
      const [first = 0, last = first] = places.split("-").map(Number);
      const [from = 0, until = Number.POSITIVE_INFINITY] = span.split("-").map(Number);
      return Array.from({ length: last - first + 1 }, (_, index) => ({ place: first + index, from, until }));
    });
}

/** "drag:640,400,200,300@1;wheel:640,400,-1@2": four numbers for a drag, and a third one below 0 for a wheel turned away. */
function readPointer(text: string | null): PointerCue[] {
  return (text ?? "")
    .split(";")
    .filter(Boolean)
    .map((cue) => {
      const [kind, rest = ""] = cue.split(":");
      const [numbers = "", from = "0"] = rest.split("@");
      const [x = 0, y = 0, third = 0, fourth = 0] = numbers.split(",").map(Number);
      const at = { from: Number(from), x, y };
      return kind === "drag"
        ? ({ ...at, kind, toX: third, toY: fourth } as const)
        : ({ ...at, kind: "wheel", notches: third } as const);
    });
}
