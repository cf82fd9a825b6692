/*
 * Picks the emoji offered first for a notice, to suit what happened.
 */
import type { MessageNotice } from "@/renderer/chat/model/message";
import { DEFAULT_REACTIONS } from "@/renderer/transcript/messages/reaction-picker";

const NEW_LOOK = ["😍", "🔥", "✨", "👍", "😂", "👀"];

/**
 * The record's type demands an entry for each kind, so a new kind of notice doesn't compile until
 * it has its reactions here.
 */
const QUICK_REACTIONS: Record<MessageNotice["kind"], readonly string[]> = {
  joined: ["👋", "🎉", "🥳", "❤️", "🙌", "😊"],
  invited: ["👋", "🎉", "🙌", "❤️", "👀", "😊"],
  left: ["👋", "😢", "💔", "🫡", "❤️", "🙏"],
  removed: ["👋", "😮", "🫡", "😢", "👍", "🙏"],
  renamed: ["🔥", "😂", "❤️", "👍", "✨", "🙌"],
  theme_changed: NEW_LOOK,
  cover_changed: NEW_LOOK,
  proactivity_changed: NEW_LOOK,
  widget_added: ["🔥", "🙌", "👀", "👍", "🎉", "✨"],
  widget_removed: ["👍", "😢", "🫡", "😮", "👋", "🙏"],
  status_changed: ["👀", "❤️", "😂", "👍", "🙌", "🙏"],
};

export function noticeQuickReactions(kind: MessageNotice["kind"] | undefined): readonly string[] {
  // A row without a kind gets the reactions of ordinary messages.
  return kind ? QUICK_REACTIONS[kind] : DEFAULT_REACTIONS;
}
