/*
 * Holds the Indonesian text for chat status, drafts, unread summaries and when someone was last
 * seen. Entries are either a plain string or a pair of zero and other forms, so code reading them
 * has to handle both shapes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * A zero form can change the meaning instead of printing 0. For last seen, 0 days reads "hari
 * ini", 0 hours reads "kurang dari sejam lalu" and 0 minutes matches the just-now text, while 3
 * days reads "Terakhir dilihat 3 hari lalu". The participant count does keep its number at zero.
 */
export const chat: TranslationOf<typeof english, "id"> = {
  "chat.action.mute": "Bisukan",
  "chat.action.unmute": "Batal bisukan",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Kemarin",
  "chat.deleted": "Obrolan dihapus",
  "chat.draft.attachments": { zero: "Tidak ada lampiran", other: "{count} lampiran" },
  "chat.draft.label": "Draf:",
  "chat.draft.pasted_text": "Teks yang ditempel",
  "chat.draft.reply": "Balasan",
  "chat.marked_unread": "Ditandai belum dibaca",
  "chat.muted": "Obrolan dibisukan",
  "chat.participant_count": { zero: "{count} peserta", other: "{count} peserta" },
  "chat.pinned": "Obrolan disematkan",
  "chat.restored": "Obrolan dipulihkan",
  "chat.summary.unread": {
    zero: "Rangkum pesan yang belum dibaca",
    other: "Rangkum {count} pesan yang belum dibaca",
  },
  "chat.thread_id_copied": "ID obrolan disalin",
  "chat.thread_id_copy_failed": "Tidak bisa menyalin ID obrolan.",
  "chat.typing.someone": "Seseorang",
  "chat.unmuted": "Obrolan tidak lagi dibisukan",
  "chat.unpinned": "Sematan obrolan dilepas",
  "presence.last_seen.days": {
    zero: "Terakhir dilihat hari ini",
    other: "Terakhir dilihat {count} hari lalu",
  },
  "presence.last_seen.hours": {
    zero: "Terakhir dilihat kurang dari sejam lalu",
    other: "Terakhir dilihat {count} jam lalu",
  },
  "presence.last_seen.just_now": "Terakhir dilihat baru saja",
  "presence.last_seen.minutes": {
    zero: "Terakhir dilihat baru saja",
    other: "Terakhir dilihat {count} menit lalu",
  },
  "presence.last_seen.over_a_week": "Terakhir dilihat lebih dari seminggu lalu",
  "presence.online": "Online",
  "sharing.new_group": "Grup baru",
  "sharing.new_thread": "Obrolan baru",
  "thread_settings.thread": "Obrolan",
};
