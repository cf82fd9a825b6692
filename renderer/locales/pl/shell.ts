/*
 * Holds the Polish wording for the frame around the chats: banners, system notifications, the
 * sidebar and the workspace switcher. The notification banners cover a sequence of states, from
 * the offer to turn them on, through waiting for the computer's answer, to refusal or a failed
 * check.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * A reply sent from a notification has two failure texts: reply_failed says it was not sent,
 * may_not_be_sent that the outcome is uncertain. The invitation's notification title names no
 * workspace, while workspace.invitation.title needs {name}. With title "Ola" and message "Hej",
 * the summary line becomes "Ola: Hej".
 */
export const shell: TranslationOf<typeof english, "pl"> = {
  "app.banner.lost_work":
    "Vesk zamknął się, zanim wszystko zostało zapisane. Sprawdź, co było robione na końcu.",
  "app.banner.notifications": "Włącz powiadomienia, żeby wiedzieć o nowych wiadomościach.",
  "app.banner.notifications_denied": "Powiadomienia Vesk są wyłączone w ustawieniach komputera.",
  "app.banner.notifications_enable": "Włącz",
  "app.banner.notifications_error": "Nie udało się sprawdzić, czy Vesk może wysyłać Ci powiadomienia.",
  "app.banner.notifications_missed": "Umknęła Ci wiadomość, bo powiadomienia są wyłączone.",
  "app.banner.notifications_pending": "Czekamy na odpowiedź komputera…",
  "app.banner.outdated": "Z danych na tym urządzeniu korzysta nowsza wersja Vesk.",
  "notifications.reply_failed": "Odpowiedź nie została wysłana",
  "public_profile.more": "Więcej",
  "push.reply.action": "Odpowiedz",
  "push.reply.may_not_be_sent": "Ta odpowiedź mogła nie zostać wysłana",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Zwiń pasek boczny",
  "sidebar.action.expand": "Rozwiń pasek boczny",
  "workspace.invitation.notification": "Odpowiedz na zaproszenie w Vesk.",
  "workspace.invitation.notification_body": "Otwórz Vesk, żeby zobaczyć, kto Cię zaprasza.",
  "workspace.invitation.notification_title": "Masz zaproszenie do przestrzeni roboczej",
  "workspace.invitation.title": "Masz zaproszenie do przestrzeni {name}",
  "workspace.personal": "Osobista",
  "workspace.switcher.current": "Przestrzenie robocze: {name}",
  "workspace.switcher.title": "Przestrzenie robocze",
  "workspace.switcher.waiting": "Nieprzeczytane nowości w przestrzeniach roboczych",
};
