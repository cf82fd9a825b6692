/*
 * Provides Bulgarian text for picking Google Drive files and Notion pages and for reading a
 * document inside the app. Each of the three areas has its own prompt to connect an account first
 * and its own failure message.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Three Drive texts explain a short list differently and should not be merged: nothing matched,
 * Google could not search everywhere, or the account shares only some files with Vesk. {provider}
 * stays as a slot.
 */
export const resources: TranslationOf<typeof english, "bg"> = {
  "connectors.picker.account": "Акаунт",
  "drive.files.connect_first": "За да изберете файл, свържете Google Drive в настройките.",
  "drive.files.empty": "Няма намерени файлове.",
  "drive.files.error": "Файловете ви не се заредиха.",
  "drive.files.find": "Търсене",
  "drive.files.incomplete": "Google не успя да търси навсякъде, затова може да липсват файлове.",
  "drive.files.limited": "Изброени са само файловете, които този акаунт споделя с Vesk.",
  "drive.files.more": "Показване на още",
  "drive.files.search": "Търсене във файловете ви",
  "drive.files.type": "Вид",
  "notion.pages.connect_first": "За да намерите страница, свържете Notion в настройките.",
  "notion.pages.empty": "Няма намерени страници.",
  "notion.pages.error": "Страниците ви не се заредиха.",
  "notion.pages.find": "Търсене",
  "notion.pages.search": "Търсете или поставете връзка",
  "resources.viewer.connect_first": "За да четете това тук, свържете в настройките акаунта, в който е.",
  "resources.viewer.error": "Този документ не можа да се отвори.",
  "resources.viewer.no_text": "В този документ няма текст.",
  "resources.viewer.open": "Отваряне в {provider}",
  "resources.viewer.partial": "Това е само началото на документа.",
};
