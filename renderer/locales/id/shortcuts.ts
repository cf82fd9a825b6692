/*
 * Supplies the Indonesian wording for the shortcut settings: recording a key, refusing one, and
 * resetting one or all.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * In send_option the two placeholders have different roles: {send} "Enter" and {line}
 * "Shift+Enter" give "Enter mengirim, Shift+Enter memulai baris baru". The hint names Backspace as
 * the key that clears a shortcut, so it must follow the recorder's behaviour.
 */
export const shortcuts: TranslationOf<typeof english, "id"> = {
  "settings.shortcuts.error.taken": "Aplikasi lain menggunakan {keys}. Coba tombol lain.",
  "settings.shortcuts.error.unsupported": "{keys} tidak bisa digunakan di semua aplikasi. Coba tombol lain.",
  "settings.shortcuts.group.sending": "Pengiriman",
  "settings.shortcuts.hint": "Pilih pintasan dan tekan tombol baru, atau Backspace untuk menghapusnya.",
  "settings.shortcuts.recording": "Tekan tombol…",
  "settings.shortcuts.reset": "Kembalikan ke bawaan",
  "settings.shortcuts.reset_all": "Atur ulang semua pintasan",
  "settings.shortcuts.reset_done": "Pintasan diatur ulang",
  "settings.shortcuts.send": "Kirim pesan",
  "settings.shortcuts.send_option": "{send} mengirim, {line} memulai baris baru",
  "settings.shortcuts.unassigned": "Tidak ada",
};
