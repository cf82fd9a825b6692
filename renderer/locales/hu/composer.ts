/*
 * Gives the message composer its Hungarian texts, covering attachments, pasted text, suggestions,
 * reasons why sending is blocked, and dictation from recording to transcription. Each failure text
 * states the cause or the next step, so the wording has to follow what the composer really allows.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { composer as english } from "@/renderer/locales/en/composer";

/**
 * The limits of four attachments, 20 MB and 2 000 000 characters are typed into the sentences, not
 * passed as placeholders, so a changed limit elsewhere does not reach them. The suggestion count
 * also changes its instructions: 1 mentions just Enter, 5 adds choosing with the arrow keys, and 0
 * says there are no suggestions and names no key.
 */
export const composer: TranslationOf<typeof english, "hu"> = {
  "chat.attach.file_failed.title": "Nem sikerült csatolni ezt: „{filename}”.",
  "chat.attach.limit.message": "Egy üzenethez legfeljebb négy melléklet tartozhat.",
  "chat.attach.limit.title": "Túl sok melléklet.",
  "chat.attach.photo_failed.title": "Nem sikerült csatolni a fotót.",
  "chat.attach.too_large": "Egy fájl legfeljebb 20 MB lehet.",
  "chat.attach.unsupported_image": "Ilyen képet nem lehet csatolni. Próbáld JPEG- vagy PNG-fájllal.",
  "chat.attach.waits": "A fájlok a következő üzeneteddel mennek el.",
  "chat.composer.editing.caption": "Üzenet szerkesztése",
  "chat.composer.emoji_shortcuts": "Emodzsik gyorsbevitele",
  "chat.composer.field": "Üzenet",
  "chat.composer.mentions": "Tagok",
  "chat.composer.pasted_text.too_long":
    "A beillesztett szöveg túl hosszú. Legfeljebb 2 000 000 karakter lehet.",
  "chat.composer.placeholder": "Mondj valamit…",
  "chat.composer.recording": "Felvétel",
  "chat.composer.reply_placeholder": "Írj választ…",
  "chat.composer.send_blocked.failed":
    "Nem sikerült feltölteni egy mellékletet. A küldéshez próbáld újra, vagy távolítsd el.",
  "chat.composer.send_blocked.uploading": "Akkor küldheted el, ha a mellékletek feltöltődtek.",
  "chat.composer.suggestion_count": {
    zero: "Nincs javaslat",
    one: "{count} javaslat. A beszúrásához nyomd meg az Enter billentyűt.",
    other: "{count} javaslat. Válassz a nyílbillentyűkkel, majd nyomd meg az Enter billentyűt.",
  },
  "chat.composer.transcribing": "Szöveggé alakítás",
  "chat.composer.voice.cancel": "Diktálás megszakítása",
  "chat.composer.voice.failed": "Nem sikerült szöveggé alakítani a felvételedet.",
  "chat.composer.voice.microphone_off.message":
    "Engedélyezd a Vesknek a mikrofont a rendszer adatvédelmi beállításaiban.",
  "chat.composer.voice.microphone_off.title": "A mikrofon használata nincs engedélyezve",
  "chat.composer.voice.start": "Diktálás",
  "chat.composer.voice.stop": "Diktálás leállítása",
  "chat.composer.voice.transcribing": "Szöveggé alakítás…",
};
