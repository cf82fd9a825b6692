/*
 * Turkish wording for what surrounds a message bubble: delivery state, retry and edit actions, and
 * who is typing.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { bubbles as english } from "@/renderer/locales/en/bubbles";

/**
 * In the many-typing text {count} leaves out the person named: three people typing means a count
 * of 2, "{name} ve 2 kişi daha yazıyor". At zero the text drops the number and names one person.
 */
export const bubbles: TranslationOf<typeof english, "tr"> = {
  "chat.message.action.retry": "Tekrar dene",
  "chat.message.action.take_back": "Düzenle",
  "chat.message.edited": "Düzenlendi",
  "chat.message.failed": "Teslim edilmedi",
  "chat.message.receipt.read": "Okundu",
  "chat.message.receipt.sent": "Gönderildi",
  "chat.message.sending": "Gönderiliyor…",
  "chat.message.waiting_for_network": "Ağ bekleniyor…",
  "chat.tool.activity.title.working": "Çalışıyor",
  "chat.typing.agent": "{name}: {activity}",
  "chat.typing.many": {
    zero: "{name} yazıyor",
    one: "{name} ve {count} kişi daha yazıyor",
    other: "{name} ve {count} kişi daha yazıyor",
  },
  "chat.typing.one": "{name} yazıyor",
  "chat.typing.two": "{first} ve {second} yazıyor",
  "chat.typing.unnamed": "Yazıyor",
};
