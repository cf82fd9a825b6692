/*
 * Words the Bokmål message composer: attachments, pasted text, suggestions and dictation. Failure
 * texts mostly pair what went wrong with what the user can do next.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits are written into the sentences: four attachments, 20 MB per file and 2 000 000 pasted
 * characters. They do not follow the code that applies them, so a changed limit needs a new text
 * here too. Large numbers are grouped with spaces, as Norwegian does. "Forslag" is the same in
 * singular and plural, so the one and other forms differ in their instructions: one suggestion
 * needs just Enter, several need the arrow keys first.
 */
export const composer: TranslationOf<typeof english, "nb"> = {
  "chat.attach.file_failed.title": "Kunne ikke legge ved «{filename}».",
  "chat.attach.limit.message": "En melding har plass til fire vedlegg.",
  "chat.attach.limit.title": "For mange vedlegg.",
  "chat.attach.photo_failed.title": "Kunne ikke legge ved bildet.",
  "chat.attach.too_large": "En fil kan være på opptil 20 MB.",
  "chat.attach.unsupported_image": "Denne typen bilde kan ikke legges ved. Prøv JPEG eller PNG.",
  "chat.attach.waits": "Filer blir med i den neste meldingen din.",
  "chat.composer.editing.caption": "Redigerer melding",
  "chat.composer.emoji_shortcuts": "Emojisnarveier",
  "chat.composer.field": "Melding",
  "chat.composer.mentions": "Medlemmer",
  "chat.composer.pasted_text.too_long": "Den innlimte teksten er for lang. Grensen er 2 000 000 tegn.",
  "chat.composer.placeholder": "Si noe …",
  "chat.composer.recording": "Tar opp",
  "chat.composer.reply_placeholder": "Skriv et svar …",
  "chat.composer.send_blocked.failed":
    "Et vedlegg ble ikke lastet opp. Prøv det igjen, eller fjern det for å sende.",
  "chat.composer.send_blocked.uploading": "Du kan sende når vedleggene er lastet opp.",
  "chat.composer.suggestion_count": {
    zero: "Ingen forslag",
    one: "{count} forslag. Trykk på Enter for å sette det inn.",
    other: "{count} forslag. Velg med piltastene, og trykk på Enter.",
  },
  "chat.composer.transcribing": "Skriver ned",
  "chat.composer.voice.cancel": "Avbryt dikteringen",
  "chat.composer.voice.microphone_off.message":
    "Gi Vesk tilgang til mikrofonen i systemets personverninnstillinger.",
  "chat.composer.voice.microphone_off.title": "Mikrofontilgangen er av",
  "chat.composer.voice.start": "Dikter",
  "chat.composer.voice.stop": "Stopp dikteringen",
  "chat.composer.voice.transcribing": "Skriver ned …",
};
