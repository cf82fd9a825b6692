/*
 * Bulgarian text for viewing, recording and resetting keyboard shortcuts, with key names passed in
 * through slots.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * {send} and {line} are separate slots: with Enter and Shift+Enter the option reads "Enter
 * изпраща, Shift+Enter започва нов ред". The reset label "стандартната" is feminine because it
 * refers to "комбинация", so changing that noun means changing the label too.
 */
export const shortcuts: TranslationOf<typeof english, "bg"> = {
  "settings.shortcuts.error.taken": "Друго приложение използва {keys}. Опитайте с други клавиши.",
  "settings.shortcuts.error.unsupported":
    "{keys} не може да се ползва във всяко приложение. Опитайте с други клавиши.",
  "settings.shortcuts.group.sending": "Изпращане",
  "settings.shortcuts.hint":
    "Изберете комбинация и натиснете нови клавиши или Backspace, за да я премахнете.",
  "settings.shortcuts.recording": "Натиснете клавиши…",
  "settings.shortcuts.reset": "Връщане към стандартната",
  "settings.shortcuts.reset_all": "Връщане на всички стандартни комбинации",
  "settings.shortcuts.reset_done": "Стандартните комбинации са върнати",
  "settings.shortcuts.send": "Изпращане на съобщението",
  "settings.shortcuts.send_option": "{send} изпраща, {line} започва нов ред",
  "settings.shortcuts.unassigned": "Няма",
};
