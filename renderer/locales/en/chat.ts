import type { Catalogue } from "@/renderer/locales/catalogue";

/** Chats and the people in them. */
export const chat = {
  "chat.agent.name": "Vesk",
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
