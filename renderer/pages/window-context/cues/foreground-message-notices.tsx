import { QueryClientProvider } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import type { SurfaceNotification } from "@/packages/desktop-contract/native";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { ChatIcon, PeopleIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import {
  needsThreadParticipants,
  useThreadParticipants,
} from "@/renderer/threads/members/use-thread-participants";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import { repliesInSight } from "@/renderer/threads/thread-in-sight";
import { branchRootOf } from "@/renderer/transcript/rows/message-index";
import type { CuePlayer } from "./cue-player";

type Session = Pick<AccountSession, "account" | "chat" | "queryClient" | "groupCalls" | "signal">;

/** What ends toasts before their time, by the id of what they are about. */
type Endings = Map<string, AbortController>;

type Props = Readonly<{
  messages: Subscribable<SurfaceNotification> | undefined;
  session: Session;
  play: CuePlayer;
  /** What is said there needs no toast any more. */
  threadInSight: string | undefined;
  onOpenWorkspace(workspaceId: string): void;
  onOpenThread(threadId: string): void;
}>;

/** While the window is in front, a toast and a cue take the place of the system's notification. */
export function ForegroundMessageNotices(props: Props) {
  const { messages, session, play, threadInSight, onOpenWorkspace, onOpenThread } = props;
  const toasts = useToast();
  const { invitations } = useWorkspaceScope();
  const unopened = useRef<Endings>(new Map());
  const unanswered = useRef<Endings>(new Map());
  useEffect(() => {
    if (threadInSight !== undefined) end(unopened.current, threadInSight);
  }, [threadInSight]);
  useEffect(() => {
    const isOver = (workspaceId: string) => !invitations.some(({ id }) => id === workspaceId);
    for (const id of [...unanswered.current.keys()].filter(isOver)) end(unanswered.current, id);
  }, [invitations]);

  const announce = useStableCallback((notification: SurfaceNotification) => {
    const { title, body } = notification;
    if ("workspaceId" in notification) {
      if (!notification.silent) play("message");
      const onSelect = () => onOpenWorkspace(notification.workspaceId);
      const signal = untilEnd(unanswered.current, notification.workspaceId, session);
      toasts.show({ signal, message: title, detail: body, icon: <PeopleIcon size={16} />, onSelect });
      return;
    }

    const { id, threadId, subtitle } = notification;
    // Somebody may have opened the thread since the notification was asked for.
    if (threadId === threadInSight) return;
    // The window rings for it already.
    if (session.groupCalls?.incoming.announced(id)) return;
    if (isReplyInSight(session, threadId, id)) return;
    const thread = session.chat.threads.peek(threadId);
    play("message", threadId);
    toasts.show({
      signal: untilEnd(unopened.current, threadId, session),
      message: title,
      detail: subtitle ? rendererCopy["push.summary.line"]({ title: subtitle, message: body }) : body,
      onSelect: () => onOpenThread(threadId),
      ...(thread ? { picture: threadPicture(session, thread) } : { icon: <ChatIcon size={16} /> }),
    });
  });
  useEffect(() => messages?.subscribe(announce), [messages, announce]);
  return null;
}

function untilEnd(endings: Endings, id: string, { signal }: Session): AbortSignal {
  const ending = endings.get(id) ?? new AbortController();
  endings.set(id, ending);
  return AbortSignal.any([signal, ending.signal]);
}

function end(endings: Endings, id: string): void {
  endings.get(id)?.abort();
  endings.delete(id);
}

/** Replies that lie over their chat leave it out of sight, but not what is said in them. */
function isReplyInSight({ chat }: Session, threadId: string, messageId: string): boolean {
  const rootId = repliesInSight.getSnapshot();
  if (rootId === undefined) return false;
  const { messages } = chat.conversation(threadId).getSnapshot();
  const message = messages.findLast(({ id }) => id === messageId);
  return message !== undefined && branchRootOf(message) === rootId;
}

/** Toasts are drawn above the routes, where the account's query cache doesn't reach. */
function threadPicture(session: Session, thread: Thread) {
  return (
    <QueryClientProvider client={session.queryClient}>
      <ThreadAvatarWithParticipants session={session} thread={thread} />
    </QueryClientProvider>
  );
}

function ThreadAvatarWithParticipants({ session, thread }: Readonly<{ session: Session; thread: Thread }>) {
  const wanted = needsThreadParticipants(thread) ? [thread] : [];
  const participants = useThreadParticipants(session.chat.threads, wanted).get(thread.id) ?? [];
  return (
    <ThreadAvatar
      thread={thread}
      participants={participants}
      currentUserId={session.account.profileId}
      size={40}
    />
  );
}
