import type { Catalogue } from "@/renderer/locales/catalogue";

/** What all families of the assistant's cards share. */
export const cards = {
  "chat.tool.ask.connect": "Vesk asked {people} to connect {source}",
  "chat.tool.ask.fill": "Vesk asked {people} to fill in {title}",
  "chat.tool.ask.share": "Vesk asked {people} to share {source}",
  "chat.tool.ask.share_contacts": "Vesk asked {people} to share their contacts",
  "chat.tool.ask.share_location": "Vesk asked {people} to share their location",
  "chat.tool.ask.share_memory": "Vesk asked {people} to share what it remembers about them",
  "chat.tool.ask.share_wallet": "Vesk asked {people} to share something from their vault",
  "chat.tool.ask.somebody": "someone else",
} as const satisfies Catalogue;
