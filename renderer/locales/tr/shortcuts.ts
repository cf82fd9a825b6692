/*
 * Supplies the Turkish wording for recording, clearing and resetting keyboard shortcuts, with the
 * reasons why a key combination can't be used.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * Inserted keys stand as the subject of their sentence, as in "{send} gönderir, {line} yeni satıra
 * geçer", so they take no ending. Placeholders may change order against English, because the test
 * sorts their names before comparing.
 */
export const shortcuts: TranslationOf<typeof english, "tr"> = {
  "settings.shortcuts.error.taken": "{keys} başka bir uygulamada kullanılıyor. Başka tuşlar dene.",
  "settings.shortcuts.error.unsupported": "{keys} her uygulamada kullanılamıyor. Başka tuşlar dene.",
  "settings.shortcuts.group.sending": "Gönderme",
  "settings.shortcuts.hint": "Bir kısayol seçip yeni tuşlara bas veya kaldırmak için Backspace tuşuna bas.",
  "settings.shortcuts.recording": "Tuşlara bas…",
  "settings.shortcuts.reset": "Varsayılana dön",
  "settings.shortcuts.reset_all": "Tüm kısayolları sıfırla",
  "settings.shortcuts.reset_done": "Kısayollar sıfırlandı",
  "settings.shortcuts.send": "Mesaj gönder",
  "settings.shortcuts.send_option": "{send} gönderir, {line} yeni satıra geçer",
  "settings.shortcuts.unassigned": "Yok",
};
