/*
 * Contains the Romanian text around writing a message: attaching files, pasting long text, picking
 * suggestions, dictating, and the reasons sending is held back. The blocked-send messages separate
 * an upload still running, where waiting is enough, from one that failed and must be retried or
 * removed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits quoted here (four attachments, 20 MB, 2.000.000 characters) are fixed words, not
 * tokens, so they must be edited by hand if the limits change. The dots are Romanian thousands
 * separators, making the last one two million. The suggestion count also changes its instructions:
 * 1 says to press Enter, while 3 or 20 say to choose with the arrow keys first.
 */
export const composer: TranslationOf<typeof english, "ro"> = {
  "chat.attach.file_failed.title": "Nu s-a putut atașa „{filename}”.",
  "chat.attach.limit.message": "Un mesaj poate avea cel mult patru atașamente.",
  "chat.attach.limit.title": "Prea multe atașamente.",
  "chat.attach.photo_failed.title": "Nu s-a putut atașa fotografia.",
  "chat.attach.too_large": "Un fișier poate avea cel mult 20 MB.",
  "chat.attach.unsupported_image": "Acest tip de imagine nu poate fi atașat. Încearcă un JPEG sau PNG.",
  "chat.attach.waits": "Fișierele vor fi trimise cu următorul tău mesaj.",
  "chat.composer.editing.caption": "Se editează mesajul",
  "chat.composer.emoji_shortcuts": "Scurtături pentru emoji",
  "chat.composer.field": "Mesaj",
  "chat.composer.mentions": "Membri",
  "chat.composer.pasted_text.too_long": "Textul lipit este prea lung. Limita este de 2.000.000 de caractere.",
  "chat.composer.placeholder": "Spune ceva…",
  "chat.composer.recording": "Se înregistrează",
  "chat.composer.reply_placeholder": "Scrie un răspuns…",
  "chat.composer.send_blocked.failed":
    "Un atașament nu s-a încărcat. Încearcă din nou sau elimină-l ca să poți trimite.",
  "chat.composer.send_blocked.uploading": "Poți trimite după ce se încarcă atașamentele.",
  "chat.composer.suggestion_count": {
    zero: "Nicio sugestie",
    one: "{count} sugestie. Apasă Enter ca să o inserezi.",
    few: "{count} sugestii. Alege cu tastele săgeți, apoi apasă Enter.",
    other: "{count} de sugestii. Alege cu tastele săgeți, apoi apasă Enter.",
  },
  "chat.composer.transcribing": "Se transcrie",
  "chat.composer.voice.cancel": "Anulează dictarea",
  "chat.composer.voice.failed": "Nu s-a putut transcrie înregistrarea ta.",
  "chat.composer.voice.microphone_off.message":
    "În setările de confidențialitate ale sistemului, permite-i lui Vesk accesul la microfon.",
  "chat.composer.voice.microphone_off.title": "Accesul la microfon este dezactivat",
  "chat.composer.voice.start": "Dictează",
  "chat.composer.voice.stop": "Oprește dictarea",
  "chat.composer.voice.transcribing": "Se transcrie…",
};
