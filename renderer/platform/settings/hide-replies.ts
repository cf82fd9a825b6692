export const HIDE_REPLIES_CHOICES = ["never", "groups", "always"] as const;
export type HideReplies = (typeof HIDE_REPLIES_CHOICES)[number];

/** Whether a thread folds its replies under the message that they answer, to be read beside the chat. */
export function hidesReplies(mode: HideReplies, threadKind: string | undefined): boolean {
  return mode === "always" || (mode === "groups" && threadKind === "group");
}
