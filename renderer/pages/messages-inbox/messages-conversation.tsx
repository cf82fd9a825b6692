/*
 * Shows one chat with its header, transcript and composer, either at the newest messages or around
 * a given one, the anchor. The history hook supplies messages and paging, and the chat hook
 * supplies the chat and learns whether its newest messages are in view. Composer and transcript
 * are joined by the shown sends, which let a message appear before the history lists it, and by
 * the height of the dock. The transcript merges those sends into the history, builds rows from
 * both, and reads again when a pending message is about to be called slow.
 */
import { type CSSProperties, type Ref, useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import type { DraftPartStore } from "@/renderer/chat/outbox/draft-parts";
import type { ComposerKeys } from "@/renderer/composer/composer-model";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useScreenView } from "@/renderer/design/foundation/analytics/analytics-screen";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import {
  MESSAGES_VIEWER_ID,
  type MessagesInboxChat,
  messagesAuthorId,
  messagesChatParticipants,
  messagesChatToThread,
} from "@/renderer/messages-inbox/messages-chat";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import { messagesChatWay } from "@/renderer/messages-inbox/messages-names";
import { useDayClock } from "@/renderer/pages/chat-list/data/use-day-clock";
import screenStyles from "@/renderer/pages/conversation/conversation-screen.module.css";
import { MeasuredDock } from "@/renderer/pages/conversation/dock/conversation-dock";
import { ConversationHeader } from "@/renderer/pages/conversation/header/conversation-header";
import type { PhotoLibrary } from "@/renderer/platform/host/photo-library";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import type { GalleryRequest } from "@/renderer/transcript/media/gallery-request";
import { MediaGallery } from "@/renderer/transcript/media/media-gallery";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { Transcript, type TranscriptHandle } from "@/renderer/transcript/transcript";
import { createMessagesRowsBuilder, nextSlowAt } from "./build-messages-rows";
import { MessagesComposer } from "./messages-composer";
import styles from "./messages-conversation.module.css";
import { createShownSends, type ShownSends, withShownSends } from "./shown-sends";
import { useMessagesChat } from "./use-messages-chat";
import { type MessagesHistory, useMessagesHistory } from "./use-messages-history";

type Props = Readonly<{
  inbox: MessagesInbox;
  chatId: string;
  /** The message to open the history around. */
  messageId?: string;
  sendKey: ComposerKeys["send"];
  photos?: PhotoLibrary;
  draftParts: DraftPartStore;
  /** Hears the id of the chat that a composed conversation has become. */
  onResolved(chatId: string): void;
  onOpenLatest(): void;
}>;

/** How much of the transcript the header covers. */
const INSET_TOP_PX = 50;

/** One visit to a chat of the computer's own Messages. */
export function MessagesConversation(props: Props) {
  const { inbox, chatId, messageId: anchor, onResolved, onOpenLatest } = props;
  useScreenView({ name: "MessagesConversation" });
  const history = useMessagesHistory(inbox, chatId, anchor, onOpenLatest);
  const [isEndInView, setEndInView] = useState(false);
  // Around an anchor, the end of what is loaded needn't be the newest message, so reaching it
  // doesn't count.
  const isNewestInView = isEndInView && anchor === undefined;
  const chat = useMessagesChat(inbox, chatId, history, isNewestInView, onResolved);
  const people = useMemo(() => chat && peopleOf(chat), [chat]);
  const transcript = useRef<TranscriptHandle>(null);
  // The dock's height, passed to the transcript as an observable so that a change to it doesn't
  // render the whole conversation again.
  const [bottom] = useState(() => createObservableValue(0));
  // Made once per visit and given to both the composer, which fills it, and the transcript, which
  // draws it.
  const [sends] = useState(() => createShownSends());
  const [picture, setPicture] = useState<GalleryRequest>();

  // With an anchor the view stays put until the send has succeeded, because the end of this
  // transcript may not be the newest message.
  function onSending() {
    if (anchor === undefined) transcript.current?.returnToEnd();
  }

  // Dropping the anchor opens the newest messages through a transcript of its own, so only the
  // transcript without one needs scrolling. The refresh then looks for the message that was sent.
  function onSent() {
    if (anchor !== undefined) onOpenLatest();
    else transcript.current?.returnToEnd();
    void history.refresh();
  }

  return (
    <section aria-label={rendererCopy["messages_inbox.conversation"]} className={screenStyles.area}>
      <div className={screenStyles.screen} style={{ "--inset-top": `${INSET_TOP_PX}px` } as CSSProperties}>
        {chat && people && (
          <ConversationHeader
            thread={messagesChatToThread(chat)}
            people={people}
            subtitle={messagesChatWay(chat)}
          />
        )}
        {history.isLoading && (
          <CenterBox>
            <LoadingMark height={32} label={rendererCopy["chat.loading"]} delayed />
          </CenterBox>
        )}
        {chat && history.first && (
          <MessagesTranscript
            key={anchor}
            ref={transcript}
            chat={chat}
            messages={history.messages}
            sends={sends}
            paging={history.paging}
            refresh={history.refresh}
            focusMessageId={anchor}
            insetBottom={bottom}
            onNewestInViewChange={setEndInView}
            onOpenImage={setPicture}
          />
        )}
        <MeasuredDock height={bottom}>
          {history.hasFailed && (
            <Notice
              className={styles.notice}
              action={{ label: rendererCopy["common.action.retry"], onClick: history.refresh }}
            >
              {rendererCopy["messages_inbox.refresh_failed"]}
            </Notice>
          )}
          {chat && (
            <MessagesComposer
              {...{ inbox, chatId, sends, onSending, onSent }}
              photos={props.photos}
              draftParts={props.draftParts}
              sendKey={props.sendKey}
            />
          )}
        </MeasuredDock>
      </div>
      <MediaGallery request={picture} onClose={() => setPicture(undefined)} />
    </section>
  );
}

type TranscriptProps = Readonly<{
  ref: Ref<TranscriptHandle>;
  chat: MessagesInboxChat;
  messages: readonly MessagesMessage[];
  sends: ShownSends;
  paging: MessagesHistory["paging"];
  refresh: MessagesHistory["refresh"];
  focusMessageId: string | undefined;
  insetBottom: Observable<number>;
  onNewestInViewChange(isInView: boolean): void;
  onOpenImage(request: GalleryRequest): void;
}>;

/**
 * Keyed by the anchor where it is used, so its clock, its builder and its scroll position start
 * afresh when the anchor changes.
 */
function MessagesTranscript(props: TranscriptProps) {
  const { chat, messages: history, sends, paging, refresh, onOpenImage, ...transcript } = props;
  const shownSends = useStore(sends);
  const messages = useMemo(() => withShownSends(history, shownSends), [history, shownSends]);
  // React calls the function once and keeps the builder it returns. A new one on each render would
  // forget the earlier rows, and unchanged rows would be new objects.
  const [build] = useState(createMessagesRowsBuilder);
  // Stands still between timers: it moves only after a look at whether a pending message has gone
  // out meanwhile.
  const [now, setNow] = useState(Date.now);
  const slowAt = nextSlowAt(messages, now);
  // What was last read can be older than the delivery.
  const lookAgain = useEffectEvent(() => refresh().then(() => setNow(Date.now())));
  useEffect(() => {
    if (slowAt === undefined) return;
    // For a message sent 3,900 ms ago and a limit of 4,000 ms, this waits 100 ms. A time already
    // past gives a negative delay, which runs as soon as possible.
    const timer = setTimeout(() => void lookAgain(), slowAt - Date.now());
    return () => clearTimeout(timer);
  }, [slowAt]);
  // The builder remembers its last result, so the memo also spares it builds when nothing it
  // depends on has changed.
  const rows = useMemo(() => build(messages, chat, now), [build, messages, chat, now]);
  const people = useMemo(() => peopleOf(chat, history), [chat, history]);
  return (
    <Transcript
      {...transcript}
      {...paging}
      rows={rows}
      people={people}
      now={useDayClock()}
      actions={{ onOpenImage }}
      insetTop={INSET_TOP_PX}
    />
  );
}

/** With whoever wrote one of the messages: the chat lists few of many people, and not each of their addresses. */
function peopleOf(chat: MessagesInboxChat, messages: readonly MessagesMessage[] = []): ThreadPeople {
  // Messages without a sender add nobody. Somebody who wrote several messages appears several
  // times, and the map below reduces them to one.
  const senders = messages.flatMap(({ sender }) => sender ?? []);
  // The ids are set to what the rows use as author, or names wouldn't be found. Pairing by index
  // needs messagesChatParticipants to return one person per sender, in the same order.
  const writers = messagesChatParticipants({ ...chat, participants: senders }).map((person, index) => ({
    ...person,
    id: messagesAuthorId(chat, senders[index] ?? null),
  }));
  // The writers come second, so where an id is in both lists, the map keeps the entry made from
  // the message.
  return {
    viewerId: MESSAGES_VIEWER_ID,
    members: new Map([...messagesChatParticipants(chat), ...writers].map((person) => [person.id, person])),
    isGroup: chat.group,
    resolvesMentions: false,
  };
}
