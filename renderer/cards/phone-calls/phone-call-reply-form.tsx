import { type SubmitEvent, useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SendIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./phone-call.module.css";

type Props = Readonly<{
  /** The other side waits for an answer. */
  isAsked: boolean;
  /** Missing while nothing can be sent. */
  onAnswer: ((text: string) => Promise<boolean>) | undefined;
}>;

/**
 * Answers what the other side wants to know. A text that wasn't sent comes back, unless there is a new one. When the
 * question is answered elsewhere meanwhile, what was written stays, and can still be told to the assistant.
 */
export function PhoneCallReplyForm({ isAsked, onAnswer }: Props) {
  const [written, setWritten] = useState("");
  const track = useTrackAction();
  const label = rendererCopy["chat.phone_call.reply_placeholder"];
  useHoldDialogUnsaved(written.trim() !== "");

  async function send(): Promise<void> {
    const text = written.trim();
    if (!text || !onAnswer) return;
    setWritten("");
    const wasSent = await onAnswer(text);
    if (!wasSent) setWritten((newer) => newer || text);
  }

  if (!isAsked && !written) return null;
  return (
    <form
      method="dialog"
      className={styles.reply}
      onSubmit={track("send", (event: SubmitEvent) => {
        event.preventDefault();
        void send();
      })}
    >
      <TextField
        label={label}
        placeholder={label}
        value={written}
        dir="auto"
        autoComplete="off"
        className={styles.field}
        onValueChange={setWritten}
      />
      <IconButton
        type="submit"
        label={rendererCopy["common.action.send"]}
        variant="inverse"
        disabled={written.trim() === "" || !onAnswer}
      >
        <SendIcon size={16} />
      </IconButton>
    </form>
  );
}
