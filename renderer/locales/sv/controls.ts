import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

export const controls: TranslationOf<typeof english, "sv"> = {
  "controls.command_list.results": "Resultat",
  "controls.emoji.failed": "Det gick inte att hämta emojierna.",
  "controls.emoji.grid": "Emojier",
  "controls.emoji.search": "Sök emoji",
  "controls.photo_editor.stage": "Bildens läge. Flytta den med piltangenterna.",
  "controls.photo_editor.zoom": "Zoomnivå",
  "controls.ready_to_open": "Nu är det klart. Klicka för att öppna.",
  "controls.sidebar.resize": "Ändra sidofältets bredd",
  "controls.sortable.dropped": "{title} släpptes på plats {index} av {total}.",
  "controls.sortable.instructions":
    "Tryck på mellanslag för att flytta. Välj plats med piltangenterna och tryck på mellanslag för att släppa, eller på Escape för att lägga tillbaka.",
  "controls.sortable.moved": "{title} är på plats {index} av {total}.",
  "controls.sortable.picked_up": "Plockade upp {title}.",
  "controls.sortable.put_back": "{title} är tillbaka på sin plats.",
  "controls.toast.region": "Notiser",
  "panel.collapse": "Fäll ihop panelen",
  "panel.expand": "Fäll ut panelen",
  "panel.more_actions": "Fler åtgärder",
  "panel.resize": "Ändra panelens storlek",
  "settings.profile.edit_photo": "Redigera bild",
  "thread_settings.discard": "Släng",
  "thread_settings.discard_message": "Dina ändringar har inte sparats.",
  "thread_settings.discard_title": "Vill du slänga ändringarna?",
  "thread_settings.keep_editing": "Fortsätt redigera",
  "window.back_to_app": "Tillbaka till appen",
};
