/*
 * Gathers what the window knows of the account's calls and hands it to the components below
 * through context. The provider starts from the calls that ring or are joined, works out which
 * thread's call has a screen, and gives that thread to the side panel, whose `close` goes on to
 * the launcher of group calls. Along the way it registers the commands for microphone and camera
 * and the key that leads to a ringing call. Results are memoized, so that readers of the context
 * render again only when one of its parts has changed.
 */
import { createContext, type ReactNode, use, useEffect, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { placeOfCall } from "@/renderer/calls/call-places";
import type { IncomingCallLines } from "@/renderer/calls/hooks/incoming-call-lines";
import { useGroupCallThreadId, useJoinedGroupCallThreadId } from "@/renderer/calls/hooks/session-calls";
import { useActiveCallControls } from "@/renderer/calls/hooks/use-active-call-controls";
import { useGroupCallLauncher } from "@/renderer/calls/hooks/use-group-call-launcher";
import { useGroupCallPresence } from "@/renderer/calls/hooks/use-group-call-presence";
import { useIncomingCallHandlers } from "@/renderer/calls/hooks/use-incoming-call-handlers";
import type { AssistantCalls, GroupCalls } from "@/renderer/calls/records/call-services";
import { uncoverPage } from "@/renderer/design/foundation/overlays/page-covers";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import { useWorkspaceShowsCall } from "@/renderer/pages/routes/call-outside-workspace";
import { useRingingCalls } from "@/renderer/pages/routes/incoming-calls";
import { GroupCallOpeningContext } from "@/renderer/pages/window-context/calls/call-contexts";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import {
  useOpenThreadId,
  useWorkspaceNavigation,
} from "@/renderer/pages/window-context/use-workspace-navigation";
import { type CallPanelState, useCallPanel } from "./use-call-panel";
import { useRingingCallKey } from "./use-ringing-call-key";

/** The account's calls, as the window shows them. Everything in it changes seldom, however lively a call is. */
export type ShellCalls = Readonly<{
  calls: AssistantCalls | undefined;
  groupCalls: GroupCalls | undefined;
  /** The thread whose call the person is in. */
  joinedThreadId: string | undefined;
  /** The open thread, while its call's screen stands in place of the chat. */
  screenThreadId: string | undefined;
  panel: CallPanelState;
  /** Somebody calls who may be heard. */
  rings: boolean;
  list: ListedCalls;
}>;

/** What the chat list shows of calls. */
type ListedCalls = Readonly<
  {
    callThreadId: string | undefined;
    /**
     * Undefined as long as the presence is. An empty set says something else: the presence is
     * there, and no thread has anybody in a call.
     */
    callsInProgress: ReadonlySet<string> | undefined;
    incomingCalls: IncomingCallLines;
  } & ReturnType<typeof useIncomingCallHandlers>
>;

const ShellCallsContext = createContext<ShellCalls | undefined>(undefined);

/**
 * Throws outside the provider, so that callers need no check for a missing value.
 */
export function useShellCalls(): ShellCalls {
  const calls = use(ShellCallsContext);
  if (!calls) throw new Error("The window's calls are provided by the workspace.");
  return calls;
}

type Props = Readonly<{ session: AccountSession; children: ReactNode }>;

export function ShellCallsProvider({ session, children }: Props) {
  const openThreadId = useOpenThreadId();
  const { openThread } = useWorkspaceNavigation();
  // The navigation runs as a callback of `uncoverPage`, and its promise is dropped, so callers
  // can't wait for the thread to open.
  const onOpenThread = (threadId: string) => uncoverPage(() => void openThread(threadId));

  const { calls, groupCalls, incoming: incomingCalls, joinedThreadId, rings } = useRingingCalls();
  // The order of these hooks matters: the panel's choice belongs to the screen's thread, and the
  // launcher needs the panel's `close`.
  const screenThreadId = useCallScreenThreadId(groupCalls, openThreadId, incomingCalls);
  const panel = useCallPanel(screenThreadId, joinedThreadId !== undefined);
  const { actions: opening, confirmation } = useGroupCallLauncher({
    calls,
    groupCalls,
    onOpenThread,
    showCall: panel.close,
  });

  const presence = useGroupCallPresence(session, groupCalls);
  // Passes on an undefined presence as it is. With 2 people in thread a and 0 in thread b, the set
  // holds only a.
  const callsInProgress = useMemo(() => presence && new Set(threadsWithPeople(presence)), [presence]);
  const { onAnswerCall, onDeclineCall } = useIncomingCallHandlers({
    calls,
    groupCalls,
    opening,
    onOpenThread,
  });
  useActiveCallCommands(calls, groupCalls);
  useWorkspaceShowsCall();
  useRingingCallKey(incomingCalls, joinedThreadId, onOpenThread);

  // Memoized apart from the whole: when the panel is toggled, `shellCalls` becomes a new object,
  // but the chat list still gets the same `list`.
  const list = useMemo(
    () => ({ callThreadId: joinedThreadId, callsInProgress, incomingCalls, onAnswerCall, onDeclineCall }),
    [joinedThreadId, callsInProgress, incomingCalls, onAnswerCall, onDeclineCall],
  );
  const shellCalls = useMemo(
    () => ({ calls, groupCalls, joinedThreadId, screenThreadId, panel, rings, list }),
    [calls, groupCalls, joinedThreadId, screenThreadId, panel, rings, list],
  );
  // Without group calls the opening context holds undefined, though `opening` itself exists. The
  // launcher's confirmation stands inside both contexts and can read them.
  return (
    <GroupCallOpeningContext value={groupCalls && opening}>
      <ShellCallsContext value={shellCalls}>
        {children}
        {confirmation}
      </ShellCallsContext>
    </GroupCallOpeningContext>
  );
}

/** The open thread, while its call has a screen there. */
function useCallScreenThreadId(
  groupCalls: GroupCalls | undefined,
  openThreadId: string | undefined,
  incomingCalls: ListedCalls["incomingCalls"],
): string | undefined {
  const threadId = useGroupCallThreadId(groupCalls);
  // A call that still has a thread but is no longer, or not, joined counts as over when its place
  // is chosen.
  const isOver = useJoinedGroupCallThreadId(groupCalls) === undefined;
  // Without a thread there is no place either, so nothing is dismissed below and no screen shows.
  const place = threadId && placeOfCall({ threadId, isOver }, openThreadId, incomingCalls);
  // Dismissing changes the call's state, so it waits for an effect instead of happening while
  // React renders.
  useEffect(() => {
    if (place === "nowhere") groupCalls?.call.dismiss();
  }, [place, groupCalls]);
  return place === "screen" ? threadId : undefined;
}

/**
 * `flatMap` keeps a returned string whole, as one item, and an empty array adds nothing, so this
 * filters and maps in one pass.
 */
function threadsWithPeople(presence: ReadonlyMap<string, number>): readonly string[] {
  return [...presence].flatMap(([threadId, count]) => (count > 0 ? threadId : []));
}

function useActiveCallCommands(calls: AssistantCalls | undefined, groupCalls: GroupCalls | undefined): void {
  const { on, muted, camera, toggleMute, toggleCamera } = useActiveCallControls(calls, groupCalls);
  // The camera command works in a joined group call alone, while muting depends on the active
  // call's `on`. The camera's `nothingCovers` follows the camera itself: the exception holds for
  // turning it off, not for turning it on.
  const isInGroupCall = useJoinedGroupCallThreadId(groupCalls) !== undefined;
  const keymap = useCommandChords();
  useCommandShortcuts([
    // Whoever is heard or seen must be able to end that at any moment.
    commandEntry(keymap, "call-mute", toggleMute, { enabled: on, on: muted, nothingCovers: true }),
    commandEntry(keymap, "call-camera", toggleCamera, {
      enabled: isInGroupCall,
      on: camera,
      nothingCovers: camera,
    }),
  ]);
}
