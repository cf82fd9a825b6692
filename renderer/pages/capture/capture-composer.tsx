/*
 * Lets the person write a message in the quick capture panel and send it to the assistant's chat
 * or another one. The outer component works out which chat is addressed, under what title and
 * whether it can take messages; the inner one runs the composer, the chat picker, the shortcuts
 * and the drop target. Both share one captured text, which holds the draft with its addressee. A
 * send hides the panel at once, and a message that fails later is given back to the captured text
 * and shown again when the composer is free.
 */
import { useQuery } from "@tanstack/react-query";
import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { SendEnd } from "@/renderer/chat/conversation/composing";
import { assistantAnswersEveryMessage, isDeserted, type Thread } from "@/renderer/chat/model/thread";
import { findMainAgentThread, orderThreadsForList } from "@/renderer/chat/model/thread-order";
import type { ThreadListStatus } from "@/renderer/chat/threads/list-reader";
import { AttachmentDropHint } from "@/renderer/composer/attachments/attachment-drop-hint";
import { useAttachmentDrop } from "@/renderer/composer/attachments/use-attachment-drop";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import type { ComposerAlert } from "@/renderer/composer/frame/composer-notice-line";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { expandDigitShortcut } from "@/renderer/design/foundation/shortcuts/chord";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { CaptureWindow } from "@/renderer/platform/host/capture";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Person } from "@/renderer/platform/people/person";
import type { ShortcutSettings } from "@/renderer/platform/settings/shortcut-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { isNamedByMembers, useParticipantsOf } from "@/renderer/threads/members/use-thread-participants";
import { ThreadPickerList } from "@/renderer/threads/thread-picker-list";
import { useTitleAmongWorkspaces } from "@/renderer/threads/use-title-among-workspaces";
import { mentionablePeople } from "@/renderer/transcript/mentions/mention-targets";
import styles from "./capture.module.css";
import type { CaptureKeys } from "./capture-keys";
import { CaptureLoading } from "./capture-message";
import { type Addressee, type Captured, type CapturedText, createCapturedText, PANEL } from "./captured-text";
import { DestinationButton } from "./destination-button";
import { createLeftNote } from "./left-note";

type Props = Readonly<{
  session: AccountSession;
  shortcuts: Observable<ShortcutSettings>;
  captureWindow: CaptureWindow;
  keys: CaptureKeys;
}>;

/** Writes to the assistant, or to the chat that the person has chosen instead. */
export function CaptureComposer(props: Props) {
  const { chat, account, workspaces } = props.session;
  // For the names of the chats.
  useQuery(workspacesQuery(workspaces));
  const titleOf = useTitleAmongWorkspaces();
  const { threads, status } = useStore(chat.threads);
  const viewerId = account.profileId;
  const offered = useMemo(() => offeredThreads(threads, viewerId), [threads, viewerId]);
  // Made once for each mount, since the draft and the addressee live in it and a new one would
  // lose its subscribers.
  const [captured] = useState(() => createCapturedText(chat.unfinished));
  const chosen = useStore(captured.addressee);
  // A chosen chat that is missing from the list or deserted gives undefined here. It doesn't fall
  // back to the assistant's chat, so a message can't go to someone other than the one chosen.
  const thread = chosen
    ? threads.find((each) => each.id === chosen.threadId && !isDeserted(each, viewerId))
    : findMainAgentThread(threads);
  // The choice keeps its id even when the list lacks the chat, so the composer stays open with its
  // text and the alert can say why sending is off.
  const threadId = chosen?.threadId ?? thread?.id;
  const participants = useParticipantsOf(chat.threads, thread);

  // Reached when nothing is chosen and the assistant's chat isn't in the list. Unless the list has
  // failed, this counts as loading.
  if (threadId === undefined) {
    if (status !== "error") return <CaptureLoading />;
    return (
      <div className={styles.message}>
        <Notice action={{ label: rendererCopy["common.action.retry"], onClick: chat.threads.refreshQuietly }}>
          {rendererCopy["threads.home.error.title"]}
        </Notice>
      </div>
    );
  }
  const title = thread ? titleOf(thread, participants ?? [], viewerId) : "";
  // A chat that goes by its members' names has another one until they are read.
  const isNamed = thread && (participants || !isNamedByMembers(thread));
  return (
    <Composer
      {...props}
      {...{ captured, offered, threadId, thread }}
      title={isNamed ? title : chosen?.title || title}
      participants={participants ?? []}
      alert={alertFor(thread, status)}
    />
  );
}

/** The assistant's chat, and those that the person has kept at hand or written in. */
function offeredThreads(threads: readonly Thread[], viewerId: string): readonly Thread[] {
  // Compared by identity below, so the ordered list must hold the same thread objects as the one
  // searched here.
  const assistant = findMainAgentThread(threads);
  return orderThreadsForList(threads).filter(
    (thread) =>
      thread === assistant ||
      ((thread.isPinned || thread.lastMessageId !== undefined) && !isDeserted(thread, viewerId)),
  );
}

/** Why nothing can be sent to this chat any more. */
function alertFor(thread: Thread | undefined, status: ThreadListStatus): ComposerAlert | undefined {
  // Archived comes first because such a chat is still in the list and would pass the next check.
  if (thread?.isArchived) return { message: rendererCopy["capture.archived"], explainsFailure: true };
  // A chat that isn't found counts as unavailable once the list is ready. Before that it may still
  // arrive, so there is no alert yet.
  if (thread || status !== "ready") return undefined;
  return { message: rendererCopy["members.thread_unavailable"], explainsFailure: true };
}

type ComposerProps = Props &
  Addressee &
  Readonly<{
    captured: CapturedText;
    offered: readonly Thread[];
    /** The addressee, while the list has it. */
    thread: Thread | undefined;
    participants: readonly Person[];
    alert: ComposerAlert | undefined;
  }>;

/**
 * Writes, keeps and sends the draft for the addressee it is given. It isn't mounted anew when
 * another chat is chosen: the text stays and only threadId, title and thread change, so whatever
 * outlasts a render must note which chat it belongs to.
 */
function Composer(props: ComposerProps) {
  const { session, shortcuts, captureWindow, keys, captured, offered } = props;
  const { threadId, title, thread, participants, alert } = props;
  const { chat, account } = session;
  const viewerId = account.profileId;
  const [isPicking, setPicking] = useState(false);
  const [suggestionsPlace, setSuggestionsPlace] = useState<HTMLElement | null>(null);
  const hasOthers = thread !== undefined && !assistantAnswersEveryMessage(thread);
  // Without those who are only invited.
  const members = participants.filter(({ id }) => thread?.participantIds.includes(id));
  // Stays with the chat addressed at mount. Uploading and discarding thus go through the same
  // conversation even after another chat is chosen.
  const [uploads] = useState(() => chat.conversation(threadId));
  // Set once a send has been accepted and cleared by the next draft change, which is how that
  // change is known to follow a send.
  const isSent = useRef(false);

  // The empty title is a placeholder: the outer component then falls back to the title from the
  // list, and the effect below stores that with the draft.
  const choose = (id: string) => captured.choose({ threadId: id, title: "" });
  const startOver = useCallback(() => {
    captured.choose(undefined);
    setPicking(false);
  }, [captured]);

  const composer = useMessageComposer({
    draft: captured.draft(),
    takesSends: thread !== undefined && !thread.isArchived,
    keys: { send: useStorePart(shortcuts, ({ sendKey }) => sendKey), attach: null },
    mentionable: hasOthers ? mentionablePeople(members, viewerId) : [],
    uploader: {
      finishesSent: true,
      upload: uploads.uploadDraftFile,
      discard: uploads.discardAttachment,
    },
    draftParts: chat.unfinished,
    // Keeps the draft on each change, then goes on only if a send has just gone through. If the
    // composer is blank by then, the addressee is reset and the window hidden.
    onDraftChange(draft) {
      captured.keep(draft, { threadId, title });
      if (!isSent.current) return;
      isSent.current = false;
      // After a crash, what was sent must not be here again.
      void chat.flush();
      // Whoever writes on has the next message in hand, and their keys must not go to what lies below.
      if (!isBlank(composer)) return;
      startOver();
      captureWindow.hide();
    },
    // The draft, threadId and title are bound now, so a late failure returns to the chat it was
    // meant for, even if another has been chosen since. If send rejects, isSent stays false and
    // the panel isn't hidden.
    async onSend(draft) {
      const onEnd = (end: SendEnd) => void takeBack(end, { ...draft, threadId, title });
      await chat.conversation(threadId).send(draft, { keepsDraft: true, onEnd });
      isSent.current = true;
    },
  });
  const [leftNote] = useState(() => createLeftNote(composer, captured, startOver));
  // Choosing another chat or learning its title changes no text, so onDraftChange wouldn't store
  // it.
  useEffect(() => captured.keep(captured.draft(), { threadId, title }), [captured, threadId, title]);

  /** Goes on with what came back, unless something else is being written. */
  const resume = useCallback((): boolean => {
    // A composer with anything in it is left alone, and false tells the caller that nothing was
    // put there.
    const next = isBlank(composer) ? captured.resume() : undefined;
    if (!next) return false;
    composer.actions.replaceDraft(next);
    // What isn't marked as left is a refused message. The composer gets a send that has already
    // been rejected, so it treats the failure as its own.
    if (!next.isLeft) composer.actions.watchSend(Promise.reject(new Error("The message was refused")));
    leftNote.select();
    return true;
  }, [composer, captured, leftNote]);

  /** The panel has gone with the send, and nobody looks for a failed one in its chat. */
  async function takeBack({ clientId, state }: SendEnd, refused: Captured): Promise<void> {
    if (state !== "failed") return;
    // Its files may have been uploaded since it left.
    const { sends } = chat.conversation(refused.threadId).getSnapshot();
    // The conversation's own record of the send is preferred, and the draft as it was sent serves
    // when there is none.
    const { attachments } = sends.find((send) => send.clientId === clientId) ?? refused;
    // The order matters: the message is kept here and flushed before its chat discards it, so a
    // crash in between leaves two copies rather than none.
    captured.giveBack(clientId, { ...refused, attachments });
    await chat.flush();
    await chat.conversation(refused.threadId).discard(clientId);
    // Whoever is here again may be about to write something else. They find it when the panel next opens.
    if (!document.hasFocus() && resume()) captureWindow.comeBack();
  }

  const drop = useAttachmentDrop(composer.actions.attach, composer.actions.insert);

  const focusField = useCallback(() => composer.meta.field.current?.focus(), [composer]);
  useEffect(focusField, [focusField]);
  useEffect(
    () =>
      captureWindow.onShown(() => {
        // Text that is still here stays. A blank composer takes up what came back, and if there is
        // nothing, the addressee returns to the assistant.
        if (!isBlank(composer)) leftNote.comeBack();
        else if (!resume()) startOver();
        // An open picker keeps the keys while there is something written. With a blank composer,
        // startOver has just closed it.
        if (!isPicking || isBlank(composer)) focusField();
      }),
    [captureWindow, composer, isPicking, resume, startOver, leftNote, focusField],
  );
  // The same at mount, but without starting over, so a stored addressee survives. The void keeps
  // the result from being taken for a cleanup function.
  useEffect(() => void (resume() || leftNote.comeBack()), [resume, leftNote]);
  useEffect(() => {
    const listening = new AbortController();
    const { signal } = listening;
    // Native listeners, since beforeinput has to be heard before the field changes; afterInput on
    // the panel's root hears the change itself.
    for (const type of ["beforeinput", "paste"])
      composer.meta.field.current?.addEventListener(type, leftNote.beforeChange, { signal });
    window.addEventListener("blur", leftNote.noteLeaving, { signal });
    return () => listening.abort();
  }, [composer, leftNote]);

  const closePicker = () => {
    setPicking(false);
    focusField();
  };
  const togglePicker = () => (isPicking ? closePicker() : setPicking(true));
  // Without a goToChat chord the list is empty, and no place shortcuts are registered.
  const placeKeys = (keys.goToChat && expandDigitShortcut(keys.goToChat)) || [];
  useCommandShortcuts([
    { chord: keys.chooseChat, run: togglePicker },
    ...placeKeys.map((chord, place) => ({
      chord,
      // The open picker's rows have these keys.
      enabled: !isPicking,
      // There may be more chords than chats: with three offered, the fourth chord finds offered[3]
      // undefined and does nothing.
      run: () => offered[place] && choose(offered[place].id),
    })),
  ]);

  return (
    <div className={styles.composer} onInput={leftNote.afterInput} {...drop.handlers}>
      <DestinationButton
        {...{ title, thread, participants, viewerId }}
        chord={keys.chooseChat}
        isOpen={isPicking}
        onClick={togglePicker}
      />
      {isPicking && (
        <div className={styles.picker}>
          <ThreadPickerList
            fills
            threads={chat.threads}
            select={(all) => offeredThreads(all, viewerId)}
            viewerId={viewerId}
            selectedId={threadId}
            placeKeys={placeKeys}
            searchLabel={rendererCopy["capture.search"]}
            emptyLabel={rendererCopy["capture.no_matches"]}
            onPick={(id) => {
              // Chosen before the picker closes and hands the focus back to the field.
              choose(id);
              closePicker();
            }}
            onClose={closePicker}
          />
        </div>
      )}
      <ComposerParts.Provider value={composer} suggestionsPlace={suggestionsPlace}>
        <ComposerParts.Notice alert={alert} keptIn={[PANEL]} />
        <ComposerParts.Frame>
          <ComposerParts.Mentions />
          <ComposerParts.Strip />
          <ComposerParts.Attach />
          <ComposerParts.Field
            placeholder={
              keys.chooseChat
                ? rendererCopy["capture.placeholder"]({ keys: formatShortcut(keys.chooseChat) })
                : ""
            }
          />
          <ComposerParts.Send />
        </ComposerParts.Frame>
        <div ref={setSuggestionsPlace} />
      </ComposerParts.Provider>
      {drop.isDragging && <AttachmentDropHint />}
    </div>
  );
}

/**
 * Reads the current snapshot, not the last render's, so callbacks can ask at any time. Spaces
 * count as text: " " isn't blank.
 */
function isBlank({ state }: ComposerModel): boolean {
  const { text, items, cards } = state.getSnapshot();
  return text === "" && items.length === 0 && cards.length === 0;
}
