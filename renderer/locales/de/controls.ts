/*
 * Offers German wording for general interface controls such as the emoji picker, photo editor,
 * sidebar, panels, sortable lists and the prompt about unsaved changes. The sortable texts follow
 * one move from picking an item up, through its positions, to dropping it or putting it back.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sorting instructions name the space bar, arrow keys and Escape, so they must agree with the
 * keys the list reacts to. {index} has to count from one to read correctly: second of five gives
 * "an Position 2 von 5".
 */
export const controls: TranslationOf<typeof english, "de"> = {
  "controls.command_list.results": "Ergebnisse",
  "controls.emoji.failed": "Die Emojis konnten nicht geladen werden.",
  "controls.emoji.grid": "Emojis",
  "controls.emoji.search": "Emojis suchen",
  "controls.photo_editor.stage": "Position des Fotos. Verschiebe es mit den Pfeiltasten.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Jetzt ist es bereit. Klicke, um es zu öffnen.",
  "controls.sidebar.resize": "Breite der Seitenleiste ändern",
  "controls.sortable.dropped": "{title} an Position {index} von {total} abgelegt.",
  "controls.sortable.instructions":
    "Drücke die Leertaste, um es zu verschieben. Wähle mit den Pfeiltasten seinen Platz und lege es mit der Leertaste ab, oder drücke Escape, um es zurückzulegen.",
  "controls.sortable.moved": "{title} ist an Position {index} von {total}.",
  "controls.sortable.picked_up": "{title} aufgenommen.",
  "controls.sortable.put_back": "{title} ist wieder an seinem Platz.",
  "controls.toast.region": "Benachrichtigungen",
  "panel.collapse": "Bereich einklappen",
  "panel.expand": "Bereich ausklappen",
  "panel.more_actions": "Weitere Aktionen",
  "panel.resize": "Breite des Bereichs ändern",
  "settings.profile.edit_photo": "Foto bearbeiten",
  "thread_settings.discard": "Verwerfen",
  "thread_settings.discard_message": "Deine Änderungen wurden noch nicht gespeichert.",
  "thread_settings.discard_title": "Änderungen verwerfen?",
  "thread_settings.keep_editing": "Weiter bearbeiten",
  "window.back_to_app": "Zurück zur App",
};
