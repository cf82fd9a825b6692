import type { Catalogue } from "@/renderer/locales/catalogue";

/** The computer’s own Messages among the chats. */
export const messagesInbox = {
  "messages_inbox.automation":
    "Vesk isn’t allowed to send with Messages. You can change that in System Settings.",
  "messages_inbox.connect": "Connect Messages in the settings to see these chats.",
  "messages_inbox.conversation": "Messages conversation",
  "messages_inbox.draft_unavailable":
    "What you had written here can’t be opened, so writing is off in this chat.",
  "messages_inbox.enable": "The Messages inbox is off. You can turn it on in the settings.",
  "messages_inbox.experiments": "Experiments",
  "messages_inbox.flag.description": "Your texts appear among your chats.",
  "messages_inbox.flag.title": "Messages inbox",
  "messages_inbox.more_chats": "More from Messages",
  "messages_inbox.new_chat": "New text message",
  "messages_inbox.not_sent": "The Messages app didn’t send this. Try again.",
  "messages_inbox.recipient": "Phone number or email",
  "messages_inbox.recipient_hint": "Of one person. A number from abroad needs its country code.",
  "messages_inbox.refresh_failed": "The latest from the Messages app couldn’t be loaded.",
  // The app of macOS.
  "messages_inbox.title": "Messages",
  "messages_inbox.too_long": "That’s too long. Use up to 4,000 characters.",
  "messages_inbox.unknown":
    "This may have been sent already. To send it again, clear the field and write it anew.",
  "sharing.next": "Next",
} as const satisfies Catalogue;
