/*
 * Supplies the European Portuguese text for the app's frame: banners, the sidebar, the workspace
 * switcher, and notifications with their replies and invitations. Further workspace.invitation
 * messages are kept in the workspace setup catalogue, and the other public_profile messages in the
 * people catalogue.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * The two reply failures differ in certainty: one states that the reply was not sent, the other
 * that it may not have been, so they cannot share a wording. The summary line is pure layout: a
 * title "Equipa" and a message "Olá" give "Equipa: Olá". Invitations use "Tens um convite", which
 * avoids a participle that would have to match the reader's gender.
 */
export const shell: TranslationOf<typeof english, "pt-PT"> = {
  "app.banner.lost_work": "O Vesk fechou antes de tudo estar guardado. Verifica o que fizeste por último.",
  "app.banner.notifications": "Ativa as notificações para saberes das novas mensagens.",
  "app.banner.notifications_denied":
    "As notificações do Vesk estão desativadas nas definições do teu computador.",
  "app.banner.notifications_enable": "Ativar",
  "app.banner.notifications_error":
    "O Vesk não conseguiu verificar se tem autorização para te enviar notificações.",
  "app.banner.notifications_missed": "Perdeste uma mensagem porque as notificações estão desativadas.",
  "app.banner.notifications_pending": "À espera da resposta do teu computador…",
  "app.banner.outdated": "Uma versão mais recente do Vesk está a usar os dados deste dispositivo.",
  "notifications.reply_failed": "A tua resposta não foi enviada",
  "public_profile.more": "Mais",
  "push.reply.action": "Responder",
  "push.reply.may_not_be_sent": "Esta resposta pode não ter sido enviada",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Recolher barra lateral",
  "sidebar.action.expand": "Expandir barra lateral",
  "workspace.invitation.notification": "Responde ao convite no Vesk.",
  "workspace.invitation.notification_body": "Abre o Vesk para veres quem te convida.",
  "workspace.invitation.notification_title": "Tens um convite para um espaço de trabalho",
  "workspace.invitation.title": "Tens um convite para {name}",
  "workspace.personal": "Pessoal",
  "workspace.switcher.current": "Espaços de trabalho: {name}",
  "workspace.switcher.title": "Espaços de trabalho",
  "workspace.switcher.waiting": "Novidades por ler em espaços de trabalho",
};
