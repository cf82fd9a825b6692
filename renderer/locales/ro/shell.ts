/*
 * Holds the Romanian text for the parts surrounding a conversation: banners, notifications, the
 * sidebar and the workspace switcher. The notification banners follow the permission from an offer
 * to turn it on, through waiting for the computer's answer, to a refusal or a failed check.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * A reply from a notification has two different bad outcomes: one text says it was not sent, the
 * other that it may not have been. Using the first for both would invite duplicates. The
 * invitation notification leaves out the workspace name, while the invitation title takes it
 * through {name}.
 */
export const shell: TranslationOf<typeof english, "ro"> = {
  "app.banner.lost_work": "Vesk s-a închis înainte să se salveze totul. Verifică ce ai făcut ultima dată.",
  "app.banner.notifications": "Activează notificările ca să afli de mesajele noi.",
  "app.banner.notifications_denied": "Notificările pentru Vesk sunt dezactivate în setările computerului.",
  "app.banner.notifications_enable": "Activează",
  "app.banner.notifications_error": "Vesk nu a putut verifica dacă are voie să-ți trimită notificări.",
  "app.banner.notifications_missed": "Ai ratat un mesaj, pentru că notificările sunt dezactivate.",
  "app.banner.notifications_pending": "Se așteaptă răspunsul computerului…",
  "app.banner.outdated": "O versiune mai nouă de Vesk folosește datele de pe acest dispozitiv.",
  "notifications.reply_failed": "Răspunsul tău nu a fost trimis",
  "public_profile.more": "Mai multe",
  "push.reply.action": "Răspunde",
  "push.reply.may_not_be_sent": "Este posibil ca acest răspuns să nu fi fost trimis",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Restrânge bara laterală",
  "sidebar.action.expand": "Extinde bara laterală",
  "workspace.invitation.notification": "Răspunde la invitație în Vesk.",
  "workspace.invitation.notification_body": "Deschide Vesk ca să vezi cine te invită.",
  "workspace.invitation.notification_title": "Ai primit o invitație într-un spațiu de lucru",
  "workspace.invitation.title": "Ai primit o invitație în {name}",
  "workspace.personal": "Personal",
  "workspace.switcher.current": "Spații de lucru: {name}",
  "workspace.switcher.title": "Spații de lucru",
  "workspace.switcher.waiting": "Noutăți necitite în spațiile de lucru",
};
