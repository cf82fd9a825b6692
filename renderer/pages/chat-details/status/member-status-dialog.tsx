/*
 * Lets the viewer set, correct or clear their status in a chat. The dialog wraps an editor whose
 * draft lives in useMemberStatusEdit; the text field, the suggested emoji and the expiry menu all
 * read and write that one draft. Saving and clearing both go through run, which locks the
 * controls, waits for the caller's save, and then either closes the dialog or shows an alert and
 * leaves the draft for another try.
 */
import { type ComponentProps, type RefObject, type SubmitEvent, useId, useRef, useState } from "react";
import type { MemberStatus, MemberStatusChange } from "@/renderer/chat/model/members";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import {
  useHoldDialogBusy,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogBody, DialogFooter, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { Menu } from "@/renderer/design/composites/menus/menu";
import { MenuRadioGroup } from "@/renderer/design/composites/menus/menu-items";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { ChevronDownIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./status.module.css";
import { STATUS_EXPIRIES, type StatusExpiry } from "./status-expiries";
import { StatusTextField } from "./status-text-field";
import { useMemberStatusEdit } from "./use-member-status-edit";

type EditorProps = Readonly<{
  current: MemberStatus | undefined;
  /**
   * Without a name the header falls back to the general subtitle.
   */
  chatName: string | undefined;
  /**
   * The promise decides what follows: resolved, the editor closes; rejected, it stays open with an
   * alert.
   */
  save(change: MemberStatusChange): Promise<void>;
  close(): void;
  field: RefObject<HTMLInputElement | null>;
}>;

/**
 * The dialog supplies the two omitted props itself: close from onOpenChange, and field from its
 * own ref.
 */
type Props = Omit<EditorProps, "close" | "field"> &
  Pick<ComponentProps<typeof Dialog>, "open" | "onOpenChange">;

/**
 * The ref is made here because the dialog needs it for the initial focus, while the input that
 * fills it is drawn deeper, in the editor.
 */
export function MemberStatusDialog({ open, onOpenChange, ...editor }: Props) {
  const field = useRef<HTMLInputElement>(null);
  return (
    <Dialog panel size="compact" open={open} onOpenChange={onOpenChange} initialFocus={field}>
      <MemberStatusEditor {...editor} field={field} close={() => onOpenChange(false)} />
    </Dialog>
  );
}

/** What the viewer shows beside their name in one chat. */
function MemberStatusEditor({ current, chatName, save, close, field }: EditorProps) {
  const edit = useMemberStatusEdit(current);
  const track = useTrackAction();
  const formId = useId();
  // One value instead of two flags, so both can't run at once. It also tells the buttons apart:
  // during "save" the Save button shows loading and Clear is disabled, and during "clear" the
  // other way round.
  const [running, setRunning] = useState<"save" | "clear">();
  const [hasFailed, setFailed] = useState(false);
  const tellUnseen = useUnseenFailure();
  const lifetime = useLifetimeController();
  const isSaving = running !== undefined;
  useHoldDialogBusy(isSaving);
  // While a save runs, only the busy hold applies. If it fails, running is reset and a changed
  // draft counts as unsaved again.
  useHoldDialogUnsaved(edit.isChanged && !isSaving);

  // Never rejects because of a failed save: the error ends in the alert and in tellUnseen. For a
  // clear, change is empty, so typed is undefined there.
  async function run(action: "save" | "clear", change: MemberStatusChange) {
    setRunning(action);
    setFailed(false);
    try {
      await save(change);
      // Whoever has left may have opened it again.
      if (isLifetimeAlive(lifetime)) close();
    } catch (error) {
      setFailed(true);
      tellUnseen({ typed: change.text, error });
    }
    // Reached after success and failure alike. Without it, a refused save would leave the fields
    // read-only and the buttons blocked.
    setRunning(undefined);
  }

  function submit(event: SubmitEvent) {
    // The form's method is "dialog", so the browser would otherwise close an enclosing dialog
    // element on submit, before the save has ended.
    event.preventDefault();
    // Enter in the field also submits, even while it is read-only, so the conditions of the Save
    // button are checked here too. track returns a wrapped function, hence the call at the end.
    // The change is built only inside it, so that the time until the status ends counts from the
    // save and not from the choice.
    if (!edit.isEmpty && !running) track("status_save", () => run("save", edit.change()))();
  }

  return (
    <>
      <DialogHeader
        title={rendererCopy["members.status.set"]}
        description={
          chatName
            ? rendererCopy["members.status.subtitle_named"]({ chat: chatName })
            : rendererCopy["members.status.subtitle"]
        }
      />
      <DialogBody>
        <form method="dialog" id={formId} className={styles.form} onSubmit={submit}>
          <StatusTextField
            emoji={edit.emoji}
            onEmojiChange={edit.setEmoji}
            text={edit.text}
            onTextChange={edit.setText}
            field={field}
            readOnly={isSaving}
          />
          <SuggestedStatusEmoji emoji={edit.emoji} onEmojiChange={edit.setEmoji} readOnly={isSaving} />
          <StatusExpiryChooser expiry={edit.expiry} onExpiryChange={edit.setExpiry} readOnly={isSaving} />
        </form>
      </DialogBody>
      <DialogFooter
        alert={
          hasFailed && <ValidationMessage>{rendererCopy["common.error.generic.desc"]}</ValidationMessage>
        }
        leading={
          current && (
            <Button
              variant="tertiary"
              disabled={running === "save"}
              loading={running === "clear"}
              onClick={track("status_clear", () => run("clear", {}))}
            >
              {rendererCopy["members.status.clear"]}
            </Button>
          )
        }
        primary={
          <Button
            type="submit"
            form={formId}
            disabled={edit.isEmpty || running === "clear"}
            loading={running === "save"}
          >
            {rendererCopy["common.action.save"]}
          </Button>
        }
      />
    </>
  );
}

/**
 * Each is compared with the draft's emoji as a string and also serves as React key, so entries
 * must be unique. Some end in an invisible variation selector: the same picture without it would
 * not show as pressed.
 */
const SUGGESTED_EMOJI = ["🎧", "💼", "🏠", "🍽️", "✈️", "🌴", "🤒", "😴"];

type EmojiProps = Pick<ComponentProps<typeof StatusTextField>, "emoji" | "onEmojiChange" | "readOnly">;

/**
 * Works as a toggle: pressing the emoji that is already chosen passes undefined and so removes it.
 * The disabled fieldset blocks all its buttons at once, and their type keeps a press from
 * submitting the surrounding form.
 */
function SuggestedStatusEmoji({ emoji, onEmojiChange, readOnly }: EmojiProps) {
  const track = useTrackAction();
  return (
    <fieldset
      disabled={readOnly}
      className={styles.suggestions}
      aria-label={rendererCopy["members.status.suggested_emoji"]}
    >
      {SUGGESTED_EMOJI.map((each) => (
        <button
          key={each}
          type="button"
          className={classNames(styles.suggestion, FOCUS_RINGS.inside)}
          aria-pressed={each === emoji}
          onClick={track("status_emoji", () => onEmojiChange(each === emoji ? undefined : each))}
        >
          {each}
        </button>
      ))}
    </fieldset>
  );
}

type ExpiryProps = Readonly<{
  expiry: StatusExpiry;
  onExpiryChange(expiry: StatusExpiry): void;
  readOnly: boolean;
}>;

/**
 * The button shows the label of the option whose value equals expiry, and would be blank for a
 * value missing from STATUS_EXPIRIES. The picked value goes two ways: into the name of the tracked
 * action and, through the wrapped function, to onExpiryChange.
 */
function StatusExpiryChooser({ expiry, onExpiryChange, readOnly }: ExpiryProps) {
  const track = useTrackAction();
  const title = rendererCopy["members.status.expiry.title"];
  return (
    <div className={styles.expiry}>
      <span>{title}</span>
      <Menu
        align="end"
        menu={
          <MenuRadioGroup
            label={title}
            options={STATUS_EXPIRIES}
            value={expiry}
            onValueChange={(value) => track(`status_expiry_${value}`, onExpiryChange)(value)}
            closesOnPick
          />
        }
      >
        <Button variant="secondary" size="small" disabled={readOnly} trailing={<ChevronDownIcon size={14} />}>
          {STATUS_EXPIRIES.find(({ value }) => value === expiry)?.label}
        </Button>
      </Menu>
    </div>
  );
}
