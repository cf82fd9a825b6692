/*
 * Contains the German wording for chats as a whole: muting, pinning, deleting and restoring them,
 * their drafts and unread summaries, and when a person was last online. Last-seen texts run from
 * "just now" through minutes, hours and days to a fixed text for more than a week, which carries
 * no number.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * Zero forms here often replace the number with words. Zero minutes reads the same as the just-now
 * text, zero hours becomes "in der letzten Stunde" and zero days becomes "heute". Otherwise "vor"
 * takes the dative, so 1 day gives "vor 1 Tag" and 3 days give "vor 3 Tagen". The unread summary
 * likewise drops the number at zero and speaks of unread messages in general.
 */
export const chat: TranslationOf<typeof english, "de"> = {
  "chat.action.mute": "Stummschalten",
  "chat.action.unmute": "Stummschaltung aufheben",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Gestern",
  "chat.deleted": "Chat gelöscht",
  "chat.draft.attachments": { zero: "Keine Anhänge", one: "{count} Anhang", other: "{count} Anhänge" },
  "chat.draft.label": "Entwurf:",
  "chat.draft.pasted_text": "Eingefügter Text",
  "chat.draft.reply": "Antwort",
  "chat.marked_unread": "Als ungelesen markiert",
  "chat.muted": "Chat stummgeschaltet",
  "chat.participant_count": {
    zero: "{count} Teilnehmende",
    one: "{count} Teilnehmer",
    other: "{count} Teilnehmer",
  },
  "chat.pinned": "Chat angeheftet",
  "chat.restored": "Chat wiederhergestellt",
  "chat.summary.unread": {
    zero: "Ungelesene Nachrichten zusammenfassen",
    one: "{count} ungelesene Nachricht zusammenfassen",
    other: "{count} ungelesene Nachrichten zusammenfassen",
  },
  "chat.thread_id_copied": "Chat-ID kopiert",
  "chat.thread_id_copy_failed": "Die Chat-ID konnte nicht kopiert werden.",
  "chat.typing.someone": "Jemand",
  "chat.unmuted": "Stummschaltung des Chats aufgehoben",
  "chat.unpinned": "Chat nicht mehr angeheftet",
  "presence.last_seen.days": {
    zero: "Zuletzt heute online",
    one: "Zuletzt vor {count} Tag online",
    other: "Zuletzt vor {count} Tagen online",
  },
  "presence.last_seen.hours": {
    zero: "Zuletzt in der letzten Stunde online",
    one: "Zuletzt vor {count} Stunde online",
    other: "Zuletzt vor {count} Stunden online",
  },
  "presence.last_seen.just_now": "Gerade noch online",
  "presence.last_seen.minutes": {
    zero: "Gerade noch online",
    one: "Zuletzt vor {count} Minute online",
    other: "Zuletzt vor {count} Minuten online",
  },
  "presence.last_seen.over_a_week": "Zuletzt vor über einer Woche online",
  "presence.online": "Online",
  "sharing.new_group": "Neue Gruppe",
  "sharing.new_thread": "Neuer Chat",
  "thread_settings.thread": "Chat",
};
