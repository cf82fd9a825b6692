/*
 * Draws what sits below a conversation's transcript and reports how tall it is. ConversationDock
 * takes the viewer's standing, the device and composer.shows, and from these picks which bars
 * appear and whether there is a composer at all. ComposerDock then gathers one alert, the ideas
 * and the menu data from hooks and hands them to the composer's parts. Those parts get no composer
 * model as a prop, so the dock has to be rendered inside the composer's context. MeasuredDock
 * wraps it all and writes its height to an observable value that the caller owns.
 */
import { type ComponentProps, use, useLayoutEffect, useRef } from "react";
import { CodeReviewSlot } from "@/renderer/cards/device/code-review-slot";
import { RECORDING } from "@/renderer/chat/outbox/recording";
import type { LoadConnectedSources } from "@/renderer/composer/attachments/use-connected-sources";
import { ComposerParts } from "@/renderer/composer/composer-parts";
import { useRecordingAlert } from "@/renderer/composer/dictation/use-recording-alert";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import type { ConversationAccess } from "@/renderer/pages/conversation/membership/conversation-access";
import { useReplyAlert } from "@/renderer/pages/conversation/replies/use-reply-alert";
import type { SidePanelState } from "@/renderer/pages/conversation/side/use-side-panel";
import { useInvitePeople } from "@/renderer/pages/window-context/use-invite-people";
import { WindowDialogsContext } from "@/renderer/pages/window-context/window-dialogs";
import type { ObservableValue } from "@/renderer/platform/state/observable";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { addMenuSuggestionsQueryOptions, groupLinkQueryOptions } from "@/renderer/threads/thread-queries";
import { ComposerNoticeBar } from "./composer-notice-bar";
import styles from "./conversation-dock.module.css";
import { GroupInviteBar } from "./group-invite-bar";
import { LeftDraft } from "./left-draft";
import type { ConversationComposer } from "./use-conversation-composer";
import { useDockIdeas } from "./use-dock-ideas";
import { useDraftAlert } from "./use-draft-alert";
import { useSetAsideAlert } from "./use-set-aside-alert";
import { useThreadGifs } from "./use-thread-gifs";

type Props = Readonly<{
  parts: ConversationParts;
  access: ConversationAccess;
  composer: ConversationComposer;
  side: SidePanelState;
  connectors: LoadConnectedSources;
  /** Told how much of the transcript the dock covers. */
  height: ObservableValue<number>;
}>;

/** The foot of a conversation: the composer, or why the viewer can't write. */
export function ConversationDock({ parts, access, composer, side, connectors, height }: Props) {
  // Without a standing, neither the left draft nor the notice bar is drawn. The bar is keyed by
  // the standing's kind, so a change of kind mounts a new bar instead of carrying over the old
  // one's state.
  const { session, conversation, standing } = parts;
  const device = useOptionalStore(session.device);
  return (
    <MeasuredDock height={height} onInput={() => side.noteWriting("chat")}>
      {device && (
        <div className={styles.review}>
          <CodeReviewSlot sources={device.sources} threadId={conversation.threadId} />
        </div>
      )}
      {standing?.kind === "blocked" && <LeftDraft />}
      {standing && (
        <ComposerNoticeBar key={standing.kind} standing={standing} rowId={conversation.threadId} />
      )}
      {composer.shows && <ComposerDock {...{ parts, access, composer, side, connectors }} />}
    </MeasuredDock>
  );
}

/**
 * The input handler sits on the wrapper, so input events that bubble up from a field inside the
 * dock reach it.
 */
export function MeasuredDock({
  height,
  ...area
}: Pick<Props, "height"> & Pick<ComponentProps<"div">, "onInput" | "children">) {
  const ref = useRef<HTMLDivElement>(null);
  // A layout effect runs before the browser paints, so the first height is known before the dock
  // is first seen. After that watchSize repeats the measurement, and what it returns serves as the
  // effect's cleanup.
  useLayoutEffect(() => {
    const dock = ref.current;
    if (!dock) return;
    const measure = () => height.set(dock.offsetHeight);
    measure();
    return watchSize(dock, measure);
  }, [height]);
  return <div ref={ref} className={styles.dock} {...area} />;
}

function ComposerDock({ parts, access, composer, side, connectors }: Omit<Props, "height">) {
  const { session, preferences, host, conversation, thread, members } = parts;
  const { threads } = session.chat;
  const { threadId } = conversation;
  const invite = useInvitePeople(thread);
  // Without this function the Add menu gets undefined for onOpenConnectors, not a callback that
  // does nothing.
  const openSettings = use(WindowDialogsContext)?.openSettings;
  // Reads the newest message's id when it is called, not when the dock renders, so the query
  // belongs to the conversation as it stands then. With no messages the id is undefined.
  const suggestions = () =>
    session.queryClient.fetchQuery(
      addMenuSuggestionsQueryOptions(threads, threadId, conversation.getSnapshot().messages.at(-1)?.id),
    );
  // TypeScript carries the check on thread through this constant, which is why the invite bar
  // below can read thread.lastMessageId without asking again.
  const isEmptyGroup = thread?.kind === "group" && access.takesSends && !access.hasOthers;
  const gifs = useThreadGifs(parts, access, composer);
  const draft = useDraftAlert(conversation);
  const setAside = useSetAsideAlert(conversation, composer.setAside);
  const recording = useRecordingAlert(composer.recordings);
  const reply = useReplyAlert(parts, side, composer.setAside);
  // The first one present wins, and only that one is shown. With both a draft alert and a reply
  // alert, the draft's shows and the reply's waits. A recording's alert comes before everything,
  // but its mere offer comes last.
  const alert = recording.alert ?? draft.alert ?? setAside ?? reply ?? recording.offer;
  // The hook runs on every render and is told by its argument whether ideas are wanted. An empty
  // group passes false, as the invite bar stands above its composer.
  const ideas = useDockIdeas(parts, access.takesSends && !isEmptyGroup);

  return (
    <>
      {isEmptyGroup && (
        <GroupInviteBar
          threadId={threadId}
          hasPast={thread.lastMessageId !== undefined}
          readLink={async () =>
            (await session.queryClient.fetchQuery(groupLinkQueryOptions(threads, threadId))).url
          }
          onInvite={invite}
        />
      )}
      <div className={styles.overFrame} data-has-ideas={ideas.areOffered || undefined}>
        <ComposerParts.Notice
          alert={alert}
          keptIn={[{ kind: RECORDING, threadId }, composer.setAside.place]}
        />
      </div>
      {draft.dialog}
      <ComposerParts.Frame beside={parts.call.join}>
        <ComposerParts.Mentions />
        <ComposerParts.Editing />
        <ComposerParts.Reply members={members} viewerId={session.account.profileId} />
        <ComposerParts.Strip />
        <ComposerParts.Add
          photos={host.media.photoLibrary}
          usage={preferences.addMenuUsage}
          suggestions={suggestions}
          offersPolls={access.hasOthers}
          connectors={connectors}
          onOpenConnectors={openSettings && (() => openSettings("connectors"))}
        />
        <ComposerParts.Emoji gifs={gifs} />
        <ComposerParts.Field />
        {/* An alert takes their place. */}
        {!alert && ideas.strip}
        <ComposerParts.Voice />
        <ComposerParts.Send />
      </ComposerParts.Frame>
    </>
  );
}
