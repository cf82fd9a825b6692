/*
 * Provides the Bulgarian starter ideas offered in a chat, together with the text for loading,
 * refreshing, hiding or failing to open them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

/**
 * Each default idea pairs a short label with a prompt in the user's voice, addressed to the
 * assistant in the familiar singular. The prompt's second sentence tells it to ask for the missing
 * detail, since the idea alone doesn't say who the gift is for or where the trip goes. "достъпна"
 * in the link error is feminine to agree with "идея".
 */
export const ideas: TranslationOf<typeof english, "bg"> = {
  "ideas.button": "Идеи",
  "ideas.default.answer.label": "Да обмислим нещо",
  "ideas.default.answer.prompt": "Помогни ми да обмисля нещо. Попитай ме за какво става дума.",
  "ideas.default.gift.label": "Да намерим подарък",
  "ideas.default.gift.prompt": "Помогни ми да намеря подарък. Попитай ме за кого е.",
  "ideas.default.learn.label": "Да науча нещо ново",
  "ideas.default.learn.prompt": "Научи ме на нещо ново. Попитай ме какво ми е любопитно.",
  "ideas.default.meals.label": "Какво да вечеряме тази седмица",
  "ideas.default.meals.prompt": "Планирай какво да вечеряме тази седмица. Попитай ме какво обичаме да ядем.",
  "ideas.default.trip.label": "Да планираме пътуване",
  "ideas.default.trip.prompt": "Помогни ми да планирам пътуване. Попитай ме къде и кога.",
  "ideas.default.write.label": "Да напишем нещо заедно",
  "ideas.default.write.prompt": "Помогни ми да напиша нещо. Попитай ме за какво е.",
  "ideas.dismiss": "Скриване на идеите в този чат",
  "ideas.loading": "Търсят се идеи…",
  "ideas.refresh": "Още идеи",
  "use_case.link.error_title": "Тази идея не можа да се отвори.",
  "use_case.link.unavailable":
    "Може вече да не е достъпна. Опитайте отново или попитайте Vesk със свои думи.",
};
