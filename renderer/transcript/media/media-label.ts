import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type State = Readonly<{ failed: boolean; more?: number; detail?: string }>;

/** The accessible name of a tile or a file: its name, and the one thing that matters most about it. */
export function mediaLabel(name: string, { failed, more = 0, detail }: State): string {
  if (failed) return rendererCopy["chat.media.label.failed"]({ name });
  if (more > 0) return rendererCopy["chat.media.label.more"]({ name, count: more });
  return detail ? rendererCopy["chat.media.label.detail"]({ name, detail }) : name;
}

/** Such as 0:07 or 75:00. */
export function formatMediaDuration(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, "0")}`;
}
