/*
 * Turkish wording shared by the assistant's action cards: whom it asked for something, how many
 * steps are done and whether a send went through.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * The asked texts follow {name} with a verb such as "bağlasın" or "paylaşsın", so the name is the
 * subject and takes no ending. The phrases for someone or some people from the chat are lower case
 * and fit that slot in mid-sentence. Contacts, location, memory and wallet have whole sentences
 * because their nouns need endings, while a general {source} stands after a colon. Step counts
 * keep the number at zero: "0 adım tamamlandı".
 */
export const cards: TranslationOf<typeof english, "tr"> = {
  "chat.tool.apple_pass.count": {
    zero: "{count} Cüzdan kartı",
    one: "{count} Cüzdan kartı",
    other: "{count} Cüzdan kartı",
  },
  "chat.tool.asked.connect": "Vesk, {name} şunu bağlasın istedi: {title}",
  "chat.tool.asked.fill": "Vesk, {name} şunu doldursun istedi: {title}",
  "chat.tool.asked.others": "sohbetten bazıları",
  "chat.tool.asked.share": "Vesk, {name} şunu paylaşsın istedi: {source}",
  "chat.tool.asked.share_contacts": "Vesk, {name} kişilerini paylaşsın istedi",
  "chat.tool.asked.share_location": "Vesk, {name} konumunu paylaşsın istedi",
  "chat.tool.asked.share_memory": "Vesk, {name} hafızadaki bilgilerini paylaşsın istedi",
  "chat.tool.asked.share_wallet": "Vesk, {name} kasasından bir şey paylaşsın istedi",
  "chat.tool.asked.someone": "sohbetten biri",
  "chat.tool.browser.earlier_steps": {
    zero: "Önceki {count} adım",
    one: "Önceki {count} adım",
    other: "Önceki {count} adım",
  },
  "chat.tool.awaited": "{name} karar verir",
  "chat.tool.changed": "Sen okuduktan sonra bu değişti. Yeniden kontrol et.",
  "chat.tool.chosen": "Seçimin",
  "chat.tool.send.failed": "Gönderilmedi",
  "chat.tool.send.sending": "Gönderiliyor…",
  "chat.tool.send.sent": "Gönderildi",
  "chat.tool.send.unknown": "Gönderilmiş olabilir",
  "chat.tool.steps_done": {
    zero: "{count} adım tamamlandı",
    one: "{count} adım tamamlandı",
    other: "{count} adım tamamlandı",
  },
};
