import type { NotificationSettings } from "./desktop-settings";

export const PAUSE_CHOICES = ["hour", "8-hours", "tomorrow"] as const;
export type PauseChoice = (typeof PAUSE_CHOICES)[number];

export function notificationsActive(
  { enabled, pausedUntil }: Pick<NotificationSettings, "enabled" | "pausedUntil">,
  now: Date,
): boolean {
  return enabled && (pausedUntil === null || pausedUntil <= now.getTime());
}

const HOUR_MS = 3_600_000;
const MORNING_HOUR = 8;

/** When a pause that begins now ends, in epoch milliseconds. In the small hours "tomorrow" is the coming morning. */
export function pauseNotificationsUntil(choice: PauseChoice, now: Date): number {
  if (choice === "hour") return now.getTime() + HOUR_MS;
  if (choice === "8-hours") return now.getTime() + 8 * HOUR_MS;
  const day = now.getDate() + (now.getHours() < MORNING_HOUR ? 0 : 1);
  return new Date(now.getFullYear(), now.getMonth(), day, MORNING_HOUR).getTime();
}
