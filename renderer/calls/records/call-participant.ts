import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { Person } from "@/renderer/platform/people/person";
import type { CallScreen, CallVideo, SharedSource } from "./call-media";

/** Somebody in a call, as the screens and the drawn rooms read it. */
export type CallParticipant = Readonly<{
  /** Of this one device in the room. */
  id: string;
  userId?: string;
  name: string;
  avatarUrl?: string;
  isLocal: boolean;
  /** The same person has joined from here too. */
  isOtherDevice: boolean;
  isSpeaking: boolean;
  isMuted: boolean;
  isAssistant: boolean;
  /** Only listens, in auditorium mode. */
  isAudience: boolean;
  canHost: boolean;
  assistantMode?: AssistantMode;
  isWorking: boolean;
  /** What the assistant is doing, in a few words. */
  activity?: string;
  isMutedForEveryone: boolean;
  bubble?: CallBubble;
  isHandRaised: boolean;
  handRaisedAt?: number;
  reaction?: CallReaction;
  video?: CallVideo;
  /** `source` is known only of what this device shares. */
  screen?: CallScreen & Readonly<{ source?: SharedSource }>;
  place?: CallPlace;
  talk: TalkRecord;
}>;

/** Somebody who has yet to answer, as if they were there. */
export function calledPerson(person: Person): CallParticipant {
  return {
    id: person.id,
    userId: person.id,
    name: fullNameOf(person),
    avatarUrl: person.avatarUrl,
    isLocal: false,
    isOtherDevice: false,
    isSpeaking: false,
    isMuted: false,
    isAssistant: false,
    isAudience: false,
    canHost: false,
    isWorking: false,
    isMutedForEveryone: false,
    isHandRaised: false,
    talk: { spokenMs: 0, answered: new Map() },
  };
}

/** Whoever comes by the call's link without an account has typed their name themselves. */
export function isCallGuest({
  userId,
  isAssistant,
  isLocal,
}: Pick<CallParticipant, "userId" | "isAssistant" | "isLocal">): boolean {
  return userId === undefined && !isAssistant && !isLocal;
}

/** Whether the assistant answers when asked, or joins in by itself. */
export type AssistantMode = "assistant" | "active";

/** `expiresAt` is epoch milliseconds of this computer's clock. */
export type CallReaction = Readonly<{ id: string; emoji: string; expiresAt: number }>;
export type CallBubble = CallReaction & Readonly<{ text: string }>;

export type CallPlace = Readonly<{ latitude: number; longitude: number; city: string }>;

export type TalkRecord = Readonly<{
  /** In the turns that have ended. */
  spokenMs: number;
  speakingSince?: number;
  /** How often this participant began to speak in answer to each other one, by id. */
  answered: ReadonlyMap<string, number>;
}>;
