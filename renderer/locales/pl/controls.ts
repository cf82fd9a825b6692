/*
 * Holds the Polish wording for general interface parts, such as the emoji picker, photo editor,
 * sortable lists, panels and the prompt about unsaved changes. Much of it describes keyboard use
 * or announces a state in words, so it has to make sense without the picture.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts follow one drag: picked up, moved, then dropped or put back. With title
 * "Plan", index 2 and total 5, the drop reads "Plan: upuszczono na miejscu 2 z 5.", so index has
 * to count from 1. Keeping the title beside a colon spares it a Polish case ending.
 */
export const controls: TranslationOf<typeof english, "pl"> = {
  "controls.command_list.results": "Wyniki",
  "controls.emoji.failed": "Nie udało się wczytać emoji.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Szukaj emoji",
  "controls.photo_editor.stage": "Położenie zdjęcia. Przesuwaj je klawiszami strzałek.",
  "controls.photo_editor.zoom": "Powiększenie",
  "controls.ready_to_open": "Gotowe. Kliknij, aby otworzyć.",
  "controls.sidebar.resize": "Zmień szerokość paska bocznego",
  "controls.sortable.dropped": "{title}: upuszczono na miejscu {index} z {total}.",
  "controls.sortable.instructions":
    "Naciśnij spację, aby to przenieść. Wybierz miejsce klawiszami strzałek, a potem naciśnij spację, aby upuścić, lub Escape, aby odłożyć z powrotem.",
  "controls.sortable.moved": "{title}: miejsce {index} z {total}.",
  "controls.sortable.picked_up": "Podniesiono: {title}.",
  "controls.sortable.put_back": "{title}: z powrotem na swoim miejscu.",
  "controls.toast.region": "Powiadomienia",
  "panel.collapse": "Zwiń panel",
  "panel.expand": "Rozwiń panel",
  "panel.more_actions": "Więcej czynności",
  "panel.resize": "Zmień szerokość panelu",
  "settings.profile.edit_photo": "Edytuj zdjęcie",
  "thread_settings.discard": "Odrzuć",
  "thread_settings.discard_message": "Zmiany nie zostały zapisane.",
  "thread_settings.discard_title": "Odrzucić zmiany?",
  "thread_settings.keep_editing": "Edytuj dalej",
  "window.back_to_app": "Wróć do aplikacji",
};
