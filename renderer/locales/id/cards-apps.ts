/*
 * Indonesian labels for cards about apps the assistant builds and templates that start a new chat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "Diedit dalam {duration}" carries no unit, so the value must bring one, as in "5 menit". The
 * start request is phrased as the user speaking.
 */
export const cardsApps: TranslationOf<typeof english, "id"> = {
  "chat.tool.activity.preparing_app": "Menyiapkan aplikasi",
  "chat.tool.app.build": "Dibuat oleh Vesk",
  "chat.tool.app.edited": "Diedit",
  "chat.tool.app.edited_in": "Diedit dalam {duration}",
  "create.template.explanation": "Vesk memulai obrolan baru untuk ini dan menyiapkan semuanya.",
  "create.template.preparing": "Menyiapkan",
  "create.template.start": "Mulai",
  "create.template.start_request": "Ayo mulai dengan “{title}”.",
};
