/*
 * Collects the German texts that frame the app as a whole: banners, notifications, the sidebar,
 * the workspace switcher and workspace invitations. Further workspace.invitation entries sit in
 * the workspace-setup catalogue, so a key's prefix alone does not tell which module holds it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The notification banners cover separate situations: not yet enabled, refused in the computer's
 * settings, waiting for an answer, a failed check and a message already missed. The two reply
 * texts differ in certainty: reply_failed states that the reply was not sent, while
 * may_not_be_sent keeps "vielleicht" because the outcome is unknown, and dropping that word would
 * claim too much. In push.summary.line just the colon and space are fixed text; a title "Team" and
 * message "Hallo" give "Team: Hallo".
 */
export const shell: TranslationOf<typeof english, "de"> = {
  "app.banner.lost_work":
    "Vesk wurde beendet, bevor alles gespeichert war. Sieh nach, was du zuletzt gemacht hast.",
  "app.banner.notifications": "Schalte Benachrichtigungen ein, um von neuen Nachrichten zu erfahren.",
  "app.banner.notifications_denied":
    "Benachrichtigungen für Vesk sind in den Einstellungen deines Computers ausgeschaltet.",
  "app.banner.notifications_enable": "Einschalten",
  "app.banner.notifications_error": "Vesk konnte nicht prüfen, ob es dich benachrichtigen darf.",
  "app.banner.notifications_missed":
    "Du hast eine Nachricht verpasst, weil Benachrichtigungen ausgeschaltet sind.",
  "app.banner.notifications_pending": "Warten auf die Antwort deines Computers …",
  "app.banner.outdated": "Eine neuere Version von Vesk verwendet die Daten auf diesem Gerät.",
  "notifications.reply_failed": "Deine Antwort wurde nicht gesendet",
  "public_profile.more": "Mehr",
  "push.reply.action": "Antworten",
  "push.reply.may_not_be_sent": "Diese Antwort wurde vielleicht nicht gesendet",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Seitenleiste einklappen",
  "sidebar.action.expand": "Seitenleiste ausklappen",
  "workspace.invitation.notification": "Beantworte die Einladung in Vesk.",
  "workspace.invitation.notification_body": "Öffne Vesk, um zu sehen, wer dich einlädt.",
  "workspace.invitation.notification_title": "Du bist in einen Arbeitsbereich eingeladen",
  "workspace.invitation.title": "Du bist zu {name} eingeladen",
  "workspace.personal": "Persönlich",
  "workspace.switcher.current": "Arbeitsbereiche: {name}",
  "workspace.switcher.title": "Arbeitsbereiche",
  "workspace.switcher.waiting": "Ungelesene Neuigkeiten aus Arbeitsbereichen",
};
