import type { Catalogue } from "@/renderer/locales/catalogue";

/** What stands in and around a bubble. */
export const bubbles = {
  "chat.message.action.retry": "Try again",
  // Takes a message that wasn’t delivered back into the field.
  "chat.message.action.take_back": "Edit",
  "chat.message.edited": "Edited",
  "chat.message.failed": "Not delivered",
  // Someone has read the message.
  "chat.message.receipt.read": "Read",
  "chat.message.receipt.sent": "Sent",
  "chat.message.sending": "Sending…",
  "chat.message.waiting_for_network": "Waiting for the network…",
  "chat.tool.activity.title.working": "Working",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} is typing",
    one: "{name} and {count} other are typing",
    other: "{name} and {count} others are typing",
  },
  "chat.typing.one": "{name} is typing",
  "chat.typing.two": "{first} and {second} are typing",
  "chat.typing.unnamed": "Typing",
} as const satisfies Catalogue;
