/*
 * Turkish wording for cards about applications the assistant builds and for starting a chat from a
 * template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * The start request is worded as the user's own message, hence "başlayalım". A duration of "4 dk"
 * gives "4 dk içinde düzenlendi".
 */
export const cardsApps: TranslationOf<typeof english, "tr"> = {
  "chat.tool.activity.preparing_app": "Uygulama hazırlanıyor",
  "chat.tool.app.build": "Vesk oluşturdu",
  "chat.tool.app.edited": "Düzenlendi",
  "chat.tool.app.edited_in": "{duration} içinde düzenlendi",
  "create.template.explanation": "Vesk bunun için yeni bir sohbet başlatır ve her şeyi hazırlar.",
  "create.template.preparing": "Hazırlanıyor",
  "create.template.start": "Başla",
  "create.template.start_request": "“{title}” ile başlayalım.",
};
