/*
 * Provides the Spanish text for the frame around the chats: banners, system notifications, the
 * sidebar and the workspace switcher. The notification banners follow the state of the permission:
 * an offer to enable, waiting for an answer, denied, or impossible to check. The denied text
 * points to the computer's settings.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * A reply can end in two ways that need different wording: reply_failed states that it was not
 * sent, while may_not_be_sent leaves the outcome open. The summary line is almost all
 * placeholders, so title "Ana" and message "Hola" give "Ana: Hola"; the order and the colon are
 * what a translation controls.
 */
export const shell: TranslationOf<typeof english, "es"> = {
  "app.banner.lost_work":
    "Vesk se ha cerrado antes de que se guardara todo. Comprueba lo último que has hecho.",
  "app.banner.notifications": "Activa las notificaciones para enterarte de los mensajes nuevos.",
  "app.banner.notifications_denied":
    "Las notificaciones de Vesk están desactivadas en los ajustes de tu ordenador.",
  "app.banner.notifications_enable": "Activar",
  "app.banner.notifications_error":
    "Vesk no ha podido comprobar si tiene permiso para enviarte notificaciones.",
  "app.banner.notifications_missed":
    "Te has perdido un mensaje porque las notificaciones están desactivadas.",
  "app.banner.notifications_pending": "Esperando la respuesta de tu ordenador…",
  "app.banner.outdated": "Una versión más reciente de Vesk está usando los datos de este dispositivo.",
  "notifications.reply_failed": "Tu respuesta no se ha enviado",
  "public_profile.more": "Más",
  "push.reply.action": "Responder",
  "push.reply.may_not_be_sent": "Puede que esta respuesta no se haya enviado",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Contraer barra lateral",
  "sidebar.action.expand": "Expandir barra lateral",
  "workspace.invitation.notification": "Responde a la invitación en Vesk.",
  "workspace.invitation.notification_body": "Abre Vesk para ver quién te invita.",
  "workspace.invitation.notification_title": "Tienes una invitación a un espacio de trabajo",
  "workspace.invitation.title": "Tienes una invitación a {name}",
  "workspace.personal": "Personal",
  "workspace.switcher.current": "Espacios de trabajo: {name}",
  "workspace.switcher.title": "Espacios de trabajo",
  "workspace.switcher.waiting": "Novedades sin leer en espacios de trabajo",
};
