/*
 * Supplies the general Bokmål chat text: drafts, mute and pin notices, participant counts and when
 * someone was last seen. Counted texts are objects with zero, one and other forms, and the rest
 * are plain strings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * The zero forms of last_seen avoid "0 dager siden": zero days reads "Sist sett i dag", zero hours
 * "den siste timen", and zero minutes repeats the just_now text. With 3 hours the result is "Sist
 * sett for 3 timer siden". In the unread summary the adjective changes with the noun, "ulest
 * melding" against "uleste meldinger". "Vedlegg" has one form for both numbers.
 */
export const chat: TranslationOf<typeof english, "nb"> = {
  "chat.action.mute": "Slå av varsler",
  "chat.action.unmute": "Slå på varsler",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "I går",
  "chat.deleted": "Chatten er slettet",
  "chat.draft.attachments": { zero: "Ingen vedlegg", one: "{count} vedlegg", other: "{count} vedlegg" },
  "chat.draft.label": "Utkast:",
  "chat.draft.pasted_text": "Innlimt tekst",
  "chat.draft.reply": "Svar",
  "chat.marked_unread": "Markert som ulest",
  "chat.muted": "Varsler er slått av",
  "chat.participant_count": {
    zero: "{count} deltakere",
    one: "{count} deltaker",
    other: "{count} deltakere",
  },
  "chat.pinned": "Chatten er festet",
  "chat.restored": "Chatten er gjenopprettet",
  "chat.summary.unread": {
    zero: "Oppsummer uleste meldinger",
    one: "Oppsummer {count} ulest melding",
    other: "Oppsummer {count} uleste meldinger",
  },
  "chat.thread_id_copied": "Chat-ID-en er kopiert",
  "chat.thread_id_copy_failed": "Kunne ikke kopiere chat-ID-en.",
  "chat.typing.someone": "Noen",
  "chat.unmuted": "Varsler er slått på",
  "chat.unpinned": "Chatten er løsnet",
  "presence.last_seen.days": {
    zero: "Sist sett i dag",
    one: "Sist sett for {count} dag siden",
    other: "Sist sett for {count} dager siden",
  },
  "presence.last_seen.hours": {
    zero: "Sist sett den siste timen",
    one: "Sist sett for {count} time siden",
    other: "Sist sett for {count} timer siden",
  },
  "presence.last_seen.just_now": "Sist sett nå nettopp",
  "presence.last_seen.minutes": {
    zero: "Sist sett nå nettopp",
    one: "Sist sett for {count} minutt siden",
    other: "Sist sett for {count} minutter siden",
  },
  "presence.last_seen.over_a_week": "Sist sett for over en uke siden",
  "presence.online": "På nett",
  "sharing.new_group": "Ny gruppe",
  "sharing.new_thread": "Ny chat",
  "thread_settings.thread": "Chat",
};
