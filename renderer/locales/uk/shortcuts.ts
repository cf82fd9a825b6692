import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

export const shortcuts: TranslationOf<typeof english, "uk"> = {
  "settings.shortcuts.error.taken": "{keys} використовує інший застосунок. Спробуй інші клавіші.",
  "settings.shortcuts.error.unsupported": "{keys} працює не в усіх застосунках. Спробуй інші клавіші.",
  "settings.shortcuts.group.sending": "Надсилання",
  "settings.shortcuts.hint": "Вибери сполучення й натисни нові клавіші або Backspace, щоб прибрати його.",
  "settings.shortcuts.recording": "Натисни клавіші…",
  "settings.shortcuts.reset": "Повернути стандартне",
  "settings.shortcuts.reset_all": "Скинути всі сполучення",
  "settings.shortcuts.reset_done": "Сполучення скинуто",
  "settings.shortcuts.send": "Надіслати повідомлення",
  "settings.shortcuts.send_option": "{send} — надіслати, {line} — новий рядок",
  "settings.shortcuts.unassigned": "Немає",
};
