/*
 * Contains Danish text for shared interface controls: the emoji picker, photo editor, sortable
 * lists, resizable panels and the prompt about discarding changes. Key prefixes vary, so a
 * settings or thread_settings key can live here as well.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable entries follow one keyboard move: picked_up, then moved for a new place, then
 * dropped or put_back. With {index} 2 and {total} 5 the text says "plads 2 af 5", so it reads
 * correctly only when places are counted from 1. The instructions name the space bar, arrow keys
 * and Escape, and must agree with the keys the list handles.
 */
export const controls: TranslationOf<typeof english, "da"> = {
  "controls.command_list.results": "Resultater",
  "controls.emoji.failed": "Emojis kunne ikke indlæses.",
  "controls.emoji.grid": "Emojis",
  "controls.emoji.search": "Søg efter emojis",
  "controls.photo_editor.stage": "Billedets placering. Flyt det med piletasterne.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Nu er det klar. Klik for at åbne det.",
  "controls.sidebar.resize": "Tilpas sidepanelets bredde",
  "controls.sortable.dropped": "{title} er sluppet på plads {index} af {total}.",
  "controls.sortable.instructions":
    "Tryk på mellemrumstasten for at flytte. Vælg plads med piletasterne, og tryk så på mellemrumstasten for at slippe eller på Escape for at lægge tilbage.",
  "controls.sortable.moved": "{title} er på plads {index} af {total}.",
  "controls.sortable.picked_up": "Du har taget fat i {title}.",
  "controls.sortable.put_back": "{title} er tilbage på sin plads.",
  "controls.toast.region": "Notifikationer",
  "panel.collapse": "Fold panelet sammen",
  "panel.expand": "Fold panelet ud",
  "panel.more_actions": "Flere handlinger",
  "panel.resize": "Tilpas panelets størrelse",
  "settings.profile.edit_photo": "Rediger billede",
  "thread_settings.discard": "Forkast",
  "thread_settings.discard_message": "Dine ændringer er ikke gemt.",
  "thread_settings.discard_title": "Vil du forkaste ændringerne?",
  "thread_settings.keep_editing": "Rediger videre",
  "window.back_to_app": "Tilbage til appen",
};
