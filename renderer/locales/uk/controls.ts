import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

export const controls: TranslationOf<typeof english, "uk"> = {
  "controls.command_list.results": "Результати",
  "controls.emoji.failed": "Не вдалося завантажити емодзі.",
  "controls.emoji.grid": "Емодзі",
  "controls.emoji.search": "Пошук емодзі",
  "controls.photo_editor.stage": "Положення фото. Зміни його клавішами зі стрілками.",
  "controls.photo_editor.zoom": "Масштаб",
  "controls.ready_to_open": "Готово. Натисни, щоб відкрити.",
  "controls.sidebar.resize": "Змінити ширину бічної панелі",
  "controls.sortable.dropped": "{title}: нове місце — {index} із {total}.",
  "controls.sortable.instructions":
    "Натисни пробіл, щоб перемістити. Вибери місце клавішами зі стрілками, потім натисни пробіл, щоб залишити тут, або Escape, щоб повернути назад.",
  "controls.sortable.moved": "{title}: місце {index} із {total}.",
  "controls.sortable.picked_up": "Піднято: {title}.",
  "controls.sortable.put_back": "{title}: знову на своєму місці.",
  "controls.toast.region": "Сповіщення",
  "panel.collapse": "Згорнути панель",
  "panel.expand": "Розгорнути панель",
  "panel.more_actions": "Інші дії",
  "panel.resize": "Змінити ширину панелі",
  "settings.profile.edit_photo": "Редагувати фото",
  "thread_settings.discard": "Відкинути",
  "thread_settings.discard_message": "Твої зміни не збережено.",
  "thread_settings.discard_title": "Відкинути зміни?",
  "thread_settings.keep_editing": "Продовжити редагування",
  "window.back_to_app": "Назад до застосунку",
};
