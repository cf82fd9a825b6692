/*
 * Gathers the account's incoming calls and shares them through a context with whatever is rendered
 * inside. From the same list it plays the ringing sound, tells the window's call registry, and
 * picks which calls need a toast and which go to the announcer. Being in a group call changes all
 * of this: the sound stops and each incoming call gets a toast. Toasts render nothing themselves;
 * an effect shows them and takes them down through an abort signal.
 */
import { useNavigate } from "@tanstack/react-router";
import { createContext, type ReactNode, use, useEffect, useLayoutEffect, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { answerOf, useOutOfReach } from "@/renderer/calls/buttons-in-reach";
import { tellOfCalls } from "@/renderer/calls/calls-in-window";
import type { IncomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import {
  type SessionCalls,
  useAssistantCalls,
  useGroupCallsIfEnabled,
  useJoinedGroupCallThreadId,
} from "@/renderer/calls/hooks/session-calls";
import { useGroupCallLauncher } from "@/renderer/calls/hooks/use-group-call-launcher";
import { useIncomingCallHandlers } from "@/renderer/calls/hooks/use-incoming-call-handlers";
import { useIncomingCalls } from "@/renderer/calls/hooks/use-incoming-calls";
import { incomingCallNoticeLabels } from "@/renderer/calls/texts/incoming-call-texts";
import { useHasBeenTrue } from "@/renderer/design/foundation/hooks/use-has-been-true";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import type { HostContext } from "@/renderer/platform/host/host";
import { playSoundCue } from "@/renderer/platform/sounds/play-sound-cue";
import { useStore } from "@/renderer/platform/state/use-store";
import { ThreadParticipantsAvatar } from "@/renderer/threads/members/thread-participants-avatar";
import { threadInSight } from "@/renderer/threads/thread-in-sight";
import { useThreadSummary } from "@/renderer/threads/use-thread-summary";
import { useIsInWorkspace } from "./call-outside-workspace";
import { RingingCallAnnouncer } from "./ringing-call-announcer";

/** The account's calls, and who calls now. */
type RingingState = SessionCalls &
  Readonly<{
    incoming: IncomingCallLines;
    /** The thread whose call the person is in. Meanwhile nothing rings. */
    joinedThreadId: string | undefined;
    /**
     * False during a joined call even when incoming has entries, so it doesn't answer whether
     * anybody calls.
     */
    rings: boolean;
  }>;

const RingingContext = createContext<RingingState | undefined>(undefined);

export function useRingingCalls(): RingingState {
  const state = use(RingingContext);
  if (!state) throw new Error("Who calls is known inside an account's layout.");
  return state;
}

type Props = Readonly<{ session: AccountSession; host: HostContext; children?: ReactNode }>;

/**
 * Rings for whoever calls, whatever the window shows. A toast says who it is, and answers, where neither the page nor the
 * floating window has a place for that. During another call nothing rings, and the toast is all there is.
 */
export function IncomingCalls({ session, host, children }: Props) {
  const calls = useAssistantCalls(session);
  const groupCalls = useGroupCallsIfEnabled(session);
  const incoming = useIncomingCalls(session, { calls, groupCalls }, host.system.focusFilter);
  const joinedThreadId = useJoinedGroupCallThreadId(groupCalls);
  const isInCall = joinedThreadId !== undefined;
  const rings = incoming.size > 0 && !isInCall;
  // Keeps the context value the same object between renders, so its readers render again only when
  // a part of it changes.
  const state = useMemo(
    () => ({ calls, groupCalls, incoming, joinedThreadId, rings }),
    [calls, groupCalls, incoming, joinedThreadId, rings],
  );
  // The effect's cleanup is the function that playSoundCue returns. It depends on the boolean
  // alone: a second caller joining the first leaves it true, and the sound goes on without
  // starting over.
  useEffect(() => (rings ? playSoundCue("ringing") : undefined), [rings]);

  // The list is a new one with every message.
  const threadIds = JSON.stringify([...incoming.keys()]);
  // The ids travel as a string so that the effect compares them by content. A new map with the
  // same threads gives the same string, and nothing is told again.
  useLayoutEffect(() => tellOfCalls(JSON.parse(threadIds), rings), [threadIds, rings]);

  const navigate = useNavigate();
  const onOpenThread = (threadId: string) =>
    uncoverPage(() => void navigate({ to: "/threads/$threadId", params: { threadId } }));
  const { actions: opening, confirmation } = useGroupCallLauncher({
    calls,
    groupCalls,
    onOpenThread,
    showCall() {},
  });
  const { onAnswerCall, onDeclineCall } = useIncomingCallHandlers({
    calls,
    groupCalls,
    opening,
    onOpenThread,
  });
  const untold = useUntoldCalls(incoming, isInCall, host.windows.callWindow !== undefined);
  // Outside a call, a toasted thread is taken off the announcer's list so that it isn't spoken
  // twice: with "ana" and "hikers" calling and "ana" toasted, the announcer gets "hikers". In a
  // call it gets the full list, although all of them have toasts.
  return (
    <RingingContext value={state}>
      {children}
      <RingingCallAnnouncer session={session} calls={isInCall ? incoming : withoutToasts(incoming, untold)} />
      {untold.map((threadId) => (
        <CallToast
          key={threadId}
          {...{ session, threadId, isInCall }}
          {...incoming.get(threadId)}
          onAnswer={() => onAnswerCall(threadId)}
          onDecline={() => onDeclineCall(threadId)}
          onOpen={() => onOpenThread(threadId)}
        />
      ))}
      {confirmation}
    </RingingContext>
  );
}

/** A screen reader says those by itself. */
const withoutToasts = (incoming: IncomingCallLines, toasted: readonly string[]): IncomingCallLines =>
  new Map([...incoming].filter(([threadId]) => !toasted.includes(threadId)));

/** The calls that have no other place in sight. */
function useUntoldCalls(
  incoming: IncomingCallLines,
  isInCall: boolean,
  hasCallWindow: boolean,
): readonly string[] {
  // The floating window answers for the workspace only, so on other pages having one makes no
  // difference.
  const floats = useIsInWorkspace() && hasCallWindow;
  const threadIds = [...incoming.keys()];
  // A hook has to run on each render, so the cases that need no lookup pass an empty list instead
  // of skipping it.
  const outOfReach = useOutOfReach(isInCall || floats ? [] : threadIds.map(answerOf));
  if (isInCall) return threadIds;
  // useOutOfReach gives a single value, and just the thread whose answer matches it gets a toast.
  return threadIds.filter((threadId) => answerOf(threadId) === outOfReach);
}

type ToastProps = Readonly<{
  session: AccountSession;
  threadId: string;
  isDirect?: boolean;
  line?: string;
  isInCall: boolean;
  onAnswer(): void;
  onDecline(): void;
  onOpen(): void;
}>;

/** Lasts no longer than the call does. */
function CallToast({ session, threadId, isDirect = false, line = "", isInCall, ...press }: ToastProps) {
  const toasts = useToast();
  // In a call, whoever has been to the chat that rings knows of it.
  const isKnown = useHasBeenTrue(useStore(threadInSight) === threadId) && isInCall;
  const { thread, participants, title } = useThreadSummary(session, threadId) ?? {};
  // The parent passes new functions with each render. As direct dependencies of the effect below
  // they would take the toast down and show it again each time.
  const onAnswer = useStableCallback(press.onAnswer);
  const onDecline = useStableCallback(press.onDecline);
  const onSelect = useStableCallback(press.onOpen);
  const picture = useStableCallback(
    () =>
      thread && (
        <ThreadParticipantsAvatar
          {...{ thread, participants }}
          currentUserId={session.account.profileId}
          size={40}
        />
      ),
  );
  useEffect(() => {
    // Without a title there is no thread summary yet, and the effect runs again once it arrives.
    // When isKnown turns true, the cleanup of the former run has already removed the toast.
    if (title === undefined || isKnown) return undefined;
    // The toast ends with whichever comes first: the session's signal, or this one, aborted when
    // the call ends, the component unmounts or a dependency such as the line changes.
    const ending = new AbortController();
    const labels = incomingCallNoticeLabels(isDirect, line);
    toasts.show({
      message: title,
      detail: labels.line,
      picture: picture(),
      onSelect,
      action: { label: labels.answer, onClick: onAnswer },
      refusal: { label: labels.decline, onClick: onDecline },
      stays: true,
      keepsFront: true,
      signal: AbortSignal.any([session.signal, ending.signal]),
    });
    return () => ending.abort();
  }, [toasts, isKnown, title, isDirect, line, session.signal, picture, onSelect, onAnswer, onDecline]);
  return null;
}
