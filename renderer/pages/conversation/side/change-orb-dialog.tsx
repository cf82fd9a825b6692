import { type RefObject, type SubmitEvent, useRef, useState } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  useHoldDialogBusy,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogBody, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { TextArea } from "@/renderer/design/composites/fields/text-area";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SendIcon } from "@/renderer/design/foundation/icons/icons";
import { useHotkeys } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { SendKey } from "@/renderer/platform/settings/shortcut-settings";
import styles from "./change-orb-dialog.module.css";

type FormProps = Readonly<{
  canSend: boolean;
  sendKey: SendKey;
  /** False when the message wasn't sent. */
  send(text: string): Promise<boolean>;
  onSent(): void;
}>;

type Props = FormProps & Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

const PROMPT = rendererCopy["thread_settings.change_orb_prompt"];

/** Asks the assistant for a new picture of the chat, with a message that the person completes. */
export function ChangeOrbDialog({ open, onOpenChange, ...form }: Props) {
  const field = useRef<HTMLTextAreaElement>(null);
  return (
    <Dialog panel size="small" open={open} onOpenChange={onOpenChange} initialFocus={field}>
      <AnalyticsScreen name="ChangeOrb">
        <DialogHeader title={rendererCopy["thread_settings.change_orb"]} />
        <DialogBody>
          <ChangeOrbForm {...form} field={field} />
        </DialogBody>
      </AnalyticsScreen>
    </Dialog>
  );
}

type FieldProps = Readonly<{ field: RefObject<HTMLTextAreaElement | null> }>;

function ChangeOrbForm({ canSend, sendKey, send, onSent, field }: FormProps & FieldProps) {
  const [text, setText] = useState(`${PROMPT} `);
  const [isSending, setSending] = useState(false);
  const [hasFailed, setFailed] = useState(false);
  const hasCaret = useRef(false);
  const track = useTrackAction();
  const request = text.trim();
  const isWritten = request !== "" && request !== PROMPT.trim();
  const isReady = canSend && !isSending && isWritten;
  useHoldDialogBusy(isSending);
  useHoldDialogUnsaved(isWritten);

  async function submit() {
    if (!isReady) return;
    setSending(true);
    setFailed(false);
    const isSent = await send(request).catch(() => false);
    setSending(false);
    if (isSent) onSent();
    else setFailed(true);
  }
  const trackedSubmit = () => void (isReady && track("send", submit)());

  useHotkeys([{ hotkey: sendKey, options: { target: field, repeats: false }, callback: trackedSubmit }]);

  return (
    <form
      method="dialog"
      className={styles.form}
      onSubmit={(event: SubmitEvent) => {
        event.preventDefault();
        trackedSubmit();
      }}
    >
      <TextArea
        ref={field}
        label={rendererCopy["thread_settings.change_orb_text"]}
        size="regular"
        rows={4}
        readOnly={isSending}
        value={text}
        onValueChange={setText}
        onFocus={({ currentTarget }) => {
          if (!hasCaret.current) currentTarget.setSelectionRange(text.length, text.length);
          hasCaret.current = true;
        }}
      />
      {hasFailed && <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>}
      <IconButton
        type="submit"
        variant="inverse"
        label={rendererCopy["common.action.send"]}
        disabled={!isReady}
        loading={isSending}
      >
        <SendIcon />
      </IconButton>
    </form>
  );
}
