import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

export const composer: TranslationOf<typeof english, "sv"> = {
  "chat.attach.file_failed.title": "Det gick inte att bifoga ”{filename}”.",
  "chat.attach.limit.message": "Ett meddelande kan ha högst fyra bilagor.",
  "chat.attach.limit.title": "För många bilagor.",
  "chat.attach.photo_failed.title": "Det gick inte att bifoga fotot.",
  "chat.attach.too_large": "En fil får vara högst 20 MB.",
  "chat.attach.unsupported_image": "Den här typen av bild går inte att bifoga. Prova en JPEG eller PNG.",
  "chat.attach.waits": "Filer följer med ditt nästa meddelande.",
  "chat.composer.editing.caption": "Redigerar meddelande",
  "chat.composer.emoji_shortcuts": "Emojigenvägar",
  "chat.composer.field": "Meddelande",
  "chat.composer.mentions": "Medlemmar",
  "chat.composer.pasted_text.too_long": "Den inklistrade texten är för lång. Gränsen är 2 000 000 tecken.",
  "chat.composer.placeholder": "Skriv något…",
  "chat.composer.recording": "Spelar in",
  "chat.composer.reply_placeholder": "Skriv ett svar…",
  "chat.composer.send_blocked.failed":
    "En bilaga laddades inte upp. Ladda upp den igen, eller ta bort den för att skicka.",
  "chat.composer.send_blocked.uploading": "Du kan skicka när bilagorna har laddats upp.",
  "chat.composer.suggestion_count": {
    zero: "Inga förslag",
    one: "{count} förslag. Tryck på Enter för att infoga det.",
    other: "{count} förslag. Välj med piltangenterna och tryck sedan på Enter.",
  },
  "chat.composer.transcribing": "Skriver ned",
  "chat.composer.voice.cancel": "Avbryt dikteringen",
  "chat.composer.voice.microphone_off.message":
    "Ge Vesk åtkomst till mikrofonen i systemets integritetsinställningar.",
  "chat.composer.voice.microphone_off.title": "Mikrofonåtkomst är avstängd",
  "chat.composer.voice.start": "Diktera",
  "chat.composer.voice.stop": "Sluta diktera",
  "chat.composer.voice.transcribing": "Skriver ned…",
};
