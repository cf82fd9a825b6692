import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

export const chat: TranslationOf<typeof english, "sv"> = {
  "chat.action.mute": "Stäng av notiser",
  "chat.action.unmute": "Slå på notiser",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "I går",
  "chat.deleted": "Chatten har raderats",
  "chat.draft.attachments": { zero: "Inga bilagor", one: "{count} bilaga", other: "{count} bilagor" },
  "chat.draft.label": "Utkast:",
  "chat.draft.pasted_text": "Inklistrad text",
  "chat.draft.reply": "Svar",
  "chat.marked_unread": "Markerad som oläst",
  "chat.muted": "Notiser avstängda för chatten",
  "chat.participant_count": {
    zero: "{count} deltagare",
    one: "{count} deltagare",
    other: "{count} deltagare",
  },
  "chat.pinned": "Chatten är fäst",
  "chat.restored": "Chatten är återställd",
  "chat.summary.unread": {
    zero: "Sammanfatta olästa meddelanden",
    one: "Sammanfatta {count} oläst meddelande",
    other: "Sammanfatta {count} olästa meddelanden",
  },
  "chat.thread_id_copied": "Chatt-ID:t har kopierats",
  "chat.thread_id_copy_failed": "Det gick inte att kopiera chatt-ID:t.",
  "chat.typing.someone": "Någon",
  "chat.unmuted": "Notiser påslagna för chatten",
  "chat.unpinned": "Chatten är inte längre fäst",
  "presence.last_seen.days": {
    zero: "Senast sedd i dag",
    one: "Senast sedd för {count} dag sedan",
    other: "Senast sedd för {count} dagar sedan",
  },
  "presence.last_seen.hours": {
    zero: "Senast sedd den senaste timmen",
    one: "Senast sedd för {count} timme sedan",
    other: "Senast sedd för {count} timmar sedan",
  },
  "presence.last_seen.just_now": "Senast sedd alldeles nyss",
  "presence.last_seen.minutes": {
    zero: "Senast sedd alldeles nyss",
    one: "Senast sedd för {count} minut sedan",
    other: "Senast sedd för {count} minuter sedan",
  },
  "presence.last_seen.over_a_week": "Senast sedd för över en vecka sedan",
  "presence.online": "Online",
  "sharing.new_group": "Ny grupp",
  "sharing.new_thread": "Ny chatt",
  "thread_settings.thread": "Chatt",
};
