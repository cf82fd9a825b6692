import { useLayoutEffect, useRef } from "react";
import { flushSync } from "react-dom";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { isOwnEscape } from "@/renderer/design/composites/events/escape-key";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { LevelWaveform } from "@/renderer/design/composites/sound-level/level-waveform";
import { ShimmerText } from "@/renderer/design/composites/status/shimmer-text";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { CloseIcon, StopIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./recording-bar.module.css";

/** Shows that it records, then that it is being written down. */
export function RecordingBar() {
  const { actions } = useComposer();
  const voice = useComposerState((state) => state.voice);
  const track = useTrackAction();
  const cancel = track("voice_cancel", actions.cancelVoice);
  const stopButton = useRef<HTMLButtonElement>(null);
  useLayoutEffect(() => stopButton.current?.focus(), []);
  const isStopped = voice?.phase === "transcribing";

  return (
    <div
      className={styles.bar}
      // Before its buttons have them: one that is asleep takes all keys.
      onKeyDownCapture={(event) => {
        const writes = event.key.length === 1 && event.target === stopButton.current;
        if (isOwnEscape(event)) {
          event.preventDefault();
          cancel();
        }
        // The field is there and has the focus before the letter arrives.
        else if (isStopped && writes) flushSync(actions.typeOn);
      }}
    >
      <IconButton variant="tint" label={rendererCopy["chat.composer.voice.cancel"]} onClick={() => cancel()}>
        <CloseIcon size={16} />
      </IconButton>
      {voice?.phase === "recording" ? (
        <LevelWaveform level={voice.level} label={rendererCopy["chat.composer.recording"]} />
      ) : (
        <ShimmerText className={styles.text}>{rendererCopy["chat.composer.voice.transcribing"]}</ShimmerText>
      )}
      <IconButton
        ref={stopButton}
        variant="tint"
        label={rendererCopy["chat.composer.voice.stop"]}
        disabled={voice?.phase !== "recording"}
        // It keeps the focus, and with it Escape.
        focusableWhenDisabled
        onClick={track("voice_stop", actions.stopVoice)}
      >
        <FadeSwap id={isStopped ? "transcribing" : "stop"}>
          {isStopped ? (
            <Spinner size={16} label={rendererCopy["chat.composer.transcribing"]} />
          ) : (
            <StopIcon size={14} fill="currentColor" />
          )}
        </FadeSwap>
      </IconButton>
    </div>
  );
}
