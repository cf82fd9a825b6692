/*
 * Supplies the Malay text that cards have in common: whom the assistant has asked for something,
 * how many steps are done, and whether a message went out.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * asked.others and asked.someone are lower case because they fit the {name} slot in mid-sentence,
 * as in "meminta seseorang berkongsi lokasi". send.unknown says the message may have been sent;
 * wording it as a failure could lead someone to send it twice. Step and pass counts keep the
 * number even at zero, so steps_done gives "0 langkah selesai".
 */
export const cards: TranslationOf<typeof english, "ms"> = {
  "chat.tool.apple_pass.count": { zero: "{count} pas", other: "{count} pas" },
  "chat.tool.asked.connect": "Vesk meminta {name} menyambungkan {title}",
  "chat.tool.asked.fill": "Vesk meminta {name} mengisi {title}",
  "chat.tool.asked.others": "beberapa orang",
  "chat.tool.asked.share": "Vesk meminta {name} berkongsi {source}",
  "chat.tool.asked.share_contacts": "Vesk meminta {name} berkongsi kenalan",
  "chat.tool.asked.share_location": "Vesk meminta {name} berkongsi lokasi",
  "chat.tool.asked.share_memory": "Vesk meminta {name} berkongsi maklumat peribadi yang Vesk ingat",
  "chat.tool.asked.share_wallet": "Vesk meminta {name} berkongsi sesuatu daripada peti simpanan",
  "chat.tool.asked.someone": "seseorang",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} langkah terdahulu",
    other: "{count} langkah terdahulu",
  },
  "chat.tool.awaited": "{name} yang membuat keputusan",
  "chat.tool.changed": "Ini telah berubah sejak anda membacanya. Sila semak semula.",
  "chat.tool.chosen": "Pilihan anda",
  "chat.tool.send.failed": "Tidak dihantar",
  "chat.tool.send.sending": "Menghantar…",
  "chat.tool.send.sent": "Dihantar",
  "chat.tool.send.unknown": "Mungkin telah dihantar",
  "chat.tool.steps_done": { zero: "{count} langkah selesai", other: "{count} langkah selesai" },
};
