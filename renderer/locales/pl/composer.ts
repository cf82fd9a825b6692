/*
 * Holds the Polish wording for writing a message: attachments and their failures, the text field,
 * suggestion lists and voice dictation. The English table is imported as a type only, so it is
 * gone at run time and serves just to derive, through TranslationOf, the type this object is
 * checked against. Calling code finds a text by its key and fills in the names in braces.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2 million characters are written into the sentences,
 * so a changed limit means editing them by hand. In suggestion_count, 1 takes the form that
 * mentions Enter alone, as there is nothing to move between, while 3 (few) and 5 (many) also
 * explain the arrow keys. Few, many and other read the same because "podpowiedzi" serves for each
 * of them.
 */
export const composer: TranslationOf<typeof english, "pl"> = {
  "chat.attach.file_failed.title": "Nie udało się załączyć pliku „{filename}”.",
  "chat.attach.limit.message": "Wiadomość może mieć do czterech załączników.",
  "chat.attach.limit.title": "Za dużo załączników.",
  "chat.attach.photo_failed.title": "Nie udało się załączyć zdjęcia.",
  "chat.attach.too_large": "Plik może mieć do 20 MB.",
  "chat.attach.unsupported_image": "Nie można załączyć obrazu tego rodzaju. Spróbuj z plikiem JPEG lub PNG.",
  "chat.attach.waits": "Pliki trafią do Twojej następnej wiadomości.",
  "chat.composer.editing.caption": "Edytowanie wiadomości",
  "chat.composer.emoji_shortcuts": "Skróty emoji",
  "chat.composer.field": "Wiadomość",
  "chat.composer.mentions": "Członkowie",
  "chat.composer.pasted_text.too_long": "Wklejony tekst jest za długi. Limit to 2 miliony znaków.",
  "chat.composer.placeholder": "Napisz coś…",
  "chat.composer.recording": "Nagrywanie",
  "chat.composer.reply_placeholder": "Napisz odpowiedź…",
  "chat.composer.send_blocked.failed":
    "Nie udało się przesłać załącznika. Aby wysłać wiadomość, prześlij go ponownie albo usuń.",
  "chat.composer.send_blocked.uploading": "Wyślesz wiadomość, gdy załączniki zostaną przesłane.",
  "chat.composer.suggestion_count": {
    zero: "Brak podpowiedzi",
    one: "{count} podpowiedź. Naciśnij Enter, aby ją wstawić.",
    few: "{count} podpowiedzi. Wybierz klawiszami strzałek, a potem naciśnij Enter.",
    many: "{count} podpowiedzi. Wybierz klawiszami strzałek, a potem naciśnij Enter.",
    other: "{count} podpowiedzi. Wybierz klawiszami strzałek, a potem naciśnij Enter.",
  },
  "chat.composer.transcribing": "Zamienianie na tekst",
  "chat.composer.voice.cancel": "Anuluj dyktowanie",
  "chat.composer.voice.failed": "Nie udało się zamienić nagrania na tekst.",
  "chat.composer.voice.microphone_off.message":
    "Pozwól Vesk korzystać z mikrofonu w ustawieniach prywatności systemu.",
  "chat.composer.voice.microphone_off.title": "Dostęp do mikrofonu jest wyłączony",
  "chat.composer.voice.start": "Dyktuj",
  "chat.composer.voice.stop": "Zakończ dyktowanie",
  "chat.composer.voice.transcribing": "Zamienianie na tekst…",
};
