import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

export const controls: TranslationOf<typeof english, "ru"> = {
  "controls.command_list.results": "Результаты",
  "controls.emoji.failed": "Не удалось загрузить эмодзи.",
  "controls.emoji.grid": "Эмодзи",
  "controls.emoji.search": "Поиск эмодзи",
  "controls.photo_editor.stage": "Положение фото. Двигай его клавишами со стрелками.",
  "controls.photo_editor.zoom": "Масштаб",
  "controls.ready_to_open": "Готово. Нажми, чтобы открыть.",
  "controls.sidebar.resize": "Изменить ширину бокового меню",
  "controls.sortable.dropped": "Элемент {title} теперь на месте {index} из {total}.",
  "controls.sortable.instructions":
    "Нажми пробел, чтобы поднять элемент. Клавишами со стрелками выбери место, затем нажми пробел, чтобы опустить его, или Escape, чтобы вернуть обратно.",
  "controls.sortable.moved": "Элемент {title} на месте {index} из {total}.",
  "controls.sortable.picked_up": "Элемент {title} поднят.",
  "controls.sortable.put_back": "Элемент {title} снова на своём месте.",
  "controls.toast.region": "Уведомления",
  "panel.collapse": "Свернуть панель",
  "panel.expand": "Развернуть панель",
  "panel.more_actions": "Другие действия",
  "panel.resize": "Изменить ширину панели",
  "settings.profile.edit_photo": "Изменить фото",
  "thread_settings.discard": "Не сохранять",
  "thread_settings.discard_message": "Изменения ещё не сохранены.",
  "thread_settings.discard_title": "Не сохранять изменения?",
  "thread_settings.keep_editing": "Продолжить правку",
  "window.back_to_app": "Назад в приложение",
};
