import type { Catalogue } from "@/renderer/locales/catalogue";

/** Chats and the people in them. */
export const chat = {
  "chat.action.mute": "Mute",
  "chat.action.unmute": "Unmute",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Yesterday",
  "chat.deleted": "Chat deleted",
  "chat.draft.attachments": {
    zero: "No attachments",
    one: "{count} attachment",
    other: "{count} attachments",
  },
  "chat.draft.label": "Draft:",
  "chat.draft.pasted_text": "Pasted text",
  // A noun: the draft is nothing but a reply.
  "chat.draft.reply": "Reply",
  "chat.marked_unread": "Marked as unread",
  "chat.muted": "Chat muted",
  "chat.participant_count": {
    zero: "{count} participants",
    one: "{count} participant",
    other: "{count} participants",
  },
  "chat.pinned": "Chat pinned",
  "chat.restored": "Chat restored",
  "chat.summary.unread": {
    zero: "Summarize unread messages",
    one: "Summarize {count} unread message",
    other: "Summarize {count} unread messages",
  },
  "chat.thread_id_copied": "Chat ID copied",
  "chat.thread_id_copy_failed": "The chat ID couldn’t be copied.",
  "chat.typing.someone": "Someone",
  "chat.unmuted": "Chat unmuted",
  "chat.unpinned": "Chat unpinned",
  "presence.last_seen.days": {
    zero: "Last seen today",
    one: "Last seen {count} day ago",
    other: "Last seen {count} days ago",
  },
  "presence.last_seen.hours": {
    zero: "Last seen within the hour",
    one: "Last seen {count} hour ago",
    other: "Last seen {count} hours ago",
  },
  "presence.last_seen.just_now": "Last seen just now",
  "presence.last_seen.minutes": {
    zero: "Last seen just now",
    one: "Last seen {count} minute ago",
    other: "Last seen {count} minutes ago",
  },
  "presence.last_seen.over_a_week": "Last seen over a week ago",
  "presence.online": "Online",
  "sharing.new_group": "New group",
  "sharing.new_thread": "New chat",
  "thread_settings.thread": "Chat",
} as const satisfies Catalogue;
