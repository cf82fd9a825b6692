/*
 * Indonesian text for general interface controls: emoji picker, photo editor, sortable lists,
 * panels and the discard prompt. Several entries describe keyboard use or announce the result of a
 * move.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable instructions name exact keys: Space lifts and drops, arrows move, Escape puts back.
 * They must match the real key handling. {index} reads as a position counted from one, so the
 * second of five items gives "di urutan 2 dari 5".
 */
export const controls: TranslationOf<typeof english, "id"> = {
  "controls.command_list.results": "Hasil",
  "controls.emoji.failed": "Tidak bisa memuat emoji.",
  "controls.emoji.grid": "Emoji",
  "controls.emoji.search": "Cari emoji",
  "controls.photo_editor.stage": "Posisi foto. Geser dengan tombol panah.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Sudah siap. Klik untuk membukanya.",
  "controls.sidebar.resize": "Ubah ukuran bar samping",
  "controls.sortable.dropped": "{title} diletakkan di urutan {index} dari {total}.",
  "controls.sortable.instructions":
    "Tekan Spasi untuk memindahkannya. Pilih tempatnya dengan tombol panah, lalu tekan Spasi untuk meletakkannya, atau Escape untuk mengembalikannya.",
  "controls.sortable.moved": "{title} ada di urutan {index} dari {total}.",
  "controls.sortable.picked_up": "{title} diangkat.",
  "controls.sortable.put_back": "{title} kembali ke tempatnya.",
  "controls.toast.region": "Notifikasi",
  "panel.collapse": "Ciutkan panel",
  "panel.expand": "Bentangkan panel",
  "panel.more_actions": "Tindakan lainnya",
  "panel.resize": "Ubah ukuran panel",
  "settings.profile.edit_photo": "Edit foto",
  "thread_settings.discard": "Buang",
  "thread_settings.discard_message": "Perubahanmu belum disimpan.",
  "thread_settings.discard_title": "Buang perubahan?",
  "thread_settings.keep_editing": "Lanjut mengedit",
  "window.back_to_app": "Kembali ke aplikasi",
};
