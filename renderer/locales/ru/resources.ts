/*
 * Provides the Russian text for picking Google Drive files, finding Notion pages and reading a
 * stored document. Each of the three areas has its own wording for an unconnected account and for
 * a failed load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Keep empty, error and incomplete apart for Drive: nothing was found, loading failed, or the
 * search did not reach everywhere and results may be missing. The name put into {provider} follows
 * "в" without taking a case ending.
 */
export const resources: TranslationOf<typeof english, "ru"> = {
  "connectors.picker.account": "Аккаунт",
  "drive.files.connect_first": "Чтобы выбрать файл, подключи Google Диск в настройках.",
  "drive.files.empty": "Файлы не найдены.",
  "drive.files.error": "Не удалось загрузить файлы.",
  "drive.files.find": "Найти",
  "drive.files.incomplete": "Google не смог поискать везде, поэтому каких-то файлов может не хватать.",
  "drive.files.limited": "Здесь только файлы, которыми этот аккаунт делится с Vesk.",
  "drive.files.more": "Показать ещё",
  "drive.files.search": "Поиск по твоим файлам",
  "drive.files.type": "Тип",
  "notion.pages.connect_first": "Чтобы найти страницу, подключи Notion в настройках.",
  "notion.pages.empty": "Страницы не найдены.",
  "notion.pages.error": "Не удалось загрузить страницы.",
  "notion.pages.find": "Найти",
  "notion.pages.search": "Введи запрос или вставь ссылку",
  "resources.viewer.connect_first":
    "Чтобы читать это здесь, подключи в настройках аккаунт, в котором это хранится.",
  "resources.viewer.error": "Не удалось открыть этот документ.",
  "resources.viewer.no_text": "В этом документе нет текста.",
  "resources.viewer.open": "Открыть в {provider}",
  "resources.viewer.partial": "Это только начало документа.",
};
