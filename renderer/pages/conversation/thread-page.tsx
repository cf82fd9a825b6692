import { getRouteApi, Navigate, useRouteContext } from "@tanstack/react-router";
import { memo, useEffect, useMemo, useState } from "react";
import { useGroupCallThreadId } from "@/renderer/calls/hooks/session-calls";
import { isDeserted, type Thread, type ThreadKind } from "@/renderer/chat/model/thread";
import { NavStackContext } from "@/renderer/design/composites/dialogs/nav-stack-context";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { CenterBox } from "@/renderer/design/composites/fields/center-box";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { LoadingMark } from "@/renderer/design/foundation/brand/product-marks";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ReportIcon } from "@/renderer/design/foundation/icons/icons";
import { FailurePlaceContext } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { useLeaveLink } from "@/renderer/pages/links/use-leave-link";
import { usePlaceBesideCall } from "@/renderer/pages/window-context/calls/call-contexts";
import { ConversationCueWatcher } from "@/renderer/pages/window-context/cues/conversation-cue-watcher";
import { InvitationDeliveryView } from "@/renderer/pages/window-context/invitations";
import { useNoField } from "@/renderer/pages/window-context/panes/moved-focus";
import { useRevealThreadInScope } from "@/renderer/pages/window-context/scope/use-reveal-thread-in-scope";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useConnectionTrouble } from "@/renderer/pages/window-context/use-connection-trouble";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { AnswersContext } from "@/renderer/transcript/tools/use-answer";
import {
  GroupCallCardContext,
  HasAnsweredContext,
  IsOfflineContext,
} from "@/renderer/transcript/transcript-contexts";
import { useThreadCall } from "./calls/use-thread-call";
import { ChatHostCapabilities } from "./chat-host-capabilities";
import { ConversationScreen } from "./conversation-screen";
import { useHasAnswered } from "./membership/use-has-answered";
import { type ThreadChatState, useThreadChatState } from "./membership/use-thread-chat-state";
import { useThreadStanding } from "./membership/use-thread-standing";
import { useCopyThreadIdCommand, useThreadCommands } from "./use-thread-commands";
import { useThreadMembers } from "./use-thread-members";

const route = getRouteApi("/_account/_application/_workspace/threads/$threadId");

/** Whatever the page keeps is of one visit to one thread. */
export function ThreadRouteComponent() {
  const { threadId } = route.useParams();
  return <ThreadPage key={threadId} threadId={threadId} />;
}

/** Finds out what the id stands for. */
function ThreadPage({ threadId }: Readonly<{ threadId: string }>) {
  const { session } = useRouteContext({ from: "/_account" });
  const chat = useThreadChatState(session, threadId, route.useSearch().publicWorkspace);
  useCopyThreadIdCommand(threadId);
  useThreadCommands(session, chat.thread, chat.takesCommands, useWorkspaceNavigation().leaveIfOpen);
  useRevealThreadInScope(chat.thread);
  useNoField(threadId, chat.isUnavailable);
  const hasLostWorkspace = useHasLostWorkspace(chat.thread);
  const chatAtRest = useWithoutActivity(chat);
  useEffect(() => void session.location?.refresh(), [session]);

  // Such a thread shows only beside its call.
  const isCallThread = useGroupCallThreadId(session.groupCalls) === threadId;
  if (chat.thread?.callOnly && !isCallThread) return <WayBack />;
  if (chat.isWaiting) {
    return (
      <CenterBox>
        <LoadingMark height={32} label={rendererCopy["invitation.loading"]} delayed />
      </CenterBox>
    );
  }
  if (chat.isUnavailable) {
    if (hasLostWorkspace) return <Navigate to="/" replace />;
    return (
      <CenterBox>
        <TitleBlock icon={ReportIcon}>{rendererCopy["members.thread_unavailable"]}</TitleBlock>
      </CenterBox>
    );
  }
  return <ThreadConversation threadId={threadId} chat={chatAtRest} />;
}

/** To where the person was before the call. */
function WayBack() {
  const leave = useLeaveLink();
  useEffect(() => void leave(), [leave]);
  return null;
}

const ACTIVITY = {
  lastMessageId: undefined,
  lastMessageText: undefined,
  lastMessageAt: undefined,
  lastReadMessageId: undefined,
  unreadCount: undefined,
  updatedAt: undefined,
} satisfies Partial<Record<keyof Thread, undefined>>;

/**
 * The same object while the thread has only got messages, or was read. The screen learns of these from the
 * conversation, and would be drawn whole for each.
 */
function useWithoutActivity(chat: ThreadChatState): ThreadChatState {
  const [kept, keep] = useState(chat);
  const isSame =
    haveSameMembers({ ...kept, thread: undefined }, { ...chat, thread: undefined }) &&
    haveSameMembers({ ...kept.thread, ...ACTIVITY }, { ...chat.thread, ...ACTIVITY });
  if (isSame) return kept;
  keep(chat);
  return chat;
}

/** The thread went with its workspace, to which the person doesn't belong any more. */
function useHasLostWorkspace(thread: Thread | undefined): boolean {
  const { loaded, workspaces } = useWorkspaceScope();
  const workspaceId = useLastDefined(thread)?.workspaceId;
  return Boolean(workspaceId) && loaded && !workspaces.some(({ id }) => id === workspaceId);
}

type ConversationProps = Readonly<{ threadId: string; chat: ThreadChatState }>;

const ThreadConversation = memo(function ThreadConversation({ threadId, chat }: ConversationProps) {
  const { session, preferences, host } = useRouteContext({ from: "/_account" });
  const { message, highlight, news, end, app } = route.useSearch();
  const navigate = route.useNavigate();
  const conversation = useMemo(() => session.chat.conversation(threadId), [session, threadId]);
  const members = useThreadMembers(session.chat.threads, threadId, chat.thread, chat.isConfirmed);
  const ownColumn = useNavStackModel();
  // Beside a call there is no room for a column, and the panel has pages already.
  const column = usePlaceBesideCall()?.stack ?? ownColumn;
  const { openThread } = useWorkspaceNavigation();
  const place = useMemo(() => ({ open: () => openThread(threadId) }), [openThread, threadId]);
  const standing = useThreadStanding(session, threadId, chat, members);
  const viewerId = session.account.profileId;
  const isMember = chat.thread !== undefined && chat.isConfirmed && !chat.invitation && !chat.publicChat;
  const hasAnswered = useHasAnswered(
    conversation,
    viewerId,
    session.answeredChats,
    chat.invitation || chat.publicChat || chat.thread?.isPending ? undefined : chat.thread,
  );
  const isOffline = useConnectionTrouble(session.chat.connection) !== undefined;
  // Nobody hears from the viewer before their request is accepted, also once that is archived.
  const isClosed = standing?.kind === "blocked" || chat.thread?.isPending === true;
  const call = useThreadCall({
    session,
    threadId,
    thread: chat.thread,
    members,
    isCallable: isMember && !isClosed && !isDeserted(chat.thread, viewerId),
    takesCommands: chat.takesCommands,
  });

  const focus = {
    messageId: message,
    marks: highlight !== false,
    newsId: news,
    opensAtEnd: end === true,
    onTaken: () =>
      navigate({
        search: ({ app, publicWorkspace }) => ({ app, publicWorkspace }),
        replace: true,
      }),
  };
  const requestedApp = {
    appId: app,
    onTaken: () => navigate({ search: (search) => ({ ...search, app: undefined }), replace: true }),
  };
  return (
    <AnalyticsScreen {...conversationScreenView(threadId, chat)}>
      <NavStackContext value={column.host}>
        <ChatHostCapabilities>
          <GroupCallCardContext value={call.card}>
            <IsOfflineContext value={isOffline}>
              <HasAnsweredContext value={hasAnswered}>
                <AnswersContext value={conversation}>
                  <FailurePlaceContext value={place}>
                    <ConversationScreen
                      {...{
                        session,
                        preferences,
                        host,
                        conversation,
                        members,
                        standing,
                        focus,
                        requestedApp,
                        column,
                      }}
                      thread={chat.thread}
                      call={call}
                    />
                  </FailurePlaceContext>
                </AnswersContext>
              </HasAnsweredContext>
            </IsOfflineContext>
          </GroupCallCardContext>
        </ChatHostCapabilities>
        <InvitationDeliveryView threadId={threadId} />
      </NavStackContext>
      <ConversationCueWatcher
        conversation={conversation}
        threadId={threadId}
        viewerId={session.account.profileId}
      />
    </AnalyticsScreen>
  );
});

const THREAD_KIND_ANALYTICS: Readonly<Record<ThreadKind, string>> = {
  main_agent: "main",
  private: "private",
  direct: "group",
  group: "group",
  unknown: "unknown",
};

function conversationScreenView(threadId: string, { thread, invitation, publicChat }: ThreadChatState) {
  if (invitation || publicChat)
    return { name: "InvitationConversation", properties: { thread_id: threadId } };
  return {
    name: "Conversation",
    properties: { thread_id: threadId, thread_kind: THREAD_KIND_ANALYTICS[thread?.kind ?? "unknown"] },
    isReported: thread !== undefined,
  };
}
