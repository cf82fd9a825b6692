import type { CallFeatures } from "./group-call-state";

/** What the service answers a device that may take part. Times are seconds of the service's clock. */
export type GroupCallJoin = Readonly<{
  serverUrl: string;
  /** Whoever has it can enter the room, so it reaches nothing but the media library. */
  participantToken: string;
  expiresAt?: number;
  serverTime?: number;
  callId?: string;
  supportsRaiseHand: boolean;
  supportsReactions: boolean;
  supportsAssistant: boolean;
  supportsCallEvents: boolean;
  supportsRooms: boolean;
  supportsHostTransfer: boolean;
  supportsEndCall: boolean;
  /** This device only listens. */
  audience: boolean;
  supportsAuditorium: boolean;
  supportsHostMute: boolean;
  supportsScreenShare: boolean;
  supportsRinging?: boolean;
  /** The assistant sees what the person looks at. */
  supportsViewing?: boolean;
  /** What to cancel when the device doesn't come after all. */
  invitationId?: string;
}>;

/** What this computer has for calls. */
export type CallAbilities = Readonly<{ camera: boolean; backgroundBlur: boolean; screen: boolean }>;

export function callSupports(join: GroupCallJoin, abilities: CallAbilities): CallFeatures {
  return {
    auditorium: join.supportsAuditorium,
    hostTransfer: join.supportsHostTransfer,
    endCall: join.supportsEndCall,
    hostMute: join.supportsHostMute,
    hand: join.supportsRaiseHand,
    reactions: join.supportsReactions,
    assistant: join.supportsAssistant,
    camera: abilities.camera,
    backgroundBlur: abilities.camera && abilities.backgroundBlur,
    screen: abilities.screen && join.supportsScreenShare,
  };
}
