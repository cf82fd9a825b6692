/*
 * Subscribes to the window's notices and turns each into a cue, a toast or both. A notice from a
 * workspace leads to that workspace, and one from a thread leads to the message in it. Toasts
 * outlive the moment they are shown: their signal takes them away, and their words follow whether
 * the screen is being watched.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { ChatIcon, PeopleIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import type { WindowNotice } from "@/renderer/platform/host/window-notices";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Subscribable } from "@/renderer/platform/state/emitter";
import { useStore } from "@/renderer/platform/state/use-store";
import { screenIsWatched } from "@/renderer/platform/watched-screen";
import { useParticipantsOf } from "@/renderer/threads/members/use-thread-participants";
import { ThreadAvatar } from "@/renderer/threads/thread-avatar";
import type { CuePlayer } from "./cue-player";

type Session = Pick<AccountSession, "account" | "chat" | "queryClient" | "signal">;

type Props = Readonly<{
  messages: Subscribable<WindowNotice> | undefined;
  session: Session;
  play: CuePlayer;
  onOpenWorkspace(workspaceId: string): void;
  onOpenThread(threadId: string, messageId: string): void;
}>;

/** While the window is in front, a toast and a cue take the place of the system's notification. */
export function ForegroundMessageNotices(props: Props) {
  const { messages, session, play, onOpenWorkspace, onOpenThread } = props;
  const toasts = useToast();

  // The effect below depends on this callback, so it has to keep its identity across renders, or
  // each render would subscribe anew.
  const announce = useStableCallback(({ notification, toast, cue, ...notice }: WindowNotice) => {
    const { title, body } = notification;
    // Whichever ends first takes the toast away: the account's session or the notice itself.
    const signal = AbortSignal.any([session.signal, notice.signal]);
    if ("workspaceId" in notification) {
      // No thread is passed, so no thread's mute can hold this cue back.
      if (cue && !notification.silent) play(cue);
      const onSelect = () => onOpenWorkspace(notification.workspaceId);
      toasts.show({ signal, message: title, detail: body, icon: <PeopleIcon size={16} />, onSelect });
      return;
    }

    const { threadId, subtitle } = notification;
    // Comes before the check for a toast, since a notice may have a cue alone.
    if (cue) play(cue, threadId);
    if (!toast) return;
    // Undefined for a thread that isn't in the list. The toast then shows a plain chat icon and
    // can still open the thread.
    const thread = session.chat.threads.peek(threadId);
    // A subtitle of Bo and a body of Booked become Bo: Booked.
    const words = subtitle ? rendererCopy["push.summary.line"]({ title: subtitle, message: body }) : body;
    toasts.show({
      signal,
      stays: toast === "stays",
      message: title,
      // What comes from now on is discreet by itself.
      detail: screenIsWatched.getSnapshot() ? words : <OwnWords words={words} discreet={subtitle} />,
      onSelect: () => onOpenThread(threadId, notification.id),
      ...(thread ? { picture: threadPicture(session, thread) } : { icon: <ChatIcon size={16} /> }),
    });
  });
  // Hands the unsubscribing back to React as the cleanup. Without a source of notices there is
  // nothing to clean up.
  useEffect(() => messages?.subscribe(announce), [messages, announce]);
  return null;
}

/** A toast may still stand when others begin to see the screen. */
function OwnWords({ words, discreet }: Readonly<{ words: string; discreet: string | undefined }>) {
  // Reads the store as a component of its own, so that a standing toast changes its words at once.
  // Without a subtitle it shows none while the screen is watched.
  return useStore(screenIsWatched) ? discreet : words;
}

/** Toasts are drawn above the routes, where the account's query cache doesn't reach. */
function threadPicture(session: Session, thread: Thread) {
  return (
    <QueryClientProvider client={session.queryClient}>
      <ThreadAvatarWithParticipants session={session} thread={thread} />
    </QueryClientProvider>
  );
}

/**
 * A component of its own because its hook needs the query client, which a hook sees only from
 * below the provider.
 */
function ThreadAvatarWithParticipants({ session, thread }: Readonly<{ session: Session; thread: Thread }>) {
  // Until the participants are known, the avatar is drawn with none.
  const participants = useParticipantsOf(session.chat.threads, thread) ?? [];
  return (
    <ThreadAvatar
      thread={thread}
      participants={participants}
      currentUserId={session.account.profileId}
      size={40}
    />
  );
}
