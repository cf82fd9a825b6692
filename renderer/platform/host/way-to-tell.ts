import type { SoundCue } from "@/renderer/platform/sounds/sound-cues";

/** What wants the person: a question waits for their answer, and a call rings. */
export type Wish = "news" | "failure" | "question" | "call";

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

export type NoticeCue = (typeof CUES)[Wish];

/** Empty where the window tells of it already. */
type Way = Readonly<{
  /** The system's notification. */
  banner?: "heard" | "silent";
  toast?: true;
  cue?: NoticeCue;
}>;

const CUES = {
  news: "message",
  failure: "failed",
  // As for whoever raises a hand, it can be heard during a call.
  question: "handRaised",
  call: "message",
} as const satisfies Record<Wish, SoundCue>;

/**
 * How something reaches the person. Everything that wants them is judged here, by what really shows and sounds right now:
 * no way is left out because another might do. There is none only while they have paused notifications.
 */
export function wayToTell(
  wish: Wish,
  { isHere, takesToasts, isInSight, call, isPaused }: Surroundings,
): Way | undefined {
  // What the client itself has to say still shows in the window.
  if (isPaused && (wish === "news" || !isHere)) return undefined;
  if (!isHere || !takesToasts) return { banner: wish === "call" && call === "rings" ? "silent" : "heard" };
  if (wish === "call" && call) return {};
  const cue = isPaused ? undefined : CUES[wish];
  if (!isInSight) return { toast: true, cue };
  // The chat has sounds of its own for the others.
  return wish === "question" ? { cue } : {};
}
