/*
 * Collects the Hungarian texts for the chat list and chat header: mute, pin and restore notices,
 * drafts, participant counts, unread summaries and presence. Notices such as "chat.muted" report a
 * finished change, while "chat.action.mute" and its counterpart name the action itself.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * Several zero forms are real wordings and carry no number: 0 attachments gives "Nincs melléklet",
 * and 0 unread gives a summary label without a count. For last seen, 0 minutes reads exactly like
 * the "just_now" text, 0 hours becomes "within the last hour" and 0 days becomes "today", whereas
 * 3 days gives "3 napja járt itt". Change the "just_now" and zero-minute texts together, or the
 * same moment will be worded in two ways.
 */
export const chat: TranslationOf<typeof english, "hu"> = {
  "chat.action.mute": "Némítás",
  "chat.action.unmute": "Némítás feloldása",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Tegnap",
  "chat.deleted": "Csevegés törölve",
  "chat.draft.attachments": { zero: "Nincs melléklet", one: "{count} melléklet", other: "{count} melléklet" },
  "chat.draft.label": "Piszkozat:",
  "chat.draft.pasted_text": "Beillesztett szöveg",
  "chat.draft.reply": "Válasz",
  "chat.marked_unread": "Megjelölve olvasatlanként",
  "chat.muted": "Csevegés némítva",
  "chat.participant_count": {
    zero: "{count} résztvevő",
    one: "{count} résztvevő",
    other: "{count} résztvevő",
  },
  "chat.pinned": "Csevegés kitűzve",
  "chat.restored": "Csevegés visszaállítva",
  "chat.summary.unread": {
    zero: "Olvasatlan üzenetek összefoglalása",
    one: "{count} olvasatlan üzenet összefoglalása",
    other: "{count} olvasatlan üzenet összefoglalása",
  },
  "chat.thread_id_copied": "Csevegésazonosító másolva",
  "chat.thread_id_copy_failed": "Nem sikerült másolni a csevegésazonosítót.",
  "chat.typing.someone": "Valaki",
  "chat.unmuted": "Csevegés némítása feloldva",
  "chat.unpinned": "Csevegés kitűzése megszüntetve",
  "presence.last_seen.days": {
    zero: "Ma járt itt",
    one: "{count} napja járt itt",
    other: "{count} napja járt itt",
  },
  "presence.last_seen.hours": {
    zero: "Az elmúlt órában járt itt",
    one: "{count} órája járt itt",
    other: "{count} órája járt itt",
  },
  "presence.last_seen.just_now": "Az imént járt itt",
  "presence.last_seen.minutes": {
    zero: "Az imént járt itt",
    one: "{count} perce járt itt",
    other: "{count} perce járt itt",
  },
  "presence.last_seen.over_a_week": "Több mint egy hete járt itt",
  "presence.online": "Online",
  "sharing.new_group": "Új csoport",
  "sharing.new_thread": "Új csevegés",
  "thread_settings.thread": "Csevegés",
};
