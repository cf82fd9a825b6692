/*
 * Supplies the Spanish text for shared interface controls, such as the emoji grid, photo editor,
 * sortable lists, panels and the prompt about discarding edits. The English table is imported as a
 * type only, so it loads nothing at run time and serves to shape the type this object is checked
 * against. Keys are identifiers and stay untranslated; the values carry the wording.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable strings follow one keyboard drag: picked up, moved, then dropped or put back. With
 * title "Notas", index 2 and total 5, the moved text reads "Notas está en la posición 2 de 5.", so
 * index has to count from one to make sense beside total. The instructions name Space, the arrow
 * keys and Escape, so they must change together with the key handling.
 */
export const controls: TranslationOf<typeof english, "es"> = {
  "controls.command_list.results": "Resultados",
  "controls.emoji.failed": "No se han podido cargar los emojis.",
  "controls.emoji.grid": "Emojis",
  "controls.emoji.search": "Buscar emojis",
  "controls.photo_editor.stage": "Posición de la foto. Muévela con las flechas del teclado.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Ya está listo. Haz clic para abrirlo.",
  "controls.sidebar.resize": "Cambiar el tamaño de la barra lateral",
  "controls.sortable.dropped": "{title} se queda en la posición {index} de {total}.",
  "controls.sortable.instructions":
    "Pulsa Espacio para moverlo. Elige su posición con las flechas del teclado y pulsa Espacio para soltarlo, o Escape para devolverlo a su sitio.",
  "controls.sortable.moved": "{title} está en la posición {index} de {total}.",
  "controls.sortable.picked_up": "Has cogido {title}.",
  "controls.sortable.put_back": "{title} ha vuelto a su sitio.",
  "controls.toast.region": "Notificaciones",
  "panel.collapse": "Contraer panel",
  "panel.expand": "Expandir panel",
  "panel.more_actions": "Más acciones",
  "panel.resize": "Cambiar el tamaño del panel",
  "settings.profile.edit_photo": "Editar foto",
  "thread_settings.discard": "Descartar",
  "thread_settings.discard_message": "Tus cambios no se han guardado.",
  "thread_settings.discard_title": "¿Descartar los cambios?",
  "thread_settings.keep_editing": "Seguir editando",
  "window.back_to_app": "Volver a la app",
};
