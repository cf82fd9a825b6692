import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

export const shell: TranslationOf<typeof english, "fr"> = {
  "app.banner.lost_work":
    "Vesk s’est fermé avant que tout soit enregistré. Vérifie ce que tu as fait en dernier.",
  "app.banner.notifications": "Active les notifications pour savoir quand tu reçois un message.",
  "app.banner.notifications_denied":
    "Les notifications de Vesk sont désactivées dans les réglages de ton ordinateur.",
  "app.banner.notifications_enable": "Activer",
  "app.banner.notifications_error":
    "Vesk n’a pas pu vérifier s’il a le droit de t’envoyer des notifications.",
  "app.banner.notifications_missed": "Tu as manqué un message, car les notifications sont désactivées.",
  "app.banner.notifications_pending": "En attente de la réponse de ton ordinateur…",
  "app.banner.outdated": "Une version plus récente de Vesk utilise les données de cet appareil.",
  "notifications.reply_failed": "Ta réponse n’a pas été envoyée",
  "public_profile.more": "Plus",
  "push.reply.action": "Répondre",
  "push.reply.may_not_be_sent": "Cette réponse n’a peut-être pas été envoyée",
  "push.summary.line": "{title} : {message}",
  "sidebar.action.collapse": "Réduire la barre latérale",
  "sidebar.action.expand": "Développer la barre latérale",
  "workspace.invitation.notification": "Réponds à l’invitation dans Vesk.",
  "workspace.invitation.notification_body": "Ouvre Vesk pour voir qui t’invite.",
  "workspace.invitation.notification_title": "On t’invite dans un espace de travail",
  "workspace.invitation.title": "On t’invite dans {name}",
  "workspace.personal": "Personnel",
  "workspace.switcher.current": "Espaces de travail : {name}",
  "workspace.switcher.title": "Espaces de travail",
  "workspace.switcher.waiting": "Nouveautés non lues dans les espaces de travail",
};
