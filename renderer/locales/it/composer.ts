/*
 * Italian text for the message composer, from attachments and pasted text to suggestions,
 * dictation and the reasons sending is held back.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits are written into the sentences rather than passed in: four attachments, 20 MB for a
 * file and 2.000.000 characters of pasted text, with dots as the Italian thousands separator. A
 * change to any of these limits has to be repeated here or the message misleads. For suggestions,
 * one leaves out the arrow keys because there is nothing to choose between, so a count of 1 only
 * mentions Invio, while 3 explains both steps. The two send_blocked entries differ in what the
 * user must do: wait for uploads, or retry or remove the failed one.
 */
export const composer: TranslationOf<typeof english, "it"> = {
  "chat.attach.file_failed.title": "Impossibile allegare «{filename}».",
  "chat.attach.limit.message": "Un messaggio può contenere fino a quattro allegati.",
  "chat.attach.limit.title": "Troppi allegati.",
  "chat.attach.photo_failed.title": "Impossibile allegare la foto.",
  "chat.attach.too_large": "Un file può pesare al massimo 20 MB.",
  "chat.attach.unsupported_image":
    "Questo tipo di immagine non può essere allegato. Prova con un JPEG o un PNG.",
  "chat.attach.waits": "I file andranno nel tuo prossimo messaggio.",
  "chat.composer.editing.caption": "Modifica del messaggio",
  "chat.composer.emoji_shortcuts": "Abbreviazioni per le emoji",
  "chat.composer.field": "Messaggio",
  "chat.composer.mentions": "Membri",
  "chat.composer.pasted_text.too_long":
    "Il testo incollato è troppo lungo. Il limite è di 2.000.000 caratteri.",
  "chat.composer.placeholder": "Di’ qualcosa…",
  "chat.composer.recording": "Registrazione",
  "chat.composer.reply_placeholder": "Scrivi una risposta…",
  "chat.composer.send_blocked.failed":
    "Un allegato non è stato caricato. Per inviare, riprova a caricarlo o rimuovilo.",
  "chat.composer.send_blocked.uploading": "Potrai inviare quando gli allegati saranno caricati.",
  "chat.composer.suggestion_count": {
    zero: "Nessun suggerimento",
    one: "{count} suggerimento. Premi Invio per inserirlo.",
    many: "{count} suggerimenti. Scegli con i tasti freccia, poi premi Invio.",
    other: "{count} suggerimenti. Scegli con i tasti freccia, poi premi Invio.",
  },
  "chat.composer.transcribing": "Trascrizione",
  "chat.composer.voice.cancel": "Annulla dettatura",
  "chat.composer.voice.microphone_off.message":
    "Consenti a Vesk di usare il microfono nelle impostazioni della privacy del sistema.",
  "chat.composer.voice.microphone_off.title": "L’accesso al microfono è disattivato",
  "chat.composer.voice.start": "Detta",
  "chat.composer.voice.stop": "Interrompi dettatura",
  "chat.composer.voice.transcribing": "Trascrizione…",
};
