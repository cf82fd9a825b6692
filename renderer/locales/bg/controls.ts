/*
 * Contains Bulgarian text for reusable interface controls such as the emoji picker, photo editor,
 * sortable lists, resizable panels and the discard-changes prompt.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts follow one drag by keyboard: picked_up, then moved for a new place, then
 * dropped or put_back. With index 2 and total 5, moved ends in "на място 2 от 5". The instructions
 * name the space bar, the arrows and Escape, so they must change along with those key bindings.
 */
export const controls: TranslationOf<typeof english, "bg"> = {
  "controls.command_list.results": "Резултати",
  "controls.emoji.failed": "Емоджитата не се заредиха.",
  "controls.emoji.grid": "Емоджи",
  "controls.emoji.search": "Търсене на емоджи",
  "controls.photo_editor.stage": "Положение на снимката. Местете я с клавишите със стрелки.",
  "controls.photo_editor.zoom": "Мащаб",
  "controls.ready_to_open": "Вече е готово. Щракнете, за да го отворите.",
  "controls.sidebar.resize": "Промяна на ширината на страничната лента",
  "controls.sortable.dropped": "{title} е на новото си място: {index} от {total}.",
  "controls.sortable.instructions":
    "Натиснете интервал, за да преместите елемента. Изберете мястото му с клавишите със стрелки, после натиснете интервал, за да го оставите там, или Escape, за да го върнете.",
  "controls.sortable.moved": "{title} е на място {index} от {total}.",
  "controls.sortable.picked_up": "Премествате {title}.",
  "controls.sortable.put_back": "{title} е отново на старото си място.",
  "controls.toast.region": "Известия",
  "panel.collapse": "Свиване на панела",
  "panel.expand": "Разгъване на панела",
  "panel.more_actions": "Още действия",
  "panel.resize": "Промяна на ширината на панела",
  "settings.profile.edit_photo": "Редактиране на снимката",
  "thread_settings.discard": "Отхвърляне",
  "thread_settings.discard_message": "Промените ви не са запазени.",
  "thread_settings.discard_title": "Да се отхвърлят ли промените?",
  "thread_settings.keep_editing": "Продължаване на редактирането",
  "window.back_to_app": "Обратно към приложението",
};
