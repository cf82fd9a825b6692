import type { SendDraft } from "@/renderer/chat/model/draft";
import type { RecordedClip } from "@/renderer/platform/media/record-microphone";
import type { PlaceKind } from "./unfinished";

/** What was said in a chat and has no words yet. */
export type Recording = RecordedClip & Readonly<{ send?: SpokenSend }>;

/** The person has sent it, together with what stood in the draft. */
export type SpokenSend = Readonly<{
  seen: SendDraft;
  /** The message's from the start, so that no crash and no second window can double it. */
  clientId: string;
  /** Only the recording has it. It is back in the draft once that has failed, and older versions left it there. */
  isOut?: boolean;
  /** Its text was typed after the person had spoken. */
  wordsFirst?: boolean;
}>;

export const RECORDING: PlaceKind<Recording> = {
  name: "recording",
  fits: (value): value is Recording =>
    typeof value === "object" && value !== null && "clip" in value && value.clip instanceof Blob,
};
