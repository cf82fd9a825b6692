/*
 * Turkish wording for chats as a whole: mute, pin and delete notices, drafts, participant counts,
 * unread summaries and when someone was last seen.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * The zero forms do real work in the last-seen texts: 0 days reads as today, 0 hours as within the
 * last hour and 0 minutes as just now, so no one sees "0 gün önce". The unread summary uses the
 * plural "mesajları" at zero because no number precedes it; with 5 it becomes "Okunmamış 5 mesajı
 * özetle", singular after the number. The participant count has no such special case and prints 0.
 * The draft label already includes its colon.
 */
export const chat: TranslationOf<typeof english, "tr"> = {
  "chat.action.mute": "Sessize al",
  "chat.action.unmute": "Sessizden çıkar",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Dün",
  "chat.deleted": "Sohbet silindi",
  "chat.draft.attachments": { zero: "Ek yok", one: "{count} ek", other: "{count} ek" },
  "chat.draft.label": "Taslak:",
  "chat.draft.pasted_text": "Yapıştırılan metin",
  "chat.draft.reply": "Yanıt",
  "chat.marked_unread": "Okunmadı olarak işaretlendi",
  "chat.muted": "Sohbet sessize alındı",
  "chat.participant_count": {
    zero: "{count} katılımcı",
    one: "{count} katılımcı",
    other: "{count} katılımcı",
  },
  "chat.pinned": "Sohbet sabitlendi",
  "chat.restored": "Sohbet geri yüklendi",
  "chat.summary.unread": {
    zero: "Okunmamış mesajları özetle",
    one: "Okunmamış {count} mesajı özetle",
    other: "Okunmamış {count} mesajı özetle",
  },
  "chat.thread_id_copied": "Sohbet kimliği kopyalandı",
  "chat.thread_id_copy_failed": "Sohbet kimliği kopyalanamadı.",
  "chat.typing.someone": "Biri",
  "chat.unmuted": "Sohbet sessizden çıkarıldı",
  "chat.unpinned": "Sohbetin sabitlemesi kaldırıldı",
  "presence.last_seen.days": {
    zero: "Son görülme: bugün",
    one: "Son görülme: {count} gün önce",
    other: "Son görülme: {count} gün önce",
  },
  "presence.last_seen.hours": {
    zero: "Son görülme: son bir saat içinde",
    one: "Son görülme: {count} saat önce",
    other: "Son görülme: {count} saat önce",
  },
  "presence.last_seen.just_now": "Son görülme: az önce",
  "presence.last_seen.minutes": {
    zero: "Son görülme: az önce",
    one: "Son görülme: {count} dakika önce",
    other: "Son görülme: {count} dakika önce",
  },
  "presence.last_seen.over_a_week": "Son görülme: bir haftadan uzun süre önce",
  "presence.online": "Çevrimiçi",
  "sharing.new_group": "Yeni grup",
  "sharing.new_thread": "Yeni sohbet",
  "thread_settings.thread": "Sohbet",
};
