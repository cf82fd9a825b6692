import type {
  AssistantCall,
  AssistantCallState,
  GroupCallController,
} from "@/renderer/calls/records/group-call";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";

type Needs = Readonly<{
  call: GroupCallController;
  /** The assistant's own chat outside workspaces. */
  mainThreadId(): string | undefined;
  /** Whether the thread is one of the person's own with the assistant. */
  isPersonal(threadId: string): boolean;
}>;

const IDLE: AssistantCallState = { phase: "idle", muted: false, veskSpeaking: false };

/** Shows the page's call only while it is with the assistant. The service brings the assistant there. */
export function createAssistantCall({ call, mainThreadId, isPersonal }: Needs): AssistantCall {
  const state = createObservableValue(read());
  const stopFollowing = call.subscribe(() => {
    const next = read();
    if (!haveSameMembers(next, state.getSnapshot())) state.set(next);
  });

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    start(threadId = mainThreadId()) {
      if (threadId !== undefined && isPersonal(threadId)) call.join(threadId);
    },
    answer: (id, threadId) => call.joinRunning(threadId, { id, requestId: crypto.randomUUID() }),
    end: () => void call.leave(),
    setMuted: call.setMuted,
    setScreen: call.setScreen,
    level: call.level,
    dispose: stopFollowing,
  };

  function read(): AssistantCallState {
    const { threadId, phase, failure, muted, participants } = call.getSnapshot();
    if (threadId === undefined || !isPersonal(threadId)) return IDLE;
    return {
      phase: phase === "reconnecting" ? "connecting" : phase,
      failure,
      muted,
      veskSpeaking: participants.some(({ isAssistant, isSpeaking }) => isAssistant && isSpeaking),
    };
  }
}
