/*
 * Labels apps being built or edited, and the starting of a chat from a template, in Hindi.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * start_request is phrased as the user speaking. Its quotation marks keep a {title} of several
 * words distinct from the sentence.
 */
export const cardsApps: TranslationOf<typeof english, "hi"> = {
  "chat.tool.activity.preparing_app": "ऐप तैयार हो रहा है",
  "chat.tool.app.build": "Vesk का बनाया हुआ",
  "chat.tool.app.edited": "संपादित",
  "chat.tool.app.edited_in": "{duration} में संपादित",
  "create.template.explanation": "Vesk इसके लिए एक नई चैट शुरू करता है और सब कुछ सेट अप कर देता है।",
  "create.template.preparing": "सेट अप हो रहा है",
  "create.template.start": "शुरू करें",
  "create.template.start_request": "चलिए, “{title}” से शुरू करते हैं।",
};
