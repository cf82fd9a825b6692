import { useId } from "react";
import { useComposerState } from "@/renderer/composer/composer-context";
import { isDictating, microphonePlace } from "@/renderer/composer/dictation/is-dictating";
import { VoiceButton } from "@/renderer/composer/dictation/voice-button";
import { isSendWait } from "@/renderer/composer/readiness";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { SaveIcon, SendIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./composer-frame.module.css";
import { sendWaitText } from "./composer-notice-text";

/**
 * While a message is edited, it saves the edit; while there is nothing to send, it gives its place to the microphone.
 * `isSending` is for a chat whose messages go out one at a time, each after the one before.
 */
export function SendButton({ isSending = false }: Readonly<{ isSending?: boolean }>) {
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  return isEditing ? <SaveButton /> : <SendDraftButton isSending={isSending} />;
}

function SendDraftButton({ isSending }: Readonly<{ isSending: boolean }>) {
  const voice = useComposerState((state) => state.voice);
  const offersVoice = useComposerState(microphonePlace) === "send";
  const readiness = useComposerState((state) => state.readiness);
  const endsDictation = isDictating({ voice });
  const isTranscribing = voice?.phase === "transcribing";
  // Whoever has written on sends that next.
  const isAwaited = isTranscribing && voice.endedBy === "send" && readiness !== "ready";
  const work = isAwaited ? "transcribing" : isSending ? "sending" : undefined;
  const wait = !endsDictation && isSendWait(readiness) ? sendWaitText(readiness) : undefined;
  const waitId = useId();
  return (
    <span data-composer-control title={wait} className={styles.send}>
      {voice && (
        <span inert={!offersVoice} aria-hidden={!offersVoice} className={styles.face}>
          <VoiceButton />
        </span>
      )}
      <span inert={offersVoice} aria-hidden={offersVoice} className={styles.face}>
        <IconButton
          type="submit"
          variant="inverse"
          label={rendererCopy["common.action.send"]}
          tooltipSide={wait ? "none" : "top"}
          disabled={endsDictation ? isTranscribing : readiness !== "ready"}
          // So that the keyboard reaches the reason.
          focusableWhenDisabled={wait !== undefined}
          aria-describedby={wait && waitId}
        >
          <FadeSwap id={work ?? "send"}>
            {work ? <Spinner size={16} label={rendererCopy[WORK_TEXTS[work]]} /> : <SendIcon />}
          </FadeSwap>
        </IconButton>
      </span>
      <span id={waitId} hidden>
        {wait}
      </span>
    </span>
  );
}

const WORK_TEXTS = {
  transcribing: "chat.composer.transcribing",
  sending: "chat.message.sending",
} as const;

function SaveButton() {
  const isBlank = useComposerState(({ text }) => !/\S/.test(text));
  return (
    <span data-composer-control className={styles.send}>
      <IconButton
        type="submit"
        variant="inverse"
        label={rendererCopy["common.action.save"]}
        disabled={isBlank}
      >
        <SaveIcon />
      </IconButton>
    </span>
  );
}
