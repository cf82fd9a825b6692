import type { UserGoal } from "@/renderer/chat/model/thread-settings";

/** Leads to what the assistant keeps in mind for the viewer in a chat. */
export function GoalsRow(_props: Readonly<{ goals: readonly UserGoal[] }>) {
  return null;
}
