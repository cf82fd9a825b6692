import { useId } from "react";
import { useComposerState } from "@/renderer/composer/composer-context";
import { VoiceButton } from "@/renderer/composer/dictation/voice-button";
import { isSendWait } from "@/renderer/composer/readiness";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { SaveIcon, SendIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./composer-frame.module.css";
import { sendWaitText } from "./composer-notice-text";

/** While a message is edited, it saves the edit; while there is nothing to send, it gives its place to the microphone. */
export function SendButton() {
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  return isEditing ? <SaveButton /> : <SendDraftButton />;
}

function SendDraftButton() {
  const phase = useComposerState(({ voice }) => voice?.phase);
  const isTranscribing = useComposerState(
    ({ voice }) => voice?.phase === "transcribing" && voice.endedBy === "send",
  );
  const offersVoice = useComposerState(
    ({ voice, text, items, cards }) =>
      voice?.phase === "idle" && !/\S/.test(text) && items.length + cards.length === 0,
  );
  const readiness = useComposerState((state) => state.readiness);
  const isDictating = phase === "recording" || phase === "transcribing";
  const wait = !isDictating && isSendWait(readiness) ? sendWaitText(readiness) : undefined;
  const waitId = useId();
  return (
    <span data-composer-control title={wait} className={styles.send}>
      {phase && (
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
          disabled={isDictating ? phase === "transcribing" : readiness !== "ready"}
          // So that the keyboard reaches the reason.
          focusableWhenDisabled={wait !== undefined}
          aria-describedby={wait && waitId}
        >
          <FadeSwap id={isTranscribing ? "transcribing" : "send"}>
            {isTranscribing ? (
              <Spinner size={16} label={rendererCopy["chat.composer.transcribing"]} />
            ) : (
              <SendIcon />
            )}
          </FadeSwap>
        </IconButton>
      </span>
      <span id={waitId} hidden>
        {wait}
      </span>
    </span>
  );
}

function SaveButton() {
  const isBlank = useComposerState(({ text }) => !/\S/.test(text));
  const isSaving = useComposerState(({ editing }) => editing?.saving ?? false);
  return (
    <span data-composer-control className={styles.send}>
      <IconButton
        type="submit"
        variant="inverse"
        label={rendererCopy["common.action.save"]}
        disabled={isBlank || isSaving}
      >
        <FadeSwap id={isSaving ? "saving" : "save"}>
          {isSaving ? <Spinner size={16} label={rendererCopy["chat.composer.saving"]} /> : <SaveIcon />}
        </FadeSwap>
      </IconButton>
    </span>
  );
}
