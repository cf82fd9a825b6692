/*
 * Provides the Italian text that surrounds the chats: app banners, push notifications, the
 * sidebar, workspace invitations and the workspace switcher. The notification banners form a small
 * set of states, from the offer to enable them, through waiting for the computer's answer, to
 * denied, missed or impossible to check.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * `app.banner.notifications_denied` reports a setting that is off, whereas
 * `app.banner.notifications_error` reports that the check itself failed, so they are not
 * interchangeable. `push.reply.may_not_be_sent` leaves the outcome open, while
 * `notifications.reply_failed` states a definite failure. In `push.summary.line`, title "Team" and
 * message "Ciao" give "Team: Ciao".
 */
export const shell: TranslationOf<typeof english, "it"> = {
  "app.banner.lost_work":
    "Vesk si è chiuso prima che tutto fosse salvato. Controlla l’ultima cosa che hai fatto.",
  "app.banner.notifications": "Attiva le notifiche per sapere quando arrivano nuovi messaggi.",
  "app.banner.notifications_denied": "Le notifiche di Vesk sono disattivate nelle impostazioni del computer.",
  "app.banner.notifications_enable": "Attiva",
  "app.banner.notifications_error": "Vesk non è riuscito a verificare se può inviarti notifiche.",
  "app.banner.notifications_missed": "Hai perso un messaggio perché le notifiche sono disattivate.",
  "app.banner.notifications_pending": "In attesa della risposta del computer…",
  "app.banner.outdated": "Una versione più recente di Vesk sta usando i dati su questo dispositivo.",
  "notifications.reply_failed": "La tua risposta non è stata inviata",
  "public_profile.more": "Altro",
  "push.reply.action": "Rispondi",
  "push.reply.may_not_be_sent": "Questa risposta potrebbe non essere stata inviata",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Comprimi barra laterale",
  "sidebar.action.expand": "Espandi barra laterale",
  "workspace.invitation.notification": "Rispondi all’invito in Vesk.",
  "workspace.invitation.notification_body": "Apri Vesk per vedere chi ti invita.",
  "workspace.invitation.notification_title": "Hai ricevuto un invito a uno spazio di lavoro",
  "workspace.invitation.title": "Hai un invito per {name}",
  "workspace.personal": "Personale",
  "workspace.switcher.current": "Spazi di lavoro: {name}",
  "workspace.switcher.title": "Spazi di lavoro",
  "workspace.switcher.waiting": "Novità da leggere negli spazi di lavoro",
};
