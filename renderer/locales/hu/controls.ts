/*
 * Carries the Hungarian texts of shared interface controls: emoji grid, photo editor, sortable
 * lists, panels, toasts and the prompt about discarding unsaved changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts describe one keyboard sequence: space picks an item up, arrows move it, space
 * drops it and Escape puts it back. If those keys change, the instructions must change too.
 * Positions print as received, so index 2 of 5 gives "2/5", and an index counted from zero would
 * show "0/5" for the first place.
 */
export const controls: TranslationOf<typeof english, "hu"> = {
  "controls.command_list.results": "Találatok",
  "controls.emoji.failed": "Nem sikerült betölteni az emodzsikat.",
  "controls.emoji.grid": "Emodzsik",
  "controls.emoji.search": "Emodzsi keresése",
  "controls.photo_editor.stage": "A fotó helyzete. A nyílbillentyűkkel mozgathatod.",
  "controls.photo_editor.zoom": "Nagyítás",
  "controls.ready_to_open": "Elkészült. Kattints a megnyitásához.",
  "controls.sidebar.resize": "Oldalsáv átméretezése",
  "controls.sortable.dropped": "{title} letéve. Helye: {index}/{total}.",
  "controls.sortable.instructions":
    "Az áthelyezéshez nyomd meg a szóközt. Válassz helyet a nyílbillentyűkkel, majd a szóközzel leteheted, az Escape billentyűvel pedig visszateheted.",
  "controls.sortable.moved": "{title} helye most: {index}/{total}.",
  "controls.sortable.picked_up": "{title} felvéve.",
  "controls.sortable.put_back": "{title} visszakerült a helyére.",
  "controls.toast.region": "Értesítések",
  "panel.collapse": "Panel összecsukása",
  "panel.expand": "Panel kibontása",
  "panel.more_actions": "További műveletek",
  "panel.resize": "Panel átméretezése",
  "settings.profile.edit_photo": "Fotó szerkesztése",
  "thread_settings.discard": "Elvetés",
  "thread_settings.discard_message": "A módosításaid nincsenek mentve.",
  "thread_settings.discard_title": "Elveted a módosításokat?",
  "thread_settings.keep_editing": "Szerkesztés folytatása",
  "window.back_to_app": "Vissza az alkalmazásba",
};
