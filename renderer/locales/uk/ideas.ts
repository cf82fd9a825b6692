import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { ideas as english } from "@/renderer/locales/en/ideas";

export const ideas: TranslationOf<typeof english, "uk"> = {
  "ideas.button": "Ідеї",
  "ideas.default.answer.label": "Щось обміркувати",
  "ideas.default.answer.prompt": "Допоможи мені дещо обміркувати. Запитай, про що йдеться.",
  "ideas.default.gift.label": "Вибрати подарунок",
  "ideas.default.gift.prompt": "Допоможи мені вибрати подарунок. Запитай, для кого він.",
  "ideas.default.learn.label": "Дізнатися щось нове",
  "ideas.default.learn.prompt": "Навчи мене чогось нового. Запитай, що мені цікаво.",
  "ideas.default.meals.label": "Спланувати вечері на тиждень",
  "ideas.default.meals.prompt": "Сплануй вечері на цей тиждень. Запитай, що ми любимо їсти.",
  "ideas.default.trip.label": "Спланувати подорож",
  "ideas.default.trip.prompt": "Допоможи мені спланувати подорож. Запитай, куди й коли.",
  "ideas.default.write.label": "Написати щось разом",
  "ideas.default.write.prompt": "Допоможи мені дещо написати. Запитай, для чого це.",
  "ideas.dismiss": "Сховати ідеї в цьому чаті",
  "ideas.loading": "Шукаємо ідеї…",
  "ideas.refresh": "Більше ідей",
  "use_case.link.error_title": "Не вдалося відкрити цю ідею.",
  "use_case.link.unavailable":
    "Можливо, вона вже недоступна. Спробуй ще раз або запитай Vesk своїми словами.",
};
