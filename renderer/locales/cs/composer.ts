/*
 * Supplies the Czech text for the message composer: attachments, pasted text, suggestions and
 * dictation. Errors about attachments come as titles, some with a message beside them, and the
 * send_blocked pair explains why sending has to wait.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2 000 000 characters are written into the sentences,
 * so they must be edited by hand if the enforced limits change. suggestion_count changes its
 * instructions as well as its grammar: one suggestion is inserted with Enter, while “3 návrhy”
 * first tells the user to pick with the arrow keys. The failed text asks for a new upload or
 * removal, whereas uploading only asks for patience.
 */
export const composer: TranslationOf<typeof english, "cs"> = {
  "chat.attach.file_failed.title": "Soubor „{filename}“ se nepodařilo přiložit.",
  "chat.attach.limit.message": "Zpráva může mít nejvýš čtyři přílohy.",
  "chat.attach.limit.title": "Příliš mnoho příloh.",
  "chat.attach.photo_failed.title": "Fotku se nepodařilo přiložit.",
  "chat.attach.too_large": "Soubor může mít nejvýš 20 MB.",
  "chat.attach.unsupported_image": "Tento druh obrázku nejde přiložit. Zkuste JPEG nebo PNG.",
  "chat.attach.waits": "Soubory se odešlou s vaší další zprávou.",
  "chat.composer.editing.caption": "Úprava zprávy",
  "chat.composer.emoji_shortcuts": "Zkratky emoji",
  "chat.composer.field": "Zpráva",
  "chat.composer.mentions": "Členové",
  "chat.composer.pasted_text.too_long": "Vložený text je příliš dlouhý. Může mít nejvýš 2 000 000 znaků.",
  "chat.composer.placeholder": "Napište něco…",
  "chat.composer.recording": "Nahrávání hlasu",
  "chat.composer.reply_placeholder": "Napište odpověď…",
  "chat.composer.send_blocked.failed":
    "Některá příloha se nenahrála. Nahrajte ji znovu, nebo ji odeberte, a můžete odeslat.",
  "chat.composer.send_blocked.uploading": "Odeslat můžete, až se přílohy nahrají.",
  "chat.composer.suggestion_count": {
    zero: "Žádné návrhy",
    one: "{count} návrh. Vložíte ho klávesou Enter.",
    few: "{count} návrhy. Vyberte klávesami se šipkami a stiskněte Enter.",
    many: "{count} návrhu. Vyberte klávesami se šipkami a stiskněte Enter.",
    other: "{count} návrhů. Vyberte klávesami se šipkami a stiskněte Enter.",
  },
  "chat.composer.transcribing": "Přepisování",
  "chat.composer.voice.cancel": "Zrušit diktování",
  "chat.composer.voice.microphone_off.message": "Povolte Vesku mikrofon v systémovém nastavení soukromí.",
  "chat.composer.voice.microphone_off.title": "Přístup k mikrofonu je vypnutý",
  "chat.composer.voice.start": "Diktovat",
  "chat.composer.voice.stop": "Ukončit diktování",
  "chat.composer.voice.transcribing": "Přepisování…",
};
