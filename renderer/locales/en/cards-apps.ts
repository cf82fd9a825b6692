import type { Catalogue } from "@/renderer/locales/catalogue";

/** The assistant's work on apps, and its ideas for new chats. */
export const cardsApps = {
  "chat.tool.activity.preparing_app": "Preparing the app",
  "chat.tool.app.build": "Built by Vesk",
  "chat.tool.app.edited": "Edited",
  "chat.tool.app.edited_in": "Edited in {duration}",
  "create.template.explanation": "Vesk starts a new chat for this and sets everything up.",
  "create.template.preparing": "Setting up",
  "create.template.start": "Start",
  "create.template.start_request": "Let’s start with “{title}”.",
} as const satisfies Catalogue;
