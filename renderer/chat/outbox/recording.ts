import type { Draft } from "@/renderer/chat/model/draft";
import type { RecordedClip } from "@/renderer/platform/media/record-microphone";
import type { PlaceKind } from "./unfinished";

/** What was said in a chat and has no words yet. */
export type Recording = RecordedClip & Readonly<{ send?: SpokenSend }>;

/** The person has ended it by sending it, together with what they saw in the draft. */
export type SpokenSend = Readonly<{
  seen: Draft;
  /** The message's from the start, so that no crash and no second window can double it. */
  clientId: string;
}>;

export const RECORDING: PlaceKind<Recording> = {
  name: "recording",
  fits: (value): value is Recording =>
    typeof value === "object" && value !== null && "clip" in value && value.clip instanceof Blob,
};
