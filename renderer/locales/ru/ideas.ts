import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

export const ideas: TranslationOf<typeof english, "ru"> = {
  "ideas.button": "Идеи",
  "ideas.default.answer.label": "Обдумать что-то",
  "ideas.default.answer.prompt": "Помоги мне кое-что обдумать. Спроси, о чём речь.",
  "ideas.default.gift.label": "Найти подарок",
  "ideas.default.gift.prompt": "Помоги мне найти подарок. Спроси, для кого он.",
  "ideas.default.learn.label": "Узнать что-то новое",
  "ideas.default.learn.prompt": "Научи меня чему-нибудь новому. Спроси, что мне интересно.",
  "ideas.default.meals.label": "Спланировать ужины на неделю",
  "ideas.default.meals.prompt": "Спланируй ужины на эту неделю. Спроси, что мы любим есть.",
  "ideas.default.trip.label": "Спланировать поездку",
  "ideas.default.trip.prompt": "Помоги мне спланировать поездку. Спроси, куда и когда.",
  "ideas.default.write.label": "Написать что-то вместе",
  "ideas.default.write.prompt": "Помоги мне кое-что написать. Спроси, для чего это.",
  "ideas.dismiss": "Скрыть идеи в этом чате",
  "ideas.loading": "Ищем идеи…",
  "ideas.refresh": "Другие идеи",
  "use_case.link.error_title": "Не удалось открыть эту идею.",
  "use_case.link.unavailable":
    "Возможно, она больше недоступна. Попробуй ещё раз или спроси Vesk своими словами.",
};
