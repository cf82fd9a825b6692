/*
 * Supplies the Czech text for general interface controls, such as the emoji picker, photo editor,
 * sortable lists, panels and the prompt about unsaved changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts follow one keyboard sequence: Space lifts an item, arrows move it, Space
 * drops it and Escape puts it back. The full stop after {index} makes it an ordinal, so index 2 of
 * 5 reads “2. místo z 5”; the index therefore has to count from one.
 */
export const controls: TranslationOf<typeof english, "cs"> = {
  "controls.command_list.results": "Výsledky",
  "controls.emoji.failed": "Emoji se nepodařilo načíst.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Hledat emoji",
  "controls.photo_editor.stage": "Umístění fotky. Posunete ji klávesami se šipkami.",
  "controls.photo_editor.zoom": "Přiblížení",
  "controls.ready_to_open": "Už je to připravené. Kliknutím to otevřete.",
  "controls.sidebar.resize": "Změnit šířku bočního panelu",
  "controls.sortable.dropped": "{title}: umístěno na {index}. místo z {total}.",
  "controls.sortable.instructions":
    "Stisknutím mezerníku položku zvednete. Klávesami se šipkami jí vyberte místo, pak ji mezerníkem položte, nebo ji klávesou Escape vraťte zpět.",
  "controls.sortable.moved": "{title}: {index}. místo z {total}.",
  "controls.sortable.picked_up": "Zvednuto: {title}.",
  "controls.sortable.put_back": "{title}: zpět na původním místě.",
  "controls.toast.region": "Oznámení",
  "panel.collapse": "Sbalit panel",
  "panel.expand": "Rozbalit panel",
  "panel.more_actions": "Další akce",
  "panel.resize": "Změnit velikost panelu",
  "settings.profile.edit_photo": "Upravit fotku",
  "thread_settings.discard": "Zahodit",
  "thread_settings.discard_message": "Vaše změny nejsou uložené.",
  "thread_settings.discard_title": "Zahodit změny?",
  "thread_settings.keep_editing": "Pokračovat v úpravách",
  "window.back_to_app": "Zpět do aplikace",
};
