import type { Catalogue } from "@/renderer/locales/catalogue";

/** Chats and workspaces that the assistant tells of, and how readily it speaks up. */
export const cardsThreads = {
  "chat.proactivity.adjust": "Adjust",
  // How readily Vesk speaks up on its own. {level} is a text of `topic_info.excitability`.
  "chat.proactivity.changed": "Proactivity is now {level}",
  "chat.thread_invitation.failed": "Nobody can be invited to this chat right now. Try again.",
  "chat.tool.owner.share_fallback": "Vesk has asked the chat’s owner to invite people.",
  "chat.tool.thread.joined": "Joined",
  "workspace.event.approved": "Approved",
  "workspace.event.closed": "No longer open",
  "workspace.event.joined": "Joined",
  "workspace.event.request_title": "@{username} asks to join {name}",
  "workspace.invitation.answer_failed": "Your answer didn’t get through. Try again.",
  "workspace.people.review_invitation": "Review invitation",
} as const satisfies Catalogue;
