/*
 * Italian text for reusable interface controls: emoji picker, photo editor, sortable lists,
 * panels, notifications and the prompt about unsaved changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable entries follow a keyboard move from start to finish: Space picks an item up, arrows
 * move it, then Space drops it or Esc puts it back. Keep the instructions in step with those keys.
 * {index} is read as a place in a list, so 2 of 5 gives «in posizione 2 di 5», which only makes
 * sense counting from 1.
 */
export const controls: TranslationOf<typeof english, "it"> = {
  "controls.command_list.results": "Risultati",
  "controls.emoji.failed": "Impossibile caricare le emoji.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Cerca emoji",
  "controls.photo_editor.stage": "Posizione della foto. Spostala con i tasti freccia.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "È pronto. Fai clic per aprirlo.",
  "controls.sidebar.resize": "Ridimensiona barra laterale",
  "controls.sortable.dropped": "Hai rilasciato {title} in posizione {index} di {total}.",
  "controls.sortable.instructions":
    "Premi Spazio per spostare l’elemento. Scegli la posizione con i tasti freccia, poi premi Spazio per rilasciarlo o Esc per rimetterlo a posto.",
  "controls.sortable.moved": "{title} è in posizione {index} di {total}.",
  "controls.sortable.picked_up": "Hai preso {title}.",
  "controls.sortable.put_back": "{title} è di nuovo al suo posto.",
  "controls.toast.region": "Notifiche",
  "panel.collapse": "Comprimi pannello",
  "panel.expand": "Espandi pannello",
  "panel.more_actions": "Altre azioni",
  "panel.resize": "Ridimensiona pannello",
  "settings.profile.edit_photo": "Modifica foto",
  "thread_settings.discard": "Scarta",
  "thread_settings.discard_message": "Le modifiche non sono state salvate.",
  "thread_settings.discard_title": "Scartare le modifiche?",
  "thread_settings.keep_editing": "Continua a modificare",
  "window.back_to_app": "Torna all’app",
};
