/*
 * Provides the Dutch text for general interface controls such as the emoji picker, photo editor,
 * panels and sortable lists, plus the question asked before unsaved changes are discarded.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts describe one keyboard sequence: space picks an item up, the arrow keys move
 * it, and space drops it or Escape puts it back. instructions must keep matching those keys.
 * {index} is a place for people to read, so a first item should read "plaats 1 van 5", not 0.
 */
export const controls: TranslationOf<typeof english, "nl"> = {
  "controls.command_list.results": "Resultaten",
  "controls.emoji.failed": "De emoji konden niet worden geladen.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Emoji zoeken",
  "controls.photo_editor.stage": "Positie van de foto. Verplaats de foto met de pijltoetsen.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Het staat klaar. Klik om het te openen.",
  "controls.sidebar.resize": "Breedte van navigatiekolom aanpassen",
  "controls.sortable.dropped": "{title} neergezet op plaats {index} van {total}.",
  "controls.sortable.instructions":
    "Druk op de spatiebalk om dit te verplaatsen. Kies een plaats met de pijltoetsen en druk dan op de spatiebalk om het neer te zetten, of op Escape om het terug te zetten.",
  "controls.sortable.moved": "{title} staat op plaats {index} van {total}.",
  "controls.sortable.picked_up": "{title} opgepakt.",
  "controls.sortable.put_back": "{title} staat weer op de oude plaats.",
  "controls.toast.region": "Meldingen",
  "panel.collapse": "Paneel inklappen",
  "panel.expand": "Paneel uitklappen",
  "panel.more_actions": "Meer acties",
  "panel.resize": "Breedte van paneel aanpassen",
  "settings.profile.edit_photo": "Foto bewerken",
  "thread_settings.discard": "Weggooien",
  "thread_settings.discard_message": "Je wijzigingen zijn nog niet opgeslagen.",
  "thread_settings.discard_title": "Wijzigingen weggooien?",
  "thread_settings.keep_editing": "Verder bewerken",
  "window.back_to_app": "Terug naar app",
};
