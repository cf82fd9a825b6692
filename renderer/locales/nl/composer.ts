/*
 * Holds the Dutch text for writing a message: attachments, pasted text, emoji and mention
 * suggestions, replies and dictation. Dictation runs through starting, recording, stopping and
 * transcribing, with its own texts for a failed transcription and for a microphone that is not
 * allowed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits are written into the sentences and not passed in as placeholders: four attachments,
 * 20 MB per file and 2.000.000 characters, with dots as Dutch thousands separators. If a limit
 * changes, its sentence has to change too. send_blocked distinguishes an upload still running,
 * where waiting is enough, from a failed one, which the user must retry or remove. The suggestion
 * count also explains the keys, and mentions the arrow keys just for more than one suggestion.
 */
export const composer: TranslationOf<typeof english, "nl"> = {
  "chat.attach.file_failed.title": "‘{filename}’ kon niet worden toegevoegd.",
  "chat.attach.limit.message": "Een bericht kan maximaal vier bijlagen hebben.",
  "chat.attach.limit.title": "Te veel bijlagen.",
  "chat.attach.photo_failed.title": "De foto kon niet worden toegevoegd.",
  "chat.attach.too_large": "Een bestand mag maximaal 20 MB zijn.",
  "chat.attach.unsupported_image":
    "Dit soort afbeelding kan niet worden toegevoegd. Probeer een JPEG of PNG.",
  "chat.attach.waits": "Bestanden gaan mee met je volgende bericht.",
  "chat.composer.editing.caption": "Bericht bewerken",
  "chat.composer.emoji_shortcuts": "Emojicodes",
  "chat.composer.field": "Bericht",
  "chat.composer.mentions": "Leden",
  "chat.composer.pasted_text.too_long": "De geplakte tekst is te lang. De limiet is 2.000.000 tekens.",
  "chat.composer.placeholder": "Zeg iets…",
  "chat.composer.recording": "Opname loopt",
  "chat.composer.reply_placeholder": "Schrijf een antwoord…",
  "chat.composer.send_blocked.failed":
    "Een bijlage is niet geüpload. Probeer het opnieuw of verwijder de bijlage, dan kun je versturen.",
  "chat.composer.send_blocked.uploading": "Je kunt versturen zodra de bijlagen zijn geüpload.",
  "chat.composer.suggestion_count": {
    zero: "Geen suggesties",
    one: "{count} suggestie. Druk op Enter om die in te voegen.",
    other: "{count} suggesties. Kies met de pijltoetsen en druk dan op Enter.",
  },
  "chat.composer.transcribing": "Wordt uitgeschreven",
  "chat.composer.voice.cancel": "Dicteren annuleren",
  "chat.composer.voice.failed": "Je opname kon niet worden uitgeschreven.",
  "chat.composer.voice.microphone_off.message":
    "Sta in de privacyinstellingen van je systeem toe dat Vesk de microfoon gebruikt.",
  "chat.composer.voice.microphone_off.title": "Geen toegang tot de microfoon",
  "chat.composer.voice.start": "Dicteren",
  "chat.composer.voice.stop": "Dicteren stoppen",
  "chat.composer.voice.transcribing": "Wordt uitgeschreven…",
};
