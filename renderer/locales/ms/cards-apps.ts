/*
 * Gives the Malay text for cards about apps the assistant builds and for starting a chat from a
 * template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * start_request is phrased as a message from the person, with {title} inside the quotation marks:
 * "Bajet" gives "Mari kita mulakan dengan “Bajet”."
 */
export const cardsApps: TranslationOf<typeof english, "ms"> = {
  "chat.tool.activity.preparing_app": "Menyediakan aplikasi",
  "chat.tool.app.build": "Dibina oleh Vesk",
  "chat.tool.app.edited": "Diedit",
  "chat.tool.app.edited_in": "Diedit dalam {duration}",
  "create.template.explanation": "Vesk memulakan sembang baharu untuk ini dan menyediakan semuanya.",
  "create.template.preparing": "Menyediakan",
  "create.template.start": "Mulakan",
  "create.template.start_request": "Mari kita mulakan dengan “{title}”.",
};
