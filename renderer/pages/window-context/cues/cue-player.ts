import { isInAnyCall, type SessionCalls } from "@/renderer/calls/hooks/session-calls";
import type { Thread } from "@/renderer/chat/model/thread";
import type { NotificationSettings } from "@/renderer/platform/settings/desktop-settings";
import { notificationsActive } from "@/renderer/platform/settings/notification-pause";
import { playSoundCue } from "@/renderer/platform/sounds/play-sound-cue";
import type { SoundCue } from "@/renderer/platform/sounds/sound-cues";
import type { Observable } from "@/renderer/platform/state/observable";

/** Plays the cue if the person wants to hear it now. Returns its stop. Ringing sounds whatever they have set. */
export type CuePlayer = (cue: PlayedCue, threadId?: string) => () => void;

type PlayedCue = Exclude<SoundCue, "ringing">;

type Session = SessionCalls &
  Readonly<{
    chat: Readonly<{
      threads: Readonly<{ peek(threadId: string): Thread | undefined }>;
    }>;
  }>;

/** An action answers what the person did, and an alert tells of what someone else did. */
const SOUND_CUE_CLASSES = {
  connecting: "call",
  connected: "call",
  hangUp: "call",
  joined: "call",
  left: "call",
  handRaised: "call",
  muted: "call",
  unmuted: "call",
  sent: "action",
  failed: "action",
  message: "alert",
  received: "alert",
  done: "alert",
} as const satisfies Record<PlayedCue, string>;

const CUE_SPACING_MS = 400;

/** One for the window, so that the spacing holds across threads. */
export function createCuePlayer(
  session: Session,
  { callSounds, messageSounds }: Readonly<Record<"callSounds" | "messageSounds", Observable<boolean>>>,
  notificationSettings: Observable<NotificationSettings> | undefined,
  isForeground: () => boolean,
): CuePlayer {
  let lastMessageCueAt = Number.NEGATIVE_INFINITY;

  return (cue, threadId) => {
    const cueClass = SOUND_CUE_CLASSES[cue];
    if (cueClass === "call") return callSounds.getSnapshot() ? playSoundCue(cue) : stopNothing;

    const now = performance.now();
    const isTooSoon = now - lastMessageCueAt < CUE_SPACING_MS && cue !== "failed";
    if (!messageSounds.getSnapshot() || !isForeground() || isInAnyCall(session) || isTooSoon)
      return stopNothing;
    if (cueClass === "alert" && !wantsAlerts(threadId)) return stopNothing;
    lastMessageCueAt = now;
    return playSoundCue(cue);
  };

  function wantsAlerts(threadId: string | undefined): boolean {
    if (threadId && session.chat.threads.peek(threadId)?.isMuted) return false;
    return !notificationSettings || notificationsActive(notificationSettings.getSnapshot(), new Date());
  }
}

function stopNothing(): void {}
