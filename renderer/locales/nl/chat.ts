/*
 * Supplies the Dutch text for chats as a whole: muting, pinning, deleting, drafts, participant
 * counts and when someone was last seen. The notices for an action and its reverse are separate
 * entries. Counted texts come in zero, one and other forms, and the zero form is sometimes a
 * different sentence rather than a 0.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * The last_seen zero forms keep a rounded-down time readable: 0 minutes gives the same text as
 * just_now, 0 hours says within the past hour, and 0 days says today. "uur" is unchanged after a
 * number, so one and other are equal for hours, unlike "dag" and "dagen". summary.unread drops the
 * number at zero, whereas participant_count prints it.
 */
export const chat: TranslationOf<typeof english, "nl"> = {
  "chat.action.mute": "Dempen",
  "chat.action.unmute": "Niet meer dempen",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Gisteren",
  "chat.deleted": "Chat verwijderd",
  "chat.draft.attachments": { zero: "Geen bijlagen", one: "{count} bijlage", other: "{count} bijlagen" },
  "chat.draft.label": "Concept:",
  "chat.draft.pasted_text": "Geplakte tekst",
  "chat.draft.reply": "Antwoord",
  "chat.marked_unread": "Gemarkeerd als ongelezen",
  "chat.muted": "Chat gedempt",
  "chat.participant_count": {
    zero: "{count} deelnemers",
    one: "{count} deelnemer",
    other: "{count} deelnemers",
  },
  "chat.pinned": "Chat vastgemaakt",
  "chat.restored": "Chat teruggezet",
  "chat.summary.unread": {
    zero: "Ongelezen berichten samenvatten",
    one: "{count} ongelezen bericht samenvatten",
    other: "{count} ongelezen berichten samenvatten",
  },
  "chat.thread_id_copied": "Chat-ID gekopieerd",
  "chat.thread_id_copy_failed": "De chat-ID kon niet worden gekopieerd.",
  "chat.typing.someone": "Iemand",
  "chat.unmuted": "Chat niet meer gedempt",
  "chat.unpinned": "Chat losgemaakt",
  "presence.last_seen.days": {
    zero: "Vandaag voor het laatst gezien",
    one: "{count} dag geleden voor het laatst gezien",
    other: "{count} dagen geleden voor het laatst gezien",
  },
  "presence.last_seen.hours": {
    zero: "Het afgelopen uur voor het laatst gezien",
    one: "{count} uur geleden voor het laatst gezien",
    other: "{count} uur geleden voor het laatst gezien",
  },
  "presence.last_seen.just_now": "Zojuist voor het laatst gezien",
  "presence.last_seen.minutes": {
    zero: "Zojuist voor het laatst gezien",
    one: "{count} minuut geleden voor het laatst gezien",
    other: "{count} minuten geleden voor het laatst gezien",
  },
  "presence.last_seen.over_a_week": "Meer dan een week geleden voor het laatst gezien",
  "presence.online": "Online",
  "sharing.new_group": "Nieuwe groep",
  "sharing.new_thread": "Nieuwe chat",
  "thread_settings.thread": "Chat",
};
