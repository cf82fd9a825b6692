/*
 * Provides the Hungarian texts for cards that show what the assistant asked of someone, how far a
 * send has got and how many steps are done. The English import is type-only, so it is erased on
 * compilation and brings no English text into this module at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * Names stay uninflected because the ending sits on the noun after them: "{name} segítségét" works
 * for a real name as well as for "valaki". Keep "send.unknown" apart from "send.failed": the first
 * says the message may have gone out, the second that it did not.
 */
export const cards: TranslationOf<typeof english, "hu"> = {
  "chat.tool.apple_pass.count": { zero: "{count} belépő", one: "{count} kártya", other: "{count} kártya" },
  "chat.tool.asked.connect": "A Vesk {name} segítségét kérte: {title} csatlakoztatása",
  "chat.tool.asked.fill": "A Vesk {name} segítségét kérte: {title} kitöltése",
  "chat.tool.asked.others": "néhány ember",
  "chat.tool.asked.share": "A Vesk {name} engedélyét kérte ehhez: {source} megosztása",
  "chat.tool.asked.share_contacts": "A Vesk {name} kontaktjait kérte",
  "chat.tool.asked.share_location": "A Vesk {name} tartózkodási helyét kérte",
  "chat.tool.asked.share_memory":
    "A Vesk {name} engedélyét kérte a megjegyzett személyes adatok megosztásához",
  "chat.tool.asked.share_wallet": "A Vesk {name} széfjéből kért valamit",
  "chat.tool.asked.someone": "valaki",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} korábbi lépés",
    one: "{count} korábbi lépés",
    other: "{count} korábbi lépés",
  },
  "chat.tool.awaited": "{name} dönt",
  "chat.tool.changed": "Ez megváltozott, mióta elolvastad. Nézd át újra.",
  "chat.tool.chosen": "A választásod",
  "chat.tool.send.failed": "Nem ment el",
  "chat.tool.send.sending": "Küldés…",
  "chat.tool.send.sent": "Elküldve",
  "chat.tool.send.unknown": "Lehet, hogy elment",
  "chat.tool.steps_done": {
    zero: "{count} lépés kész",
    one: "{count} lépés kész",
    other: "{count} lépés kész",
  },
};
