import type { Account } from "@/stand-ins/service/accounts";
import type { MessageRecord, ThreadRecord } from "@/stand-ins/service/chat/records";
import type { MediaRoom, RoomMember } from "./media-room";

/** A thread's call, from the first admission until it is over. */
export type Call = {
  readonly id: string;
  readonly thread: ThreadRecord;
  readonly room: MediaRoom;
  /** Since somebody is in it. */
  beginning?: Readonly<{ by: Account; at: number }>;
  /** What the thread shows of it. */
  card?: MessageRecord;
  /** Or declined: nobody has missed it. */
  hasBeenAnswered: boolean;
  hasEnded: boolean;
  /** When the service ends it. */
  endsAt?: number;
  isAuditorium: boolean;
  hasMeetingStarted: boolean;
  /** The drawn room in which everybody sees it. */
  roomId: string;
  /** People with the call's link, by the ids of their requests, whom the host has not let in yet. */
  readonly guests: Map<string, string>;
  assistant: AssistantPresence;
  /** What people look at meanwhile, by the identities of their devices. */
  readonly views: Map<string, CallView>;
};

type CallView = Readonly<{ thread_id: string | null; [detail: string]: unknown }>;

type AssistantPresence = Readonly<{
  state: "absent" | "joining" | "listening" | "stopping" | "failed";
  session_id: string | null;
}>;

/** A device that may join a call. The token lets its media in. */
export type Admission = Readonly<{ call: Call; account: Account; identity: string; token: string }>;

/** A person alone with the assistant. */
export function isPersonal({ kind, members }: ThreadRecord): boolean {
  return kind === "main_agent" || (kind === "private" && members.size <= 1);
}

export function isAssistant({ attributes }: RoomMember): boolean {
  return attributes.vesk_role === "assistant";
}

/** Each person once, on however many devices. */
export function peopleIn({ room }: Call): Set<string> {
  const people = room.members().filter((member) => !isAssistant(member));
  return new Set(people.map(({ identity, attributes }) => attributes.vesk_user_id || identity));
}
