/*
 * Edits a draft of one folder, its name and its chats, and saves both together. The draft lives in
 * state here and is compared with the starting values to tell whether closing would lose
 * something. Typing and ticking change only the draft; the button and Enter both lead to save,
 * which calls onSaved once the change has gone through. While a save is pending, the fields and
 * the cancel button are disabled.
 */
import { type KeyboardEvent, useCallback, useRef, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import {
  useHoldDialogBusy,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";
import {
  DialogCloseButton,
  DialogFooter,
  DialogHeader,
} from "@/renderer/design/composites/dialogs/dialog-parts";
import { TextField } from "@/renderer/design/composites/fields/text-field";
import { useRefocusWhenEnabled } from "@/renderer/design/composites/fields/use-refocus-when-enabled";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import type { ChatFolder } from "@/renderer/platform/account/chat-folder";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ChatFolderChatPicker } from "./chat-folder-chat-picker";
import styles from "./chat-folders.module.css";
import { isFolderNameTooLong, isSameFolderDraft, isValidFolderDraft, saveFolderDraft } from "./folder-draft";
import type { FoldersSession } from "./folders-session";
import { useChatFolderMutations } from "./use-chat-folder-mutations";

type Props = Readonly<{
  session: FoldersSession;
  /** Absent for a new folder. */
  folder?: ChatFolder;
  /** The chat that a new folder starts with. */
  threadId?: string;
  threads: readonly Thread[];
  /**
   * Called after a successful save only, and not if the editor has gone in the meantime.
   */
  onSaved(): void;
}>;

/** The dialog's content for naming a folder and choosing its chats. */
export function ChatFolderEditor({ session, folder, threadId, threads, onSaved }: Props) {
  const { change, isPending } = useChatFolderMutations(session);
  // The state below takes these values on the first render only, so to edit another folder the
  // editor must be mounted anew. A chat given for a new folder is part of the start, and so
  // doesn't count as an unsaved change.
  const start = folder ?? { name: "", threadIds: threadId ? [threadId] : [] };
  const [name, setName] = useState(start.name);
  const [threadIds, setThreadIds] = useState(start.threadIds);
  // Made once per mount, so a second try after a failed save sends the same id.
  const [requestId] = useState(() => crypto.randomUUID());
  const fields = useRef<HTMLDivElement>(null);
  const lifetime = useLifetimeController();
  // The field shows the name as typed, but checks and saving use the trimmed one: " Work " is
  // saved as "Work".
  const draft = { name: name.trim(), threadIds };
  const isValid = isValidFolderDraft(draft);

  useHoldDialogBusy(isPending);
  // During a save the draft isn't held as unsaved, as the busy state covers that time.
  useHoldDialogUnsaved(!isPending && !isSameFolderDraft(draft, start));
  // A disabled field loses the focus, and a save disables the fields.
  useRefocusWhenEnabled(fields);

  // Works from the latest ids that React passes in, so it needs no dependencies and stays the same
  // function, which the memoized picker relies on. From a, b a toggle of a leaves b, and another
  // one gives b, a: a chat that returns goes to the end.
  const toggle = useCallback(
    (id: string) =>
      setThreadIds((ids) => (ids.includes(id) ? ids.filter((each) => each !== id) : [...ids, id])),
    [],
  );

  async function save() {
    // An existing folder is named by its id, along with the folder as it was given; a new one has
    // only the request id.
    const edit = folder ? { id: folder.id, from: folder } : { requestId };
    // Whoever has left may have opened another folder.
    if ((await saveFolderDraft(change, edit, draft)) && isLifetimeAlive(lifetime)) onSaved();
  }

  // Enter has to pass the same checks as the button, since a key press doesn't go through its
  // disabled state. An Enter that ends the composing of a character mustn't save either.
  function saveOnEnter({ key, nativeEvent, metaKey, ctrlKey }: KeyboardEvent) {
    // A field that was disabled a moment ago still gets keys.
    if (isPending || !isValid || isComposing(nativeEvent)) return;
    // With the modifier it is the dialog's own shortcut.
    if (key === "Enter" && !metaKey && !ctrlKey) void save();
  }

  return (
    <>
      <DialogHeader title={rendererCopy[folder ? "threads.folders.edit" : "threads.folders.new"]} />
      <div ref={fields} className={styles.fields}>
        <TextField
          className={styles.field}
          label={rendererCopy["threads.folders.name"]}
          size="regular"
          autoComplete="off"
          // After the manager the dialog is open already, and moves no focus.
          autoFocus
          dir={textDirectionOf(name)}
          value={name}
          error={isFolderNameTooLong(draft.name) ? rendererCopy["threads.folders.name_too_long"] : undefined}
          disabled={isPending}
          onValueChange={setName}
          onKeyDown={saveOnEnter}
        />
        <ChatFolderChatPicker
          {...{ session, threads }}
          chosenIds={threadIds}
          disabled={isPending}
          onToggle={toggle}
        />
      </div>
      <DialogFooter
        primary={
          <Button disabled={!isValid} loading={isPending} onClick={save}>
            {rendererCopy[folder ? "common.action.save" : "threads.folders.create"]}
          </Button>
        }
      >
        <DialogCloseButton disabled={isPending}>{rendererCopy["common.action.cancel"]}</DialogCloseButton>
      </DialogFooter>
    </>
  );
}
