/*
 * Brings together what a thread's page offers of calls: the button, the prompt beside the
 * composer, the link, the card for transcript rows and the keyboard commands. It looks for the
 * thread's own call first and falls back to the action that calls the assistant. Both, along with
 * an assistant call that rings here, go to threadCallControls, which picks what to draw.
 */
import { type ReactNode, useMemo } from "react";
import {
  useAssistantCalls,
  useGroupCallsIfEnabled,
  useIncomingAssistantCall,
  useJoinedGroupCallThreadId,
} from "@/renderer/calls/hooks/session-calls";
import { useAssistantCallAction } from "@/renderer/calls/hooks/use-assistant-call-action";
import { useCallThreadScreen } from "@/renderer/calls/hooks/use-call-screen";
import { useCopyCallLink } from "@/renderer/calls/hooks/use-copy-call-link";
import { useIncomingAssistantCallActions } from "@/renderer/calls/hooks/use-incoming-call-handlers";
import { incomingAssistantCallLine } from "@/renderer/calls/texts/incoming-call-texts";
import { assistantAnswersEveryMessage, type Thread } from "@/renderer/chat/model/thread";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useCommandShortcuts } from "@/renderer/design/foundation/shortcuts/use-command-shortcuts";
import type { ConversationParts } from "@/renderer/pages/conversation/conversation-parts";
import { usePlaceBesideCall } from "@/renderer/pages/window-context/calls/call-contexts";
import { commandEntry, useCommandChords } from "@/renderer/pages/window-context/commands/keymap";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import type { MemberDirectory } from "@/renderer/transcript/senders/thread-people";
import type { GroupCallCard } from "@/renderer/transcript/transcript-contexts";
import { threadCallControls } from "./thread-call-controls";
import { useThreadGroupCall } from "./use-thread-group-call";

export type ThreadCall = Readonly<{
  /** For the rows that tell of the thread's calls. */
  card: GroupCallCard | undefined;
  /**
   * Undefined before a call has begun, outside groups and in groups with an external channel.
   */
  copyLink: (() => void) | undefined;
  button: ReactNode;
  /** Stands beside the composer. */
  join: ReactNode;
  /** The microphone is free for dictation. */
  isVoiceFree: boolean;
  /** Takes what a call with the assistant may know of the thread's page. */
  onViewChange: ReturnType<typeof useCallThreadScreen>;
}>;

type Needs = Readonly<{
  session: ConversationParts["session"];
  threadId: string;
  thread: Thread | undefined;
  members: MemberDirectory;
  /** The viewer is in the thread, and nobody has blocked the other. */
  isCallable: boolean;
  /**
   * False turns off both call commands, while the button stays.
   */
  takesCommands: boolean;
}>;

/** What a thread's page offers of calls. */
export function useThreadCall({
  session,
  threadId,
  thread,
  members,
  isCallable,
  takesCommands,
}: Needs): ThreadCall {
  const { openThread } = useWorkspaceNavigation();
  const groupCall = useThreadGroupCall(session, threadId, thread, isCallable);
  // Goes by the same condition as the group call: a thread that can't be called is passed as none.
  const callVesk = useAssistantCallAction(session, isCallable ? thread : undefined, openThread);
  // Prefers the group call just as the button does, so a shortcut and a click run the same action.
  useCallCommands(thread, groupCall?.open ?? callVesk, groupCall !== undefined, takesCommands);
  // Outside a call's panel there is no such place, and the comparison then gives false.
  const onViewChange = useCallThreadScreen(session, threadId, usePlaceBesideCall()?.isHidden === true);
  const veskCall = useAssistantCallRinging(session, thread, openThread);
  const copyCallLink = useCopyCallLink(session);
  const isVoiceFree = useJoinedGroupCallThreadId(session.groupCalls) === undefined;

  const canJoin = groupCall !== undefined;
  const isJoined = groupCall?.button.kind === "return";
  const join = useStableCallback(() => groupCall?.join());
  // The group call is a new object on each render, so the card depends on two booleans and a
  // stable callback instead. A change from two to three people in the call leaves the card as it
  // is, and the rows that use it needn't be drawn again for that.
  const card = useMemo(() => (canJoin ? { isJoined, open: join } : undefined), [canJoin, isJoined, join]);
  const viewerId = session.account.profileId;
  const controls = threadCallControls({ thread, members, viewerId, groupCall, callVesk, veskCall });
  return {
    ...controls,
    card,
    copyLink: controls.hasLink ? () => void copyCallLink(threadId) : undefined,
    isVoiceFree,
    onViewChange,
  };
}

function useCallCommands(
  thread: Thread | undefined,
  call: (() => void) | undefined,
  isGroupCall: boolean,
  takesCommands: boolean,
): void {
  const keymap = useCommandChords();
  // One action serves two commands, and at most one of them is enabled. Without a group call the
  // action can only be the assistant's. With one, it depends on who answers: a private thread
  // shared with somebody else, whose button names nobody, gets "start-call".
  const isWithVesk = !isGroupCall || (thread !== undefined && assistantAnswersEveryMessage(thread));
  const canCall = takesCommands && call !== undefined;
  const run = () => call?.();
  useCommandShortcuts([
    commandEntry(keymap, "start-call", run, { enabled: canCall && !isWithVesk }),
    commandEntry(keymap, "call-vesk", run, { enabled: canCall && isWithVesk }),
  ]);
}

/** In the assistant's own chat, what can be done when it calls. */
function useAssistantCallRinging(
  session: ConversationParts["session"],
  thread: Thread | undefined,
  onOpenThread: (threadId: string) => void,
) {
  const calls = useAssistantCalls(session);
  const groupCalls = useGroupCallsIfEnabled(session);
  const incoming = useIncomingAssistantCall(calls);
  const { answer, decline } = useIncomingAssistantCallActions({ calls, groupCalls, onOpenThread });
  // Stands after the hooks, which have to run on each render. A call that rings for another thread
  // gives undefined here, and the prompt then goes by the group call.
  if (!incoming || thread?.kind !== "main_agent" || incoming.threadId !== thread.id) return undefined;
  // Shaped like the ringing part of a group call, with answering in the place of joining, so the
  // prompt can take either.
  return { ringing: { isDirect: true, line: incomingAssistantCallLine(incoming) }, join: answer, decline };
}
