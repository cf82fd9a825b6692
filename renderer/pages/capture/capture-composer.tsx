import { useQuery } from "@tanstack/react-query";
import { useCallback, useEffect, useMemo, useRef, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { Thread } from "@/renderer/chat/model/thread";
import { findMainAgentThread, orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { AttachmentDropHint } from "@/renderer/composer/attachments/attachment-drop-hint";
import { useAttachmentDrop } from "@/renderer/composer/attachments/use-attachment-drop";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { useMessageComposer } from "@/renderer/composer/use-message-composer";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { expandDigitShortcut } from "@/renderer/design/foundation/shortcuts/chord";
import { formatShortcut } from "@/renderer/design/foundation/shortcuts/format-shortcut";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { CaptureWindow } from "@/renderer/platform/host/capture";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { saveBeforeQuit } from "@/renderer/platform/page-events";
import type { ShortcutSettings } from "@/renderer/platform/settings/shortcut-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { useThreadParticipants } from "@/renderer/threads/members/use-thread-participants";
import { ThreadPickerList } from "@/renderer/threads/thread-picker-list";
import { mentionablePeople } from "@/renderer/transcript/mentions/mention-targets";
import styles from "./capture.module.css";
import type { CaptureKeys } from "./capture-keys";
import { CaptureLoading } from "./capture-message";
import { DestinationButton } from "./destination-button";
import { createDraftHandover } from "./draft-handover";

type Props = Readonly<{
  session: AccountSession;
  shortcuts: Observable<ShortcutSettings>;
  captureWindow: CaptureWindow;
  keys: CaptureKeys;
}>;

/** Writes to the assistant, or to the chat that the person has chosen instead. */
export function CaptureComposer(props: Props) {
  const { threads } = props.session.chat;
  // For the names of the chats.
  useQuery(workspacesQuery(props.session.workspaces));
  const list = useStore(threads);
  const offered = useMemo(() => offeredThreads(list.threads), [list.threads]);
  const [chosenId, setChosenId] = useState<string>();
  const destination = offered.find(({ id }) => id === chosenId) ?? findMainAgentThread(list.threads);

  if (destination) return <Composer {...props} {...{ offered, destination }} onChoose={setChosenId} />;
  if (list.status !== "error") return <CaptureLoading />;
  return (
    <div className={styles.message}>
      <Notice action={{ label: rendererCopy["common.action.retry"], onClick: threads.refreshQuietly }}>
        {rendererCopy["threads.home.error.title"]}
      </Notice>
    </div>
  );
}

/** The assistant's chat, and those that the person has kept at hand or written in. */
function offeredThreads(threads: readonly Thread[]): readonly Thread[] {
  const assistant = findMainAgentThread(threads);
  return orderThreadsForList(threads).filter(
    (thread) => thread === assistant || thread.isPinned || thread.lastMessageId !== undefined,
  );
}

type ComposerProps = Props &
  Readonly<{
    offered: readonly Thread[];
    destination: Thread;
    /** Without one, the assistant. */
    onChoose(threadId: string | undefined): void;
  }>;

function Composer({
  session,
  shortcuts,
  captureWindow,
  keys,
  offered,
  destination,
  onChoose,
}: ComposerProps) {
  const { chat, account } = session;
  const viewerId = account.profileId;
  const [isPicking, setPicking] = useState(false);
  const [suggestionsPlace, setSuggestionsPlace] = useState<HTMLElement | null>(null);
  const participants = useThreadParticipants(chat.threads, [destination]).get(destination.id) ?? [];
  const hasMembers = destination.kind === "direct" || destination.kind === "group";
  const [uploads] = useState(() => chat.conversation(destination.id));

  const startOver = useCallback(() => {
    onChoose(undefined);
    setPicking(false);
  }, [onChoose]);

  const written = useRef(EMPTY_DRAFT);
  const [handover] = useState(createDraftHandover);
  useSaveBeforeQuit(async () => {
    handover.give(chat.conversation(destination.id), written.current);
    await chat.flush();
  });
  const composer = useMessageComposer({
    draft: EMPTY_DRAFT,
    takesSends: true,
    keys: { send: useStorePart(shortcuts, ({ sendKey }) => sendKey), attach: null },
    mentionable: hasMembers ? mentionablePeople(participants, viewerId) : [],
    uploader: { upload: uploads.uploadAttachment, discard: uploads.discardAttachment },
    onDraftChange(draft) {
      written.current = draft;
    },
    async onSend(draft) {
      await chat.conversation(destination.id).send(draft, { keepsDraft: true });
      handover.takeBack();
      captureWindow.hide();
      // What was written since is meant for the same chat.
      if (isBlank(composer)) startOver();
    },
  });
  const drop = useAttachmentDrop(composer.actions.attach, composer.actions.insert);

  const focusField = useCallback(() => composer.meta.field.current?.focus(), [composer]);
  useEffect(focusField, [focusField]);
  useEffect(
    () =>
      captureWindow.onShown(() => {
        if (isBlank(composer)) startOver();
        if (!isPicking || isBlank(composer)) focusField();
      }),
    [captureWindow, composer, isPicking, startOver, focusField],
  );

  const closePicker = () => {
    setPicking(false);
    focusField();
  };
  const togglePicker = () => (isPicking ? closePicker() : setPicking(true));
  const placeKeys = (keys.goToChat && expandDigitShortcut(keys.goToChat)) || [];
  useCommandShortcuts([
    { chord: keys.chooseChat, run: togglePicker },
    ...placeKeys.map((chord, place) => ({
      chord,
      // The open picker's rows have these keys.
      enabled: !isPicking,
      run: () => offered[place] && onChoose(offered[place].id),
    })),
  ]);

  return (
    <div className={styles.composer} {...drop.handlers}>
      <DestinationButton
        {...{ destination, participants, viewerId }}
        chord={keys.chooseChat}
        isOpen={isPicking}
        onClick={togglePicker}
      />
      {isPicking && (
        <div className={styles.picker}>
          <ThreadPickerList
            fills
            threads={chat.threads}
            select={offeredThreads}
            viewerId={viewerId}
            selectedId={destination.id}
            placeKeys={placeKeys}
            searchLabel={rendererCopy["capture.search"]}
            emptyLabel={rendererCopy["capture.no_matches"]}
            onPick={(threadId) => {
              onChoose(threadId);
              closePicker();
            }}
            onClose={closePicker}
          />
        </div>
      )}
      <ComposerParts.Provider value={composer} suggestionsPlace={suggestionsPlace}>
        <ComposerParts.Notice />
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

function useSaveBeforeQuit(save: () => Promise<unknown>): void {
  const latest = useStableCallback(save);
  useEffect(() => {
    const ending = new AbortController();
    saveBeforeQuit(latest, ending.signal);
    return () => ending.abort();
  }, [latest]);
}

function isBlank({ state }: ComposerModel): boolean {
  const { text, items, cards } = state.getSnapshot();
  return text === "" && items.length === 0 && cards.length === 0;
}
