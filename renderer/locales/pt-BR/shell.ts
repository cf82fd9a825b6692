/*
 * Provides the Portuguese text for the frame around the app: banners, notifications, the sidebar
 * and the workspace switcher. The notification banners cover separate situations, such as not yet
 * enabled, denied in the computer's settings, waiting for an answer or impossible to check.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * "reply_failed" says a reply wasn't sent, while "may_not_be_sent" leaves the result open;
 * swapping them would mislead someone deciding whether to write again. "push.summary.line" has no
 * words to translate, just two slots and a colon: title "Ana" and message "Oi" give "Ana: Oi".
 */
export const shell: TranslationOf<typeof english, "pt-BR"> = {
  "app.banner.lost_work": "O Vesk foi fechado antes de salvar tudo. Confira o que você fez por último.",
  "app.banner.notifications": "Ative as notificações para saber de novas mensagens.",
  "app.banner.notifications_denied": "As notificações do Vesk estão desativadas nos ajustes do computador.",
  "app.banner.notifications_enable": "Ativar",
  "app.banner.notifications_error": "O Vesk não conseguiu verificar se pode enviar notificações.",
  "app.banner.notifications_missed": "Você perdeu uma mensagem porque as notificações estão desativadas.",
  "app.banner.notifications_pending": "Aguardando a resposta do computador…",
  "app.banner.outdated": "Uma versão mais nova do Vesk está usando os dados deste dispositivo.",
  "notifications.reply_failed": "Sua resposta não foi enviada",
  "public_profile.more": "Mais",
  "push.reply.action": "Responder",
  "push.reply.may_not_be_sent": "Esta resposta talvez não tenha sido enviada",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Recolher barra lateral",
  "sidebar.action.expand": "Expandir barra lateral",
  "workspace.invitation.notification": "Responda ao convite no Vesk.",
  "workspace.invitation.notification_body": "Abra o Vesk para ver quem convidou você.",
  "workspace.invitation.notification_title": "Você recebeu um convite para um espaço de trabalho",
  "workspace.invitation.title": "Você recebeu um convite para {name}",
  "workspace.personal": "Pessoal",
  "workspace.switcher.current": "Espaços de trabalho: {name}",
  "workspace.switcher.title": "Espaços de trabalho",
  "workspace.switcher.waiting": "Novidades não lidas nos espaços de trabalho",
};
