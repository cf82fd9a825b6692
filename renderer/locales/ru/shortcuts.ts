/*
 * Russian wording for the screen where keyboard shortcuts are recorded, cleared and reset.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * The send option needs both slots: with {send} as Enter and {line} as Shift+Enter it reads "Enter
 * — отправить, Shift+Enter — новая строка". Backspace stays in English because it names a key.
 */
export const shortcuts: TranslationOf<typeof english, "ru"> = {
  "settings.shortcuts.error.taken": "Сочетание {keys} занято другим приложением. Попробуй другие клавиши.",
  "settings.shortcuts.error.unsupported":
    "Сочетание {keys} работает не во всех приложениях. Попробуй другие клавиши.",
  "settings.shortcuts.group.sending": "Отправка",
  "settings.shortcuts.hint": "Выбери сочетание и нажми новые клавиши или Backspace, чтобы убрать его.",
  "settings.shortcuts.recording": "Нажми клавиши…",
  "settings.shortcuts.reset": "Вернуть стандартное",
  "settings.shortcuts.reset_all": "Сбросить все сочетания",
  "settings.shortcuts.reset_done": "Сочетания сброшены",
  "settings.shortcuts.send": "Отправить сообщение",
  "settings.shortcuts.send_option": "{send} — отправить, {line} — новая строка",
  "settings.shortcuts.unassigned": "Нет",
};
