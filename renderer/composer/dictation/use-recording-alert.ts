import { useComposerState } from "@/renderer/composer/composer-context";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { isDictating } from "./is-dictating";
import type { ThreadRecordings } from "./recordings";

/** For the composer's notice line: what was said here and has no words yet. */
export function useRecordingAlert(recordings: ThreadRecordings): ComposerAlert | undefined {
  const track = useTrackAction();
  const phase = useStore(recordings);
  // Its own bar tells the same.
  const isTold = useComposerState(isDictating);
  if (!phase || isTold) return undefined;
  const discard = {
    label: rendererCopy["common.action.delete"],
    run: track("voice_discard", recordings.discard),
  };
  if (phase === "transcribing") {
    return {
      message: rendererCopy["chat.composer.voice.transcribing"],
      isWaiting: true,
      secondaryAction: discard,
    };
  }
  const retry = track("voice_retry", recordings.retry);
  if (phase === "givenUp") {
    return {
      message: rendererCopy["chat.draft.set_aside"]({ draft: rendererCopy["chat.reply.preview.audio"] }),
      action: { label: rendererCopy["chat.message.edit_restore"], run: retry },
      secondaryAction: discard,
    };
  }
  return {
    message: rendererCopy["chat.composer.voice.failed"],
    action: { label: rendererCopy["common.action.retry"], run: retry },
    secondaryAction: discard,
  };
}
