/*
 * Provides the German texts for apps that Vesk builds in a chat and for starting one from a
 * template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * start_request is phrased as the user speaking to Vesk, unlike the labels around it, so keep that
 * voice. edited_in places the duration inside the sentence: "In 5 Minuten bearbeitet".
 */
export const cardsApps: TranslationOf<typeof english, "de"> = {
  "chat.tool.activity.preparing_app": "App wird vorbereitet",
  "chat.tool.app.build": "Von Vesk erstellt",
  "chat.tool.app.edited": "Bearbeitet",
  "chat.tool.app.edited_in": "In {duration} bearbeitet",
  "create.template.explanation": "Vesk beginnt dafür einen neuen Chat und richtet alles ein.",
  "create.template.preparing": "Wird eingerichtet",
  "create.template.start": "Loslegen",
  "create.template.start_request": "Lass uns mit „{title}“ loslegen.",
};
