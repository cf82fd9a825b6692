/*
 * Carries the German wording for writing a message: the input field, attachments, pasted text,
 * suggestions and dictation. Texts for a blocked send tell two cases apart, an upload still
 * running, where waiting is enough, and a failed one, where the user must retry or remove the
 * attachment.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * Limits are written into the sentences as plain text: four attachments, 20 MB per file and
 * 2.000.000 characters, with the dot as the German thousands separator. If a limit changes, its
 * sentence must change with it. The suggestion count also changes its instruction: 1 mentions just
 * the Enter key, 5 tells the user to pick with the arrow keys first, and zero has neither number
 * nor instruction.
 */
export const composer: TranslationOf<typeof english, "de"> = {
  "chat.attach.file_failed.title": "„{filename}“ konnte nicht angehängt werden.",
  "chat.attach.limit.message": "Eine Nachricht kann bis zu vier Anhänge haben.",
  "chat.attach.limit.title": "Zu viele Anhänge.",
  "chat.attach.photo_failed.title": "Das Foto konnte nicht angehängt werden.",
  "chat.attach.too_large": "Eine Datei darf bis zu 20 MB groß sein.",
  "chat.attach.unsupported_image":
    "Diese Art von Bild lässt sich nicht anhängen. Versuch es mit JPEG oder PNG.",
  "chat.attach.waits": "Dateien kommen in deine nächste Nachricht.",
  "chat.composer.editing.caption": "Nachricht wird bearbeitet",
  "chat.composer.emoji_shortcuts": "Emoji-Kürzel",
  "chat.composer.field": "Nachricht",
  "chat.composer.mentions": "Mitglieder",
  "chat.composer.pasted_text.too_long":
    "Der eingefügte Text ist zu lang. Höchstens 2.000.000 Zeichen sind möglich.",
  "chat.composer.placeholder": "Sag etwas …",
  "chat.composer.recording": "Aufnahme läuft",
  "chat.composer.reply_placeholder": "Antwort schreiben …",
  "chat.composer.send_blocked.failed":
    "Ein Anhang wurde nicht hochgeladen. Versuch es noch einmal oder entferne ihn, um zu senden.",
  "chat.composer.send_blocked.uploading": "Du kannst senden, sobald die Anhänge hochgeladen sind.",
  "chat.composer.suggestion_count": {
    zero: "Keine Vorschläge",
    one: "{count} Vorschlag. Drücke die Eingabetaste, um ihn einzufügen.",
    other: "{count} Vorschläge. Wähle mit den Pfeiltasten und drücke dann die Eingabetaste.",
  },
  "chat.composer.transcribing": "Wird transkribiert",
  "chat.composer.voice.cancel": "Diktat abbrechen",
  "chat.composer.voice.failed": "Deine Aufnahme konnte nicht transkribiert werden.",
  "chat.composer.voice.microphone_off.message":
    "Erlaube Vesk in den Datenschutzeinstellungen deines Systems, das Mikrofon zu verwenden.",
  "chat.composer.voice.microphone_off.title": "Der Mikrofonzugriff ist ausgeschaltet",
  "chat.composer.voice.start": "Diktieren",
  "chat.composer.voice.stop": "Diktat beenden",
  "chat.composer.voice.transcribing": "Wird transkribiert …",
};
