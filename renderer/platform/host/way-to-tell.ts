import type { SoundCue } from "@/renderer/platform/sounds/sound-cues";

/** What wants the person. New words say better what they have heard of already. */
export type Wish = "news" | "failure" | "question" | "new words" | "approval" | "call" | "missed call";

/** What the person has before them and hears, at the moment of the wish. */
export type Surroundings = Readonly<{
  /** They are at the window, */
  isHere: boolean;
  /** which has a place for toasts, */
  takesToasts: boolean;
  /** or shows them the chat that it is about. */
  isInSight: boolean;
  /** The window shows who calls, and perhaps rings. */
  call?: "shows" | "rings";
  /** They want no notifications for now. */
  isPaused: boolean;
}>;

/** Empty where the window tells of it already. A toast can also wait there for whoever gets a banner. */
type Way = Readonly<{
  /** The system's notification. */
  banner?: "heard" | "silent";
  toast?: "passes" | "stays";
  cue?: NoticeCue;
}>;

export type NoticeCue = Extract<SoundCue, "message" | "failed" | "handRaised">;

type Kind = Readonly<{
  cue?: NoticeCue;
  /** Somebody waits for the answer. */
  waits?: boolean;
  /** Nothing else will show it to whoever comes back, so a toast does. */
  leavesNoTrace?: boolean;
  /** Whoever has the chat before them also gets this. The chat itself shows and sounds the rest. */
  inSight?: Way;
}>;

// As for whoever raises a hand, it can be heard during a call.
const ASKED = { cue: "handRaised", waits: true } as const;

const KINDS: Readonly<Record<Wish, Kind>> = {
  news: { cue: "message" },
  failure: { cue: "failed" },
  // Its card may be further up.
  question: { ...ASKED, inSight: { toast: "passes", cue: ASKED.cue } },
  "new words": { waits: true },
  approval: { ...ASKED, inSight: { cue: ASKED.cue } },
  call: { cue: "message" },
  // It has rung for long enough.
  "missed call": { waits: true, leavesNoTrace: true, inSight: { toast: "stays" } },
};

/**
 * How something reaches the person. Everything that wants them is judged here, by what really shows and sounds right now:
 * no way is left out because another might do. There is none only while they have paused notifications.
 */
export function wayToTell(
  wish: Wish,
  { isHere, takesToasts, isInSight, call, isPaused }: Surroundings,
): Way | undefined {
  if (isHere && wish === "call" && call) return {};
  const { cue, waits, leavesNoTrace, inSight = {} } = KINDS[wish];
  const seesToast = isHere && takesToasts;
  const showsToast = seesToast || (leavesNoTrace && takesToasts);
  // What the client itself has to say still shows in the window.
  if (isPaused && (wish === "news" || !showsToast)) return undefined;
  const way: Way = isInSight ? inSight : { toast: waits ? "stays" : "passes", cue };
  if (isPaused) return { toast: way.toast };
  if (seesToast) return way;
  const rings = wish === "call" && call === "rings";
  return { banner: cue && !rings ? "heard" : "silent", toast: showsToast ? way.toast : undefined };
}
