import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { people as english } from "@/renderer/locales/en/people";

export const people: TranslationOf<typeof english, "uk"> = {
  "members.action.message": "Написати",
  "members.leave.confirm_action": "Вийти",
  "members.more_count": {
    zero: "Ще {count}",
    one: "Ще {count}",
    few: "Ще {count}",
    many: "Ще {count}",
    other: "Ще {count}",
  },
  "public_profile.edit": "Редагувати",
  "public_profile.handle": "@{username}",
  "public_profile.share": "Поділитися",
  "public_profile.share_text": "Чат із @{username} у Vesk:",
  "thread_settings.details": "Подробиці",
  "thread_settings.members": "Учасники",
  "threads.home.suggestions.hide": "Сховати пропозиції",
  "threads.home.suggestions.hide_one": "Сховати: {name}",
  "threads.home.suggestions.refresh": "Показати інших людей",
  "threads.home.suggestions.title": "Можливо, ви знайомі",
};
