/*
 * Offers a row that opens a dialog with a single text field, from which a recipient is passed to
 * onCompose. The text is parsed on each render, and the parsed recipient, not the raw text,
 * enables the button and is what gets sent. The button and the Enter key share one submit
 * function, so the same checks hold for both.
 */
import { type RefObject, useRef, useState } from "react";
import { AppArtwork } from "@/renderer/brands/app-artwork";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { parseMessagesRecipient } from "@/renderer/messages-inbox/messages-recipient";
import { PickerPage } from "@/renderer/pages/people/picker/picker-page";
import { useRecipientRun } from "@/renderer/pages/people/picker/use-recipient-run";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** From where typed numbers are dialled. */
  region: string | undefined;
  /** Opens the chat with a phone number or an address in the computer's own Messages. */
  onCompose(recipient: string): Promise<void>;
  /**
   * The dialog around this entry, which is passed on to the recipient run. The one opened here
   * keeps its own open state.
   */
  dialog: Readonly<{ close(): void }>;
}>;

/** Leads to a chat in the computer's own Messages. */
export function MessagesNewChatEntry(props: Props) {
  const [isOpen, setOpen] = useState(false);
  // Held out here because the dialog needs it for its initial focus, while the form attaches it to
  // the field.
  const field = useRef<HTMLInputElement>(null);
  return (
    <>
      <OptionGroup>
        <Row
          leading={<AppArtwork artwork="messages" size={20} />}
          title={rendererCopy["messages_inbox.new_chat"]}
          opens
          onClick={useTrackAction()("new_chat", () => setOpen(true))}
        />
      </OptionGroup>
      <Dialog panel size="compact" open={isOpen} onOpenChange={setOpen} initialFocus={field}>
        <RecipientForm {...props} field={field} />
      </Dialog>
    </>
  );
}

type FormProps = Props & Readonly<{ field: RefObject<HTMLInputElement | null> }>;

function RecipientForm({ region, onCompose, dialog, field }: FormProps) {
  const { run, busyKey, error } = useRecipientRun(dialog);
  const [text, setText] = useState("");
  // Undefined as long as the text can't be read as a recipient, which keeps the button disabled.
  const recipient = parseMessagesRecipient(text, region);
  const isBusy = busyKey !== undefined;
  // Any text but blanks counts as unsaved, even before it parses: "5" does, "  " doesn't.
  useHoldDialogUnsaved(text.trim() !== "");

  function submit() {
    // Enter doesn't go through the button, so the button's disabled and loading states don't cover
    // it. This check stops an unreadable recipient and a second send while one is under way.
    if (recipient === undefined || isBusy) return;
    // The recipient also serves as the key of the run. Composing is awaited first, so "sent" is
    // answered only after it has succeeded, and a failure rejects into the run.
    void run(recipient, async () => {
      await onCompose(recipient);
      return "sent";
    });
  }

  return (
    <PickerPage
      heading={rendererCopy["messages_inbox.new_chat"]}
      alert={error && <Notice>{error}</Notice>}
      primary={
        <Button disabled={recipient === undefined} loading={isBusy} onClick={submit}>
          {rendererCopy["sharing.next"]}
        </Button>
      }
    >
      <TextField
        ref={field}
        size="regular"
        label={rendererCopy["messages_inbox.recipient"]}
        hint={rendererCopy["messages_inbox.recipient_hint"]}
        disabled={isBusy}
        value={text}
        onValueChange={setText}
        onKeyDown={(event) => {
          // A held key repeats, and during composition Enter confirms a word in the input method.
          // Neither may submit, and both return before the default is prevented, so that the input
          // method keeps its key.
          if (event.key !== "Enter" || event.repeat || isComposing(event.nativeEvent)) return;
          event.preventDefault();
          submit();
        }}
      />
    </PickerPage>
  );
}
