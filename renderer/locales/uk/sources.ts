import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

export const sources: TranslationOf<typeof english, "uk"> = {
  "desktop_sources.contacts.blocked": "Потрібен доступ до твоїх контактів",
  "desktop_sources.files.blocked": "Потрібен доступ до твоїх файлів",
  "desktop_sources.files.name": "Файли",
  "desktop_sources.messages.blocked": "Потрібен дозвіл «Повний доступ до диска»",
  "desktop_sources.notes.blocked": "Потрібен дозвіл «Автоматизація» для Нотаток",
  "desktop_sources.reminders.blocked": "Потрібен доступ до твоїх нагадувань",
  "desktop_sources.screen.blocked": "Потрібен дозвіл «Запис екрана». Потім перезапусти Vesk.",
  "desktop_sources.screen.name": "Екран",
  "location.action.connect": "Ділитися геопозицією",
  "location.action.disconnect": "Припинити ділитися геопозицією",
  "location.status.blocked": "Потрібні Служби локації",
  "location.status.failed": "Не вдалося поділитися геопозицією",
  "location.status.off": "Щоб Vesk знав, де ти",
  "location.status.sharing": "Доступно з цього Mac",
  "notes.title": "Нотатки",
  "settings.sources.disconnect": "Відключити: {name}",
  "settings.sources.more": "Інші дії: {name}",
};
