import type { HostCalls } from "@/renderer/platform/host/host";
import type { AssistantCall, GroupCallController } from "./group-call";
import type { IncomingAssistantCall, IncomingGroupCalls } from "./incoming-call";

/** The person's voice calls with the assistant. */
export type AssistantCalls = Readonly<{ call: AssistantCall; incoming: IncomingAssistantCall }>;

/** Calls with people. */
export type GroupCalls = Readonly<{
  call: GroupCallController;
  incoming: IncomingGroupCalls;
  guests: CallGuestsApi;
  audioDevices: HostCalls["audioDevices"];
  availability(signal: AbortSignal): Promise<GroupCallAvailability>;
  /** How many people are in each thread's call, without the person where this page is in it. */
  presence(threadIds: readonly string[], signal: AbortSignal): Promise<ReadonlyMap<string, number>>;
  /** Whether everybody else has left the thread's call. That takes a while to be sure of. */
  isOver(threadId: string): Promise<boolean>;
}>;

export type GroupCallAvailability = Readonly<{
  enabled: boolean;
  /** Calls with the assistant, and drawn rooms. */
  supportsVeskRooms: boolean;
}>;

/** Somebody with a call's link, who waits for the host. */
export type CallGuest = Readonly<{ id: string; name: string }>;

export type CallGuestsApi = Readonly<{
  pending(threadId: string, callId: string, signal: AbortSignal): Promise<readonly CallGuest[]>;
  decide(threadId: string, callId: string, requestId: string, approve: boolean): Promise<void>;
}>;
