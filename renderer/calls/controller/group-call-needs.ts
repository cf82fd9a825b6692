import type { DisplaySources } from "@/packages/desktop-contract/display-capture";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import type { OpenCallRoom } from "@/renderer/calls/records/call-media";
import type { CallPlace } from "@/renderer/calls/records/call-participant";
import type { GroupCallApi } from "@/renderer/calls/service/group-call-api";
import type { LastCall } from "./current-call";

/** How the person takes part in a call, or last did. */
export type OwnPart = Readonly<{
  threadId?: string | undefined;
  callId?: string | undefined;
  isMuted: boolean;
  /** The ids of the people whom this device doesn't play. */
  silenced: readonly string[];
}>;

/** What the page's call is made of. Whatever the host can't back is absent, and so is its control. */
export type GroupCallNeeds = Readonly<{
  client: GroupCallApi;
  /** Repeats a request through an outage. */
  untilHeard(send: () => Promise<void>): Promise<void>;
  openRoom: OpenCallRoom;
  requestMicrophone(): Promise<MicrophoneAccess>;
  requestCamera?(): Promise<"allowed" | "denied">;
  /** It outlives the page, for whoever comes back to the call. */
  ownPart: Readonly<{ getSnapshot(): OwnPart; set(value: OwnPart): void }>;
  /** The person's choice, which outlives the call. */
  backgroundBlur?: Readonly<{ getSnapshot(): boolean; set(value: boolean): void }>;
  listScreenSources?(): Promise<DisplaySources>;
  /** Where this computer is by now, roughly. */
  here?(): CallPlace | undefined;
  /** Nothing for whoever isn't known here. */
  usernameOf?(userId: string): string | undefined;
  /** Whether the thread is the person's own with the assistant alone. */
  isVeskCall?(threadId: string): boolean;
  /** Whether somebody has taken the people of that call to the thread, to go on there with more. */
  hasMoved?(from: LastCall, threadId: string): boolean;
}>;
