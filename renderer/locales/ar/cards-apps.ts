/*
 * Holds the Arabic texts for app building cards and for starting from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "create.template.start_request" is worded as something the person says, with the title in Arabic
 * quotation marks.
 */
export const cardsApps: TranslationOf<typeof english, "ar"> = {
  "chat.tool.activity.preparing_app": "جارٍ إعداد التطبيق",
  "chat.tool.app.build": "بناه Vesk",
  "chat.tool.app.edited": "تم التعديل",
  "chat.tool.app.edited_in": "تم التعديل خلال {duration}",
  "create.template.explanation": "يبدأ Vesk محادثة جديدة لهذا الغرض ويجهّز كل شيء.",
  "create.template.preparing": "جارٍ الإعداد",
  "create.template.start": "بدء",
  "create.template.start_request": "لنبدأ مع «{title}».",
};
