import type { ComposerState } from "@/renderer/composer/composer-model";

/** Its own bar then stands in the field's place, which whoever goes on has back before there are words. */
export function isDictating({ voice }: Pick<ComposerState, "voice">): boolean {
  return voice?.phase === "recording" || (voice?.phase === "transcribing" && voice.endedBy === "stop");
}

/** An edit and a dictation leave no place for whatever else can go into a message. */
export function takesOnlyText(state: Pick<ComposerState, "voice" | "editing">): boolean {
  return state.editing !== undefined || isDictating(state);
}

/** A composer without a text offers the microphone in place of its send button, or beside it when files could go alone. */
export function microphonePlace(state: ComposerState): "send" | "besideSend" | undefined {
  const { voice, text, items, cards } = state;
  if (voice?.phase !== "idle" || /\S/.test(text)) return undefined;
  return items.length + cards.length > 0 ? "besideSend" : "send";
}
