import type { Catalogue } from "@/renderer/locales/catalogue";

/** Blocking people, and reporting people, chats and messages. */
export const moderation = {
  "moderation.action.report": "Send report",
  "moderation.block.confirmation": "Block {name}?",
  "moderation.block.failure": "That person couldn’t be blocked. Try again.",
  "moderation.block.message":
    "You and {name} won’t be able to write to each other, except in groups that you’re both in. You can unblock them whenever you like.",
  "moderation.composer.blocked": "You blocked {name}.",
  "moderation.composer.unavailable": "You can’t write in this chat.",
  "moderation.details.title": "What happened?",
  "moderation.leave_suggestion.message": "You won’t see its messages anymore.",
  "moderation.leave_suggestion.title": "Leave this group too?",
  // A verb.
  "moderation.report.action": "Report",
  "moderation.report.confirmation": "You chose “{reason}”.",
  "moderation.report.group_unavailable": "That group is no longer there.",
  "moderation.report.loading": "Loading reasons",
  "moderation.report.message_note": "Whoever looks into it will see this message.",
  "moderation.report.subject.group_chat": "Report this group",
  "moderation.report.subject.image": "Report this image",
  "moderation.report.subject.message": "Report this message",
  "moderation.report.subject.user": "Report this person",
  "moderation.report.subject.video": "Report this video",
  "moderation.report.submit": "Send this report?",
  "moderation.report_suggestion.message": "If {name} did something that isn’t all right, let us know.",
  "moderation.report_suggestion.title": "Report {name} too?",
  "moderation.success.desc": "Thank you. We’ll look into it.",
  "moderation.success.title": "Report sent",
  "moderation.unblock.failure": "That person couldn’t be unblocked. Try again.",
  "moderation.unblock.success": "Unblocked",
  // A verb.
  "public_profile.block": "Block",
  // A verb.
  "public_profile.report": "Report",
  "public_profile.unblock": "Unblock",
} as const satisfies Catalogue;
