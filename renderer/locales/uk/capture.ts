/*
 * Supplies the Ukrainian text for a quick-message window, from picking a chat to writing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * The chat name follows a colon in destination_named so that it needs no case ending. {keys}
 * stands for the shortcut that opens chat selection.
 */
export const capture: TranslationOf<typeof english, "uk"> = {
  "capture.archived": "Цей чат в архіві",
  "capture.destination": "Кому надіслати",
  "capture.destination_named": "Надіслати в чат: {chat}",
  "capture.label": "Швидке повідомлення",
  "capture.no_matches": "Чатів не знайдено",
  "capture.open_vesk": "Відкрити Vesk",
  "capture.placeholder": "Напиши щось або натисни {keys}, щоб вибрати чат",
  "capture.search": "Пошук чатів",
  "capture.setup": "Заверши налаштування Vesk — і писатимеш йому з будь-якого застосунку.",
};
