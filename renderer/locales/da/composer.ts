/*
 * Gives the message composer its Danish text, from field labels and placeholders to attachment
 * errors, blocked sending and voice dictation. The failure messages mostly pair what went wrong
 * with what the user can do next, such as retrying or removing an attachment.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * Limits are written into the sentences, not passed in: four attachments, 20 MB and 2.000.000
 * characters, with dots as the Danish thousands separator. A changed limit therefore needs a
 * change here too. "Forslag" is both singular and plural, yet the forms differ in instruction: one
 * suggestion needs only Enter, while several are first chosen with the arrow keys.
 */
export const composer: TranslationOf<typeof english, "da"> = {
  "chat.attach.file_failed.title": "”{filename}” kunne ikke vedhæftes.",
  "chat.attach.limit.message": "En besked kan højst have fire vedhæftninger.",
  "chat.attach.limit.title": "For mange vedhæftninger.",
  "chat.attach.photo_failed.title": "Billedet kunne ikke vedhæftes.",
  "chat.attach.too_large": "En fil må højst fylde 20 MB.",
  "chat.attach.unsupported_image": "Denne type billede kan ikke vedhæftes. Prøv med JPEG eller PNG.",
  "chat.attach.waits": "Filer kommer med i din næste besked.",
  "chat.composer.editing.caption": "Redigerer besked",
  "chat.composer.emoji_shortcuts": "Emojigenveje",
  "chat.composer.field": "Besked",
  "chat.composer.mentions": "Medlemmer",
  "chat.composer.pasted_text.too_long": "Den indsatte tekst er for lang. Grænsen er 2.000.000 tegn.",
  "chat.composer.placeholder": "Sig noget…",
  "chat.composer.recording": "Optager",
  "chat.composer.reply_placeholder": "Skriv et svar…",
  "chat.composer.send_blocked.failed":
    "En vedhæftning blev ikke uploadet. Prøv igen med den, eller fjern den for at sende.",
  "chat.composer.send_blocked.uploading": "Du kan sende, når vedhæftningerne er uploadet.",
  "chat.composer.suggestion_count": {
    zero: "Ingen forslag",
    one: "{count} forslag. Tryk på Enter for at indsætte det.",
    other: "{count} forslag. Vælg med piletasterne, og tryk så på Enter.",
  },
  "chat.composer.transcribing": "Skriver ned",
  "chat.composer.voice.cancel": "Annuller diktering",
  "chat.composer.voice.microphone_off.message":
    "Giv Vesk lov til at bruge mikrofonen i systemets privatlivsindstillinger.",
  "chat.composer.voice.microphone_off.title": "Adgang til mikrofonen er slået fra",
  "chat.composer.voice.start": "Dikter",
  "chat.composer.voice.stop": "Stop diktering",
  "chat.composer.voice.transcribing": "Skriver ned…",
};
