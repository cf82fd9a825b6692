/*
 * Holds the Malay text for shared interface parts such as the emoji picker, photo editor, sortable
 * lists, panels and the prompt about unsaved changes. Much of it describes keyboard use or a
 * change of state in words, so a sentence has to make sense without the picture beside it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable texts follow one drag from pick-up through moves to a drop or a return. {index}
 * reads as a place counted from one: 2 with a {total} of 5 gives "tempat 2 daripada 5", while a
 * zero-based value would announce place 0 for the first item.
 */
export const controls: TranslationOf<typeof english, "ms"> = {
  "controls.command_list.results": "Hasil carian",
  "controls.emoji.failed": "Tidak dapat memuatkan emoji.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Cari emoji",
  "controls.photo_editor.stage": "Kedudukan foto. Gerakkannya dengan kekunci anak panah.",
  "controls.photo_editor.zoom": "Zum",
  "controls.ready_to_open": "Sudah sedia. Klik untuk membukanya.",
  "controls.sidebar.resize": "Ubah saiz bar sisi",
  "controls.sortable.dropped": "{title} diletakkan di tempat {index} daripada {total}.",
  "controls.sortable.instructions":
    "Tekan kekunci ruang untuk mengalihkannya. Gunakan kekunci anak panah untuk memilih tempatnya, kemudian tekan kekunci ruang untuk meletakkannya, atau Escape untuk mengembalikannya.",
  "controls.sortable.moved": "{title} berada di tempat {index} daripada {total}.",
  "controls.sortable.picked_up": "{title} diangkat.",
  "controls.sortable.put_back": "{title} kembali ke tempat asalnya.",
  "controls.toast.region": "Pemberitahuan",
  "panel.collapse": "Kuncupkan panel",
  "panel.expand": "Kembangkan panel",
  "panel.more_actions": "Tindakan lain",
  "panel.resize": "Ubah saiz panel",
  "settings.profile.edit_photo": "Edit foto",
  "thread_settings.discard": "Buang",
  "thread_settings.discard_message": "Perubahan anda belum disimpan.",
  "thread_settings.discard_title": "Buang perubahan?",
  "thread_settings.keep_editing": "Terus mengedit",
  "window.back_to_app": "Kembali ke aplikasi",
};
