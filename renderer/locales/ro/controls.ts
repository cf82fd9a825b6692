/*
 * Gives the Romanian labels and spoken-style announcements for shared interface controls: the
 * emoji picker, photo editor, sortable lists, resizable panels and the prompt about unsaved
 * changes. The sortable entries follow one keyboard drag from pick-up through moves to a drop or a
 * return to the starting place.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * {index} is read as a place in the list, so it has to count from 1: the first of five items reads
 * "locul 1 din 5". The sortable instructions name Space, the arrow keys and Escape in prose, and
 * must change together with the key handling.
 */
export const controls: TranslationOf<typeof english, "ro"> = {
  "controls.command_list.results": "Rezultate",
  "controls.emoji.failed": "Nu s-au putut încărca emojiurile.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Caută emoji",
  "controls.photo_editor.stage": "Poziția fotografiei. Mut-o cu tastele săgeți.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "E gata. Dă clic ca să deschizi.",
  "controls.sidebar.resize": "Redimensionează bara laterală",
  "controls.sortable.dropped": "{title} a ajuns pe locul {index} din {total}.",
  "controls.sortable.instructions":
    "Apasă Spațiu ca să muți elementul. Alege-i locul cu tastele săgeți, apoi apasă Spațiu ca să-l lași acolo sau Escape ca să-l pui la loc.",
  "controls.sortable.moved": "{title} este pe locul {index} din {total}.",
  "controls.sortable.picked_up": "Ai ridicat {title}.",
  "controls.sortable.put_back": "{title} este din nou la locul său.",
  "controls.toast.region": "Notificări",
  "panel.collapse": "Restrânge panoul",
  "panel.expand": "Extinde panoul",
  "panel.more_actions": "Mai multe acțiuni",
  "panel.resize": "Redimensionează panoul",
  "settings.profile.edit_photo": "Editează fotografia",
  "thread_settings.discard": "Nu salva",
  "thread_settings.discard_message": "Modificările tale nu au fost salvate.",
  "thread_settings.discard_title": "Închizi fără să salvezi?",
  "thread_settings.keep_editing": "Continuă editarea",
  "window.back_to_app": "Înapoi la aplicație",
};
