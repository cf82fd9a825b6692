import { type ComponentProps, useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { AttachmentDropHint } from "@/renderer/composer/attachments/attachment-drop-hint";
import { useAttachmentDrop } from "@/renderer/composer/attachments/use-attachment-drop";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { CommandAreaContext } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useDayClock } from "@/renderer/pages/chat-list/data/use-day-clock";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationComposer } from "@/renderer/pages/conversation/dock/use-conversation-composer";
import type { RepliesOpening } from "@/renderer/pages/conversation/side/use-side-panel";
import { unsendingOf } from "@/renderer/pages/conversation/unsending";
import type { ChainActions } from "@/renderer/pages/conversation/use-transcript-actions";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { Departures } from "@/renderer/transcript/motion/departures";
import { replyCountOf } from "@/renderer/transcript/replies/reply-chain";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { Transcript } from "@/renderer/transcript/transcript";
import { chainTranscriptActions } from "./chain-actions";
import styles from "./replies-page.module.css";
import { useChainComposer } from "./use-chain-composer";
import { useReadInChain } from "./use-read-in-chain";
import { useReplyChain } from "./use-reply-chain";

export type RepliesInputs = Readonly<{
  people: ThreadPeople;
  actions: ChainActions;
  departures: Departures;
  composing: ConversationComposer["besideComposing"];
}>;

type Props = RepliesInputs &
  Readonly<{ parts: ConversationParts; rootId: string; opening: RepliesOpening; onClose(): void }>;

/** A message and its replies, which are folded in the chat beside it. */
export function RepliesPage(props: Props) {
  const { parts, people, actions, departures, composing, rootId, opening, onClose } = props;
  const { conversation, thread, host } = parts;
  const { focusMessageId, marksFocus } = opening;
  const track = useTrackAction();
  const now = useDayClock();
  const chain = useReplyChain(parts, actions.toolCards, rootId);
  const { messages, rows, isReading, hasFailed } = chain;
  const composer = useChainComposer(parts, composing, rootId, messages, opening);
  const unsending = unsendingOf(conversation, composer.actions);
  const isEditing = useStorePart(composer.state, ({ editing }) => editing !== undefined);
  const drop = useAttachmentDrop(composer.actions.attach, composer.actions.insert);
  const focusComposer = () => composer.meta.field.current?.focus({ preventScroll: true });

  const isGone = rows.length === 0 && messages.some(({ id, deletedAt }) => id === rootId && deletedAt);
  const awaitsFocus = isReading && focusMessageId && !messages.some(({ id }) => id === focusMessageId);
  const isWaiting = rows.length === 0 || Boolean(awaitsFocus);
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
                key={focusMessageId}
                {...{ conversation, rootId }}
                {...{ rows, people, now, departures, focusMessageId, marksFocus }}
                actions={chainTranscriptActions(actions, conversation, chain, composer, unsending)}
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
                <div className={styles.composer}>
                  <ComposerParts.Notice />
                  <ComposerParts.Frame>
                    <ComposerParts.Mentions />
                    <ComposerParts.Reply members={people.members} viewerId={people.viewerId} />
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
        </div>
      </AnalyticsScreen>
    </NavPage>
  );
}

type ReadTranscriptProps = ComponentProps<typeof Transcript> &
  Readonly<{ conversation: Conversation; rootId: string }>;

/** Inside the page, which knows whether it is on top. */
function ReadTranscript({ conversation, rootId, ...transcript }: ReadTranscriptProps) {
  return <Transcript {...transcript} onNewestInViewChange={useReadInChain(conversation, rootId)} />;
}
