/*
 * Holds the Danish wording for chats as a whole: notification, pin and delete notices, drafts,
 * participant and unread counts, and when someone was last seen. Plain entries are complete
 * strings, while entries that depend on a number carry zero, one and other forms. The English
 * import serves type checking only.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * The zero forms are often reworded instead of printing 0. In the last-seen group, 0 days reads
 * "Sidst set i dag", 0 hours reads as within the last hour, and 0 minutes repeats the just_now
 * text, so edit those two together. With 1 and 3 days the results are "for 1 dag siden" and "for 3
 * dage siden". The participant count differs: its zero form keeps the number, giving "0
 * deltagere".
 */
export const chat: TranslationOf<typeof english, "da"> = {
  "chat.action.mute": "Slå notifikationer fra",
  "chat.action.unmute": "Slå notifikationer til",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "I går",
  "chat.deleted": "Chatten er slettet",
  "chat.draft.attachments": {
    zero: "Ingen vedhæftninger",
    one: "{count} vedhæftning",
    other: "{count} vedhæftninger",
  },
  "chat.draft.label": "Kladde:",
  "chat.draft.pasted_text": "Indsat tekst",
  "chat.draft.reply": "Svar",
  "chat.marked_unread": "Markeret som ulæst",
  "chat.muted": "Chattens notifikationer er slået fra",
  "chat.participant_count": {
    zero: "{count} deltagere",
    one: "{count} deltager",
    other: "{count} deltagere",
  },
  "chat.pinned": "Chatten er fastgjort",
  "chat.restored": "Chatten er gendannet",
  "chat.summary.unread": {
    zero: "Opsummer ulæste beskeder",
    one: "Opsummer {count} ulæst besked",
    other: "Opsummer {count} ulæste beskeder",
  },
  "chat.thread_id_copied": "Chat-id er kopieret",
  "chat.thread_id_copy_failed": "Chat-id kunne ikke kopieres.",
  "chat.typing.someone": "Nogen",
  "chat.unmuted": "Chattens notifikationer er slået til",
  "chat.unpinned": "Chatten er ikke længere fastgjort",
  "presence.last_seen.days": {
    zero: "Sidst set i dag",
    one: "Sidst set for {count} dag siden",
    other: "Sidst set for {count} dage siden",
  },
  "presence.last_seen.hours": {
    zero: "Sidst set inden for den seneste time",
    one: "Sidst set for {count} time siden",
    other: "Sidst set for {count} timer siden",
  },
  "presence.last_seen.just_now": "Sidst set for et øjeblik siden",
  "presence.last_seen.minutes": {
    zero: "Sidst set for et øjeblik siden",
    one: "Sidst set for {count} minut siden",
    other: "Sidst set for {count} minutter siden",
  },
  "presence.last_seen.over_a_week": "Sidst set for over en uge siden",
  "presence.online": "Online",
  "sharing.new_group": "Ny gruppe",
  "sharing.new_thread": "Ny chat",
  "thread_settings.thread": "Chat",
};
