import {
  type ComponentProps,
  type RefObject,
  useEffect,
  useEffectEvent,
  useMemo,
  useRef,
  useState,
} from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Place } from "@/renderer/chat/outbox/unfinished";
import { AttachmentDropHint } from "@/renderer/composer/attachments/attachment-drop-hint";
import { useAttachmentDrop } from "@/renderer/composer/attachments/use-attachment-drop";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import type { SetAside } from "@/renderer/composer/set-aside";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { useNavShown } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { CommandAreaContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useDayClock } from "@/renderer/pages/chat-list/data/use-day-clock";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { DeleteMessageDialog } from "@/renderer/pages/conversation/dialogs/delete-message-dialog";
import {
  type ConversationComposer,
  useComposerFocus,
} from "@/renderer/pages/conversation/dock/use-conversation-composer";
import { useSetAsideAlert } from "@/renderer/pages/conversation/dock/use-set-aside-alert";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import { unsendingOf } from "@/renderer/pages/conversation/unsending";
import type { ChainActions } from "@/renderer/pages/conversation/use-transcript-actions";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createObservableValue, type ObservableValue } from "@/renderer/platform/state/observable";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import { isTypingAhead } from "@/renderer/platform/typing-ahead";
import type { Sight } from "@/renderer/transcript/list/sight";
import type { Departures } from "@/renderer/transcript/motion/departures";
import { replyCountOf } from "@/renderer/transcript/replies/reply-chain";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { Transcript, type TranscriptHandle } from "@/renderer/transcript/transcript";
import { chainTranscriptActions } from "./chain-actions";
import styles from "./replies-page.module.css";
import { useChainComposer } from "./use-chain-composer";
import { useChainPlace } from "./use-chain-place";
import { type Chain, useReadInChain } from "./use-read-in-chain";
import { useReplyChain } from "./use-reply-chain";

export type RepliesInputs = Readonly<{
  people: ThreadPeople;
  actions: ChainActions;
  departures: Departures;
  composing: ConversationComposer["besideComposing"];
}>;

type Props = RepliesInputs &
  Readonly<{
    parts: ConversationParts;
    rootId: string;
    opening: RepliesOpening;
    /** For a page that is to have the keys of this visit: it has them. */
    onResumed: (() => void) | undefined;
    onWriting(): void;
    onClose(): void;
  }>;

/** A message and its replies, which are folded in the chat beside it. */
export function RepliesPage(props: Props) {
  const { parts, people, actions, departures, composing, rootId, opening, onResumed, onWriting, onClose } =
    props;
  const { conversation, thread, host } = parts;
  const track = useTrackAction();
  const now = useDayClock();
  const { viewerId } = people;
  const chain = useReplyChain(parts, actions.toolCards, rootId);
  const { messages, rows, isReading, hasFailed } = chain;
  const areAllHidden = useStore(parts.preferences.hideReplies) === "always";
  const read = useMemo(
    () => ({ rootId, messages, viewerId, areAllHidden }),
    [rootId, messages, viewerId, areAllHidden],
  );
  const place = useChainPlace(conversation, { ...read, isReading }, opening);
  const list = useRef<TranscriptHandle>(null);
  const [sight] = useState(() => createObservableValue<Sight | undefined>(undefined));
  const returnToEnd = () => list.current?.returnToEnd();
  const { composer, setAside, keptIn, beginReply } = useChainComposer(
    parts,
    composing,
    rootId,
    chain,
    opening,
    {
      lastInView: () => (list.current?.place() ? sight.getSnapshot()?.inView.to : undefined),
      returnToEnd,
    },
  );
  const unsending = unsendingOf(conversation, composer.actions);
  const isEditing = useStorePart(composer.state, ({ editing }) => editing !== undefined);
  const [deletedId, setDeletedId] = useState<string>();
  const drop = useAttachmentDrop(composer.actions.attach, composer.actions.insert);
  const focusComposer = () => composer.meta.field.current?.focus({ preventScroll: true });

  const isGone = rows.length === 0 && messages.some(({ id, deletedAt }) => id === rootId && deletedAt);
  const isWaiting = rows.length === 0 || !place;
  const [hasWaited, setHasWaited] = useState(isWaiting);
  if (isWaiting && !hasWaited) setHasWaited(true);

  const count = replyCountOf(messages);
  const failure = (variant: "card" | "line") => (
    <Notice
      variant={variant}
      action={{
        label: rendererCopy["common.action.retry"],
        onClick: track("retry", () => void chain.read()),
      }}
    >
      {rendererCopy["chat.reply.chain.failed"]}
    </Notice>
  );

  return (
    <NavPage
      label={rendererCopy["chat.reply.chain.title"]}
      title={
        <span className={styles.title}>
          {count > 0 ? rendererCopy["chat.reply.count"]({ count }) : rendererCopy["chat.reply.chain.title"]}
          {isReading && !isWaiting && <Spinner size={14} />}
        </span>
      }
      initialFocus={composer.meta.field}
      wish={opening.takesKeys ? opening : undefined}
      leavesFocus={onResumed !== undefined}
      onBack={onClose}
    >
      <AnalyticsScreen name="ReplyChain">
        <div className={styles.page} {...(composing.takesSends && !isEditing && drop.handlers)}>
          <div className={styles.transcript}>
            {isGone ? (
              <CenterBox>
                <Notice variant="line" tone="plain">
                  {rendererCopy["chat.history.unavailable"]}
                </Notice>
              </CenterBox>
            ) : isWaiting ? (
              <CenterBox>
                {hasFailed ? failure("card") : <Spinner label={rendererCopy["chat.loading"]} />}
              </CenterBox>
            ) : (
              <ReadTranscript
                key={place.visit}
                {...{ conversation, read, list, sight }}
                {...{ rows, people, now, departures }}
                focusMessageId={place.focusMessageId}
                marksFocus={place.marksFocus}
                actions={chainTranscriptActions(actions, {
                  ...{ chain, composer, beginReply, unsending, returnToEnd },
                  askToDelete: setDeletedId,
                })}
                appearance={thread?.appearance}
                fadesIn={hasWaited}
                onLeave={focusComposer}
              />
            )}
          </div>
          <Reveal open={hasFailed && !isWaiting}>{failure("line")}</Reveal>
          {composing.takesSends && (
            <CommandAreaContext value={composer.meta.bar}>
              <ComposerParts.Provider value={composer}>
                <div className={styles.composer} onInput={onWriting}>
                  {onResumed && <Resumption {...{ composer, onResumed }} threadId={conversation.threadId} />}
                  <ChainNotice {...{ conversation, chain, setAside, keptIn }} />
                  <ComposerParts.Frame>
                    <ComposerParts.Mentions />
                    <ComposerParts.Editing />
                    <ComposerParts.Reply members={people.members} viewerId={viewerId} />
                    <ComposerParts.Strip />
                    <ComposerParts.Add photos={host.media.photoLibrary} onlyFiles />
                    <ComposerParts.Field />
                    <ComposerParts.Send />
                  </ComposerParts.Frame>
                </div>
              </ComposerParts.Provider>
            </CommandAreaContext>
          )}
          {drop.isDragging && <AttachmentDropHint />}
          <DeleteMessageDialog
            message={messages.find(({ id }) => id === deletedId)}
            isSolo={!people.isGroup}
            onDelete={(messageId) =>
              void actions.onDelete?.(messageId).then(() => chain.readUnlessHeard(messageId))
            }
            onClose={() => setDeletedId(undefined)}
            onFocusBack={() => (list.current ? list.current.focus() : focusComposer())}
          />
        </div>
      </AnalyticsScreen>
    </NavPage>
  );
}

type ResumptionProps = Readonly<{ composer: ComposerModel; threadId: string; onResumed(): void }>;

/** Inside the page, which knows when its field can have the keys of this visit. */
function Resumption({ composer, threadId, onResumed }: ResumptionProps) {
  const isShown = useNavShown();
  useComposerFocus(composer, threadId, isShown);
  const end = useEffectEvent(onResumed);
  useEffect(() => {
    if (!isShown) return;
    // What is still being composed comes late, and belongs here, too.
    const look = () => {
      if (!document.activeElement || !isTypingAhead(document.activeElement)) end();
    };
    look();
    addEventListener("focusin", look);
    return () => removeEventListener("focusin", look);
  }, [isShown]);
  return null;
}

type NoticeProps = Readonly<{
  conversation: Conversation;
  chain: ReturnType<typeof useReplyChain>;
  setAside: SetAside;
  keptIn: readonly Place<unknown>[];
}>;

/** Inside the composer, which takes back what was set aside. */
function ChainNotice({ conversation: { discardAttachment }, chain, setAside, keptIn }: NoticeProps) {
  const alert = useSetAsideAlert({ ...chain, discardAttachment }, setAside);
  return <ComposerParts.Notice alert={alert} keptIn={keptIn} />;
}

type ReadTranscriptProps = ComponentProps<typeof Transcript> &
  Readonly<{
    conversation: Conversation;
    read: Chain;
    list: RefObject<TranscriptHandle | null>;
    sight: ObservableValue<Sight | undefined>;
  }>;

/** Inside the page, which knows whether it is on top. */
function ReadTranscript({ conversation, read, list, sight, ...transcript }: ReadTranscriptProps) {
  const reading = useReadInChain(conversation, read, list, sight);
  return <Transcript ref={list} {...transcript} {...reading} />;
}
