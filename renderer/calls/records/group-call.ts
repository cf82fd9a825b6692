import type { DisplaySources } from "@/packages/desktop-contract/display-capture";
import type { PageContext } from "@/renderer/chat/model/draft";
import type { Observable } from "@/renderer/platform/state/observable";
import type { AssistantMode } from "./call-participant";
import type { RoomId } from "./call-rooms";
import type { GroupCallFailure, GroupCallState } from "./group-call-state";

/**
 * The one call that this page takes part in, with everything a person does there. Where an operation's conditions
 * aren't met it does nothing: the screens disable the control then.
 */
export type GroupCallController = Observable<GroupCallState> &
  Readonly<{
    /** Nothing while a call runs. */
    join(threadId: string, invitation?: CallAnswer): void;
    /** Rings nobody: a call that isn't on any longer has ended. */
    joinRunning(threadId: string, invitation?: CallAnswer): void;
    /** The call goes on in another thread as it was here, for whoever is heard and seen. */
    moveTo(threadId: string): void;
    /** Settles when the room has closed. */
    leave(): Promise<void>;
    /** For good, and not by the person's own wish: they learn of it, but nothing offers to call there again. */
    end(): void;
    /** After an end or a failure. */
    retry(): void;
    /** Back to idle after an end or a failure. */
    dismiss(): void;
    /** What the person looks at, for a call in which the assistant sees it. */
    setScreen(screen: CallScreenView): void;

    setMuted(muted: boolean): void;
    /**
     * Wherever the call goes on meanwhile, they are muted there. Whoever is heard at another of their computers turns
     * the microphone on at this one by it, and it stays on.
     */
    talkByKey(isHeld: boolean): void;
    toggleMuted(): void;
    setCamera(on: boolean): void;
    setDevice(kind: "camera", deviceId: string): void;
    setBackgroundBlur(on: boolean): void;
    screenSources(): Promise<DisplaySources>;
    /** No source stops sharing. */
    shareScreen(sourceId?: string): void;
    /** The others don't see the shared screen for now. */
    restScreen(rests: boolean): void;
    setHand(raised: boolean): void;
    react(emoji: string): void;

    setAssistant(enabled: boolean): void;
    setAssistantMode(mode: AssistantMode): void;
    /** For everyone. */
    setAssistantMuted(muted: boolean): void;
    /** On this device. */
    setSilenced(participantId: string, silenced: boolean): void;

    // The host's.
    endCall(): void;
    setAuditorium(enabled: boolean): void;
    startMeeting(): void;
    setOnStage(participantId: string, onStage: boolean): void;
    transferHost(participantId: string): void;
    mute(participantId: string): void;
    setRoom(room: RoomId): void;

    /** From 0 to 1. */
    participantLevel(participantId: string): number;
    /** Of the loudest who speaks. */
    level(): number;
    /** Settles when the service has heard of every leaving. */
    hasLeft(): Promise<void>;
    /** Leaves for good. Settles when the service has heard of it. */
    dispose(): Promise<void>;
  }>;

/** The invitation that is answered, and the random id of this answer. */
export type CallAnswer = Readonly<{ id: string; requestId: string }>;

/** A given field replaces what was told before, and `undefined` clears it. */
export type CallScreenView = Readonly<{
  threadId?: string | undefined;
  screen?: string | undefined;
  pageContext?: PageContext | undefined;
  selection?: string | undefined;
  focused?: boolean | undefined;
}>;

/** The person's voice call with the assistant: the page's call, seen only while it is in one of their own threads. */
export type AssistantCall = Observable<AssistantCallState> &
  Readonly<{
    /** In the main thread unless another one is named. */
    start(threadId?: string): void;
    answer(invitationId: string, threadId: string): void;
    end(): void;
    setMuted(muted: boolean): void;
    setScreen(screen: CallScreenView): void;
    level(): number;
    dispose(): void;
  }>;

export type AssistantCallState = Readonly<{
  phase: "idle" | "connecting" | "connected" | "ended" | "failed";
  failure?: GroupCallFailure;
  muted: boolean;
  veskSpeaking: boolean;
}>;

export function isInAssistantCall({ phase }: Pick<AssistantCallState, "phase">): boolean {
  return phase === "connecting" || phase === "connected";
}
