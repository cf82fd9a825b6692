/*
 * Supplies Russian names and status texts for data sources on the computer, including location
 * sharing. The blocked texts say which access is needed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * The disconnect label uses a colon because a name directly after "Отключить" would need the
 * accusative; "Отключить: Заметки" works with the name as it stands. The screen text also asks for
 * a restart after permission is given, so keep both steps.
 */
export const sources: TranslationOf<typeof english, "ru"> = {
  "desktop_sources.contacts.blocked": "Нужен доступ к контактам",
  "desktop_sources.files.blocked": "Нужен доступ к файлам",
  "desktop_sources.files.name": "Файлы",
  "desktop_sources.messages.blocked": "Нужно разрешение «Доступ к диску»",
  "desktop_sources.notes.blocked": "Нужно разрешение «Автоматизация» для Заметок",
  "desktop_sources.reminders.blocked": "Нужен доступ к напоминаниям",
  "desktop_sources.screen.blocked": "Нужно разрешение «Запись экрана». Потом перезапусти Vesk.",
  "desktop_sources.screen.name": "Экран",
  "location.action.connect": "Поделиться геопозицией",
  "location.action.disconnect": "Перестать делиться геопозицией",
  "location.status.blocked": "Нужны Службы геолокации",
  "location.status.failed": "Не удалось поделиться геопозицией",
  "location.status.off": "Чтобы Vesk знал, где ты",
  "location.status.sharing": "Доступ открыт с этого Mac",
  "notes.title": "Заметки",
  "settings.sources.disconnect": "Отключить: {name}",
  "settings.sources.more": "Ещё: {name}",
};
