/*
 * Names the data on the computer that Vesk can draw on, in Bulgarian, and says which access is
 * needed when a source is blocked. Location has its own set of action and status texts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Permission names stand in Bulgarian quotes so that the reader can look for them in the system
 * settings, and must match the labels there. The opening word agrees with what follows: "Нужен е
 * достъп", "Нужно е разрешението", "Нужни са „Услуги“".
 */
export const sources: TranslationOf<typeof english, "bg"> = {
  "desktop_sources.contacts.blocked": "Нужен е достъп до контактите ви",
  "desktop_sources.files.blocked": "Нужен е достъп до файловете ви",
  "desktop_sources.files.name": "Файлове",
  "desktop_sources.messages.blocked": "Нужно е разрешението „Пълен достъп до диска“",
  "desktop_sources.notes.blocked": "Нужно е разрешението „Автоматизация“ за „Бележки“",
  "desktop_sources.reminders.blocked": "Нужен е достъп до напомнянията ви",
  "desktop_sources.screen.blocked": "Нужно е разрешението „Запис на екрана“. След това рестартирайте Vesk.",
  "desktop_sources.screen.name": "Екран",
  "location.action.connect": "Споделяне на местоположението ви",
  "location.action.disconnect": "Край на споделянето на местоположението ви",
  "location.status.blocked": "Нужни са „Услуги за местоположение“",
  "location.status.failed": "Местоположението ви не можа да се сподели",
  "location.status.off": "Казва на Vesk къде сте",
  "location.status.sharing": "Споделено от този Mac",
  "notes.title": "Бележки",
  "settings.sources.disconnect": "Прекъсване на връзката на {name} с Vesk",
  "settings.sources.more": "Още за {name}",
};
