/*
 * Supplies the Latin American Spanish texts for shared interface controls such as the emoji
 * picker, photo editor, sortable lists, panels and the prompt about discarding changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts follow one move from start to end. For an item called "Fotos" in a list of
 * five, they read "Estás moviendo Fotos.", "Fotos está en el lugar 2 de 5." and then "Fotos quedó
 * en el lugar 2 de 5.", or "Fotos volvió a su lugar." The instructions name Espacio, the arrows
 * and Esc, so they must change along with the keys.
 */
export const controls: TranslationOf<typeof english, "es-419"> = {
  "controls.command_list.results": "Resultados",
  "controls.emoji.failed": "No se pudieron cargar los emojis.",
  "controls.emoji.grid": "Emojis",
  "controls.emoji.search": "Buscar emojis",
  "controls.photo_editor.stage": "Posición de la foto. Muévela con las flechas del teclado.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Ya está listo. Haz clic para abrirlo.",
  "controls.sidebar.resize": "Cambiar el tamaño de la barra lateral",
  "controls.sortable.dropped": "{title} quedó en el lugar {index} de {total}.",
  "controls.sortable.instructions":
    "Presiona Espacio para moverlo. Elige su lugar con las flechas del teclado y presiona Espacio para soltarlo, o Esc para devolverlo a donde estaba.",
  "controls.sortable.moved": "{title} está en el lugar {index} de {total}.",
  "controls.sortable.picked_up": "Estás moviendo {title}.",
  "controls.sortable.put_back": "{title} volvió a su lugar.",
  "controls.toast.region": "Notificaciones",
  "panel.collapse": "Contraer panel",
  "panel.expand": "Expandir panel",
  "panel.more_actions": "Más acciones",
  "panel.resize": "Cambiar el tamaño del panel",
  "settings.profile.edit_photo": "Editar foto",
  "thread_settings.discard": "Descartar",
  "thread_settings.discard_message": "Tus cambios no se guardaron.",
  "thread_settings.discard_title": "¿Descartar los cambios?",
  "thread_settings.keep_editing": "Seguir editando",
  "window.back_to_app": "Volver a la app",
};
