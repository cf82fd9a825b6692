import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

export const resources: TranslationOf<typeof english, "uk"> = {
  "connectors.picker.account": "Обліковий запис",
  "drive.files.connect_first": "Щоб вибрати файл, підключи Google Диск у налаштуваннях.",
  "drive.files.empty": "Файлів не знайдено.",
  "drive.files.error": "Не вдалося завантажити твої файли.",
  "drive.files.find": "Шукати",
  "drive.files.incomplete": "Google не вдалося пошукати всюди, тож деяких файлів може бракувати.",
  "drive.files.limited": "Тут лише файли, якими цей обліковий запис ділиться з Vesk.",
  "drive.files.more": "Показати більше",
  "drive.files.search": "Пошук у твоїх файлах",
  "drive.files.type": "Тип",
  "notion.pages.connect_first": "Щоб знайти сторінку, підключи Notion у налаштуваннях.",
  "notion.pages.empty": "Сторінок не знайдено.",
  "notion.pages.error": "Не вдалося завантажити твої сторінки.",
  "notion.pages.find": "Шукати",
  "notion.pages.search": "Знайди або встав посилання",
  "resources.viewer.connect_first":
    "Щоб прочитати це тут, підключи в налаштуваннях обліковий запис, де це зберігається.",
  "resources.viewer.error": "Не вдалося відкрити цей документ.",
  "resources.viewer.no_text": "У цьому документі немає тексту.",
  "resources.viewer.open": "Відкрити в {provider}",
  "resources.viewer.partial": "Це лише початок документа.",
};
