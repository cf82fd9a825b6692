/*
 * Labels the Malay settings for recording, resetting and clearing keyboard shortcuts, and explains
 * why a combination was refused.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * {send} and {line} carry key names, so Enter and Shift+Enter give "Enter untuk menghantar,
 * Shift+Enter untuk baris baharu"; swapping them would reverse the meaning. Backspace removes a
 * shortcut according to the hint, so the hint must change if that key does.
 */
export const shortcuts: TranslationOf<typeof english, "ms"> = {
  "settings.shortcuts.error.taken": "Aplikasi lain menggunakan {keys}. Sila cuba kekunci lain.",
  "settings.shortcuts.error.unsupported":
    "{keys} tidak boleh digunakan dalam semua aplikasi. Sila cuba kekunci lain.",
  "settings.shortcuts.group.sending": "Penghantaran",
  "settings.shortcuts.hint":
    "Pilih pintasan dan tekan kekunci baharu, atau Backspace untuk mengalih keluarnya.",
  "settings.shortcuts.recording": "Tekan kekunci…",
  "settings.shortcuts.reset": "Tetapkan semula kepada lalai",
  "settings.shortcuts.reset_all": "Tetapkan semula semua pintasan",
  "settings.shortcuts.reset_done": "Pintasan telah ditetapkan semula",
  "settings.shortcuts.send": "Hantar mesej",
  "settings.shortcuts.send_option": "{send} untuk menghantar, {line} untuk baris baharu",
  "settings.shortcuts.unassigned": "Tiada",
};
