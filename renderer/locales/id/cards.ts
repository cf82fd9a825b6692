/*
 * Provides Indonesian text shared by tool cards: who was asked for what, how a send went, and how
 * many steps are done. The texts are static data; names, titles and counts arrive through
 * placeholders.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * "beberapa orang" and "seseorang" are lower case so they can stand in the middle of a sentence,
 * where the asked texts put {name}. The unknown send state says the message may already have gone
 * out, so it must not read like the failed one.
 */
export const cards: TranslationOf<typeof english, "id"> = {
  "chat.tool.apple_pass.count": { zero: "{count} kartu", other: "{count} kartu" },
  "chat.tool.asked.connect": "Vesk meminta {name} menghubungkan {title}",
  "chat.tool.asked.fill": "Vesk meminta {name} mengisi {title}",
  "chat.tool.asked.others": "beberapa orang",
  "chat.tool.asked.share": "Vesk meminta {name} membagikan {source}",
  "chat.tool.asked.share_contacts": "Vesk meminta {name} membagikan kontak",
  "chat.tool.asked.share_location": "Vesk meminta {name} membagikan lokasi",
  "chat.tool.asked.share_memory": "Vesk meminta {name} membagikan memori pribadi yang disimpan Vesk",
  "chat.tool.asked.share_wallet": "Vesk meminta {name} membagikan sesuatu dari brankas",
  "chat.tool.asked.someone": "seseorang",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} langkah sebelumnya",
    other: "{count} langkah sebelumnya",
  },
  "chat.tool.awaited": "{name} yang memutuskan",
  "chat.tool.changed": "Ini berubah sejak kamu membacanya. Periksa lagi.",
  "chat.tool.chosen": "Pilihanmu",
  "chat.tool.send.failed": "Tidak terkirim",
  "chat.tool.send.sending": "Mengirim…",
  "chat.tool.send.sent": "Terkirim",
  "chat.tool.send.unknown": "Mungkin sudah terkirim",
  "chat.tool.steps_done": { zero: "{count} langkah selesai", other: "{count} langkah selesai" },
};
