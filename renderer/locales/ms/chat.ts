/*
 * Holds the Malay text for chats as a whole: muting, pinning, deleting and restoring them, draft
 * summaries, and when someone was last seen. The strings are data without logic, and the entries
 * with zero and other forms depend on a count supplied from outside.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * The zero forms under presence.last_seen avoid saying "0": days becomes "today", hours becomes
 * "within the last hour", and minutes repeats the just_now text, so those two should be changed
 * together. A count of 5 minutes gives "Terakhir dilihat 5 minit lalu". chat.summary.unread
 * likewise drops the number at zero, whereas participant_count keeps it.
 */
export const chat: TranslationOf<typeof english, "ms"> = {
  "chat.action.mute": "Senyapkan",
  "chat.action.unmute": "Nyahsenyapkan",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Semalam",
  "chat.deleted": "Sembang dipadamkan",
  "chat.draft.attachments": { zero: "Tiada lampiran", other: "{count} lampiran" },
  "chat.draft.label": "Draf:",
  "chat.draft.pasted_text": "Teks yang ditampal",
  "chat.draft.reply": "Balasan",
  "chat.marked_unread": "Ditandakan belum dibaca",
  "chat.muted": "Sembang disenyapkan",
  "chat.participant_count": { zero: "{count} peserta", other: "{count} peserta" },
  "chat.pinned": "Sembang disematkan",
  "chat.restored": "Sembang dipulihkan",
  "chat.summary.unread": {
    zero: "Ringkaskan mesej yang belum dibaca",
    other: "Ringkaskan {count} mesej yang belum dibaca",
  },
  "chat.thread_id_copied": "ID sembang disalin",
  "chat.thread_id_copy_failed": "Tidak dapat menyalin ID sembang.",
  "chat.typing.someone": "Seseorang",
  "chat.unmuted": "Sembang dinyahsenyapkan",
  "chat.unpinned": "Sembang dinyahsemat",
  "presence.last_seen.days": {
    zero: "Terakhir dilihat hari ini",
    other: "Terakhir dilihat {count} hari lalu",
  },
  "presence.last_seen.hours": {
    zero: "Terakhir dilihat dalam masa sejam lalu",
    other: "Terakhir dilihat {count} jam lalu",
  },
  "presence.last_seen.just_now": "Terakhir dilihat baru sahaja",
  "presence.last_seen.minutes": {
    zero: "Terakhir dilihat baru sahaja",
    other: "Terakhir dilihat {count} minit lalu",
  },
  "presence.last_seen.over_a_week": "Terakhir dilihat lebih seminggu lalu",
  "presence.online": "Dalam talian",
  "sharing.new_group": "Kumpulan baharu",
  "sharing.new_thread": "Sembang baharu",
  "thread_settings.thread": "Sembang",
};
