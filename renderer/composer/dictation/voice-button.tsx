/*
 * Renders the microphone button, whose click is tracked and starts dictation through the
 * composer's actions; the recording bar's ahead props are spread first, so the button's own label
 * and click handler win over any of the same name.
 */
import { useComposer } from "@/renderer/composer/composer-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { MicrophoneIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { recordingBar } from "./recording-bar-on-demand";

export function VoiceButton() {
  const { actions } = useComposer();
  const track = useTrackAction();
  return (
    <IconButton
      {...recordingBar.aheadProps}
      label={rendererCopy["chat.composer.voice.start"]}
      onClick={track("voice_record", () => actions.startVoice())}
    >
      <MicrophoneIcon size={18} />
    </IconButton>
  );
}
