import type { Catalogue } from "@/renderer/locales/catalogue";

/** The transcript's list and its rich text. */
export const transcript = {
  "chat.history.failed": "Messages couldn’t be loaded. Try again.",
  "chat.text.code": "Code",
  // Read out before an entry of a to-do list.
  "chat.text.done": "Done: ",
  "chat.text.table": "Table",
  // Read out before an entry of a to-do list.
  "chat.text.to_do": "To do: ",
  "chat.transcript.announce.attachment": "{name} sent an attachment",
  "chat.transcript.announce.message": "{name}: {text}",
  "chat.transcript.label": "Messages",
  "chat.transcript.open_latest": "Go to the latest messages",
  "chat.transcript.scroll_to_newest": "Scroll to the newest message",
  "chat.unsupported.title": "This message can’t be shown",
} as const satisfies Catalogue;
