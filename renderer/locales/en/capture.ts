import type { Catalogue } from "@/renderer/locales/catalogue";

/** Writing to a chat from any application. */
export const capture = {
  "capture.archived": "This chat is archived",
  "capture.destination": "Send to",
  "capture.destination_named": "Send to {chat}",
  "capture.label": "Quick capture",
  "capture.no_matches": "No chats found",
  "capture.open_vesk": "Open Vesk",
  "capture.placeholder": "Write something, or press {keys} to choose a chat",
  "capture.search": "Search chats",
  "capture.setup": "Finish setting up Vesk, and you can write to it from any app.",
} as const satisfies Catalogue;
