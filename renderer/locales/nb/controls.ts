/*
 * Gives Bokmål text for general interface controls: emoji search, photo editing, sortable lists,
 * panels and the prompt about unsaved changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts follow one keyboard move: picked up, moved, then dropped or put back. {index}
 * reads correctly when it counts from 1, so the third of five is "plass 3 av 5". The key names in
 * the instructions are fixed words and must match the keys that work. The discard title uses the
 * infinitive because it asks, the button the imperative.
 */
export const controls: TranslationOf<typeof english, "nb"> = {
  "controls.command_list.results": "Resultater",
  "controls.emoji.failed": "Kunne ikke laste inn emojiene.",
  "controls.emoji.grid": "Emojier",
  "controls.emoji.search": "Søk etter emoji",
  "controls.photo_editor.stage": "Bildets plassering. Flytt det med piltastene.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Nå er det klart. Klikk for å åpne det.",
  "controls.sidebar.resize": "Endre bredden på sidepanelet",
  "controls.sortable.dropped": "{title} er sluppet på plass {index} av {total}.",
  "controls.sortable.instructions":
    "Trykk på mellomrom for å flytte. Velg plass med piltastene, og trykk på mellomrom for å slippe eller Escape for å legge tilbake.",
  "controls.sortable.moved": "{title} er på plass {index} av {total}.",
  "controls.sortable.picked_up": "Plukket opp {title}.",
  "controls.sortable.put_back": "{title} er tilbake på plassen sin.",
  "controls.toast.region": "Varsler",
  "panel.collapse": "Skjul panelet",
  "panel.expand": "Vis panelet",
  "panel.more_actions": "Flere handlinger",
  "panel.resize": "Endre bredden på panelet",
  "settings.profile.edit_photo": "Rediger bilde",
  "thread_settings.discard": "Forkast",
  "thread_settings.discard_message": "Endringene dine er ikke lagret.",
  "thread_settings.discard_title": "Forkaste endringene?",
  "thread_settings.keep_editing": "Fortsett å redigere",
  "window.back_to_app": "Tilbake til appen",
};
