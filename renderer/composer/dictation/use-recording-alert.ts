/*
 * Turns the phase of a thread's recordings into what the notice line can show: an alert while
 * words are being written down or after that has failed, or a lesser offer to restore a recording
 * that was given up. The phase comes from the recordings store, and the buttons call back into
 * that store to retry or discard. While a recording is given up, a second hook follows the
 * composer's state and withdraws the offer once the person has moved on.
 */
import { useEffect, useRef } from "react";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { useOfferBack } from "@/renderer/composer/frame/use-offer-back";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { isDictating } from "./is-dictating";
import type { ThreadRecordings } from "./recordings";

type RecordingAlerts = Readonly<{
  /** What was said here and has no words yet. */
  alert?: ComposerAlert;
  /** To have back what the person gave up. Anything else that the notice line has to say is more important. */
  offer?: ComposerAlert;
}>;

/** For the composer's notice line. */
export function useRecordingAlert(recordings: ThreadRecordings): RecordingAlerts {
  const track = useTrackAction();
  const offerBack = useOfferBack();
  const phase = useStore(recordings);
  // Its own bar tells the same.
  const isTold = useComposerState(isDictating);
  // Has to run before the return below: hooks are called on every render, and an offer can end
  // even while nothing is shown.
  useEndOfOffer(phase, recordings);
  if (!phase || isTold) return {};
  const discard = {
    label: rendererCopy["common.action.delete"],
    run: track("voice_discard", () =>
      offerBack(rendererCopy["chat.reply.preview.audio"], recordings.discard()),
    ),
  };
  if (phase === "transcribing") {
    const message = rendererCopy["chat.composer.voice.transcribing"];
    return { alert: { message, tone: "waiting", secondaryAction: discard } };
  }
  const run = track("voice_retry", recordings.retry);
  if (phase === "givenUp") {
    const message = rendererCopy["chat.draft.set_aside"]({ draft: rendererCopy["chat.reply.preview.audio"] });
    const action = { label: rendererCopy["chat.message.edit_restore"], run };
    return { offer: { message, action, secondaryAction: discard } };
  }
  const action = { label: rendererCopy["common.action.retry"], run };
  return { alert: { message: rendererCopy["chat.composer.voice.failed"], action, secondaryAction: discard } };
}

/** Whoever has written or sent something since has gone on. */
function useEndOfOffer(
  phase: ReturnType<ThreadRecordings["getSnapshot"]>,
  { forgetGivenUp }: ThreadRecordings,
): void {
  const { state } = useComposer();
  const before = useRef<string>(undefined);
  useEffect(() => {
    // The remembered text outlives a change to another phase, such as a retry that is given up
    // again. It is dropped only once there is no phase at all.
    if (phase === undefined) before.current = undefined;
    if (phase !== "givenUp") return;
    const look = () => {
      const { text, editing, underWay } = state.getSnapshot();
      if (editing) return;
      // The first look outside an edit fixes the text to compare with. With "Hi" in the field, the
      // offer lasts until the text is something else or a message is under way.
      before.current ??= text;
      if (text !== before.current || underWay.length > 0) forgetGivenUp();
    };
    // Looks before any change comes, which would otherwise become the text to compare with and go
    // unnoticed.
    look();
    return state.subscribe(look);
  }, [phase, state, forgetGivenUp]);
}
