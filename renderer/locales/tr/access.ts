/*
 * Turkish wording for the controls that decide which personal information the assistant may use in
 * a chat: memory, location, contacts, photos, health, wallet and connected accounts. The data is
 * one flat object of dotted keys whose values are plain text, text with {placeholders}, or a
 * zero/one/other record chosen by count. It holds no logic, so the caller looks up a key and fills
 * the placeholders. The English catalogue is imported as a type and is erased at compile time, so
 * this module does not load it at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { access as english } from "@/renderer/locales/en/access";

/**
 * Placeholder names are part of the contract with the code that fills them, so they stay
 * untranslated while the words around them move freely. Case endings sit on a fixed noun, as in
 * "{name} sohbetinde", because an ending attached to the name would have to change with its
 * vowels; {names} follows a colon for the same effect. Turkish keeps a noun singular after a
 * number, which is why the plural forms match: 1 gives "1 kişi daha" and 4 gives "4 kişi daha".
 * With enabled 3 and total 5, the count reads "3 / 5 açık".
 */
export const access: TranslationOf<typeof english, "tr"> = {
  "chat_access.others": { zero: "{count} kişi daha", one: "{count} kişi daha", other: "{count} kişi daha" },
  "chat_access.set_connections": "Vesk’in neleri kullanabileceğini seç",
  "contacts.title": "Kişiler",
  "location.title": "Konum",
  "photos.title": "Fotoğraflar",
  "screen_time.title": "Ekran süresi",
  "thread_settings.access.chat_only": "Yalnızca sohbet",
  "thread_settings.access.connected": "Tam",
  "thread_settings.access.connections.add_account": "Başka hesap ekle",
  "thread_settings.access.connections.balanced_explanation":
    "Vesk, konumunu ve senin hakkında hatırladıklarından paylaşılması sakıncasız olanları kullanır.",
  "thread_settings.access.connections.connect_more": "Daha fazlasını bağla",
  "thread_settings.access.connections.count": "{enabled} / {total} açık",
  "thread_settings.access.connections.customized_explanation": "Vesk burada izin verdiklerini kullanır.",
  "thread_settings.access.connections.description":
    "Vesk’in bu sohbette seninle ilgili hangi bilgileri kullanacağını seç.",
  "thread_settings.access.connections.full_explanation":
    "Vesk senin hakkında hatırladığı her şeyi, konumunu ve bağlı hesaplarını kullanır.",
  "thread_settings.access.connections.group_question":
    "Vesk, {name} sohbetinde seninle ilgili hangi bilgileri kullanabilsin?",
  "thread_settings.access.connections.health_title": "Sağlık",
  "thread_settings.access.connections.memory_description": "Vesk’in senin hakkında hatırladıkları.",
  "thread_settings.access.connections.memory_title": "Hafıza",
  "thread_settings.access.connections.people_question":
    "Vesk, bu kişilerle olan sohbette seninle ilgili hangi bilgileri kullanabilsin: {names}?",
  "thread_settings.access.connections.private_explanation":
    "Vesk yalnızca bu sohbette söylenenleri kullanır.",
  "thread_settings.access.connections.title": "Vesk burada seninle ilgili hangi bilgileri kullanabilsin?",
  "thread_settings.access.connections.wallet_boundary":
    "Parolalar ve kart numaraları sohbette hiçbir zaman görünmez.",
  "thread_settings.access.connections.wallet_description":
    "Vesk’in bu sohbette neleri kullanabileceğini seç.",
  "thread_settings.access.connections.wallet_none": "Hiçbir şey",
  "thread_settings.access.custom": "Özelleştirilmiş",
  "thread_settings.access.customized": "Özelleştirilmiş",
  "thread_settings.access.memory_chooser.existing_access": "Önceki gibi",
  "thread_settings.access.memory_chooser.off_description": "Vesk hatırladığı hiçbir şeyi kullanmaz.",
  "thread_settings.access.memory_chooser.off_title": "Kapalı",
  "thread_settings.access.memory_chooser.private_description": "Özel şeyler de dahil her şey.",
  "thread_settings.access.memory_chooser.private_short_title": "Tümü",
  "thread_settings.access.memory_chooser.private_title": "Tüm kişisel bilgiler",
  "thread_settings.access.memory_chooser.public_description": "Herkesin bilmesinde sakınca olmayanlar.",
  "thread_settings.access.memory_chooser.public_short_title": "Herkese açık",
  "thread_settings.access.memory_chooser.public_title": "Herkese açık bilgiler",
  "thread_settings.access.memory_chooser.warning_description":
    "Buradaki herkes Vesk’in yanıtlarını okuyabilir.",
  "thread_settings.access.personalized": "Dengeli",
  "thread_settings.access.title": "Vesk’in kullanabildikleri",
};
