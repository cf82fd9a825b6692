/*
 * European Portuguese text for pages opened from links: conversation invitations, public profiles
 * and joining a workspace. Joining a workspace can go through an e-mail address and a code sent to
 * it, or through a request that an admin has to accept. Messages for these steps are kept separate
 * so the user knows which one to repeat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * code.failed means a typed code was not accepted, code.send_failed that none could be sent, and
 * email.verify_failed that the address could not be confirmed. with_names_more counts the people
 * beyond those in {names}, not the total: 3 gives "e mais 3 pessoas", 1 gives "e mais 1 pessoa",
 * and zero drops the tail so it never says "mais 0". member_count instead states the whole number.
 */
export const links: TranslationOf<typeof english, "pt-PT"> = {
  "invitation.action.close": "Fechar",
  "invitation.member_count": {
    zero: "Com {count} membros",
    one: "Com {count} membro",
    many: "Com {count} membros",
    other: "Com {count} membros",
  },
  "invitation.title": "Entrar em {title}",
  "invitation.with_names": "Com {names}",
  "invitation.with_names_more": {
    zero: "Com {names}",
    one: "Com {names} e mais {count} pessoa",
    many: "Com {names} e mais {count} pessoas",
    other: "Com {names} e mais {count} pessoas",
  },
  "links.app_unavailable": "Esta aplicação não está em nenhuma das tuas conversas",
  "public_profile.unavailable_message": "Verifica o link e a tua ligação à Internet e tenta novamente.",
  "public_profile.unavailable_title": "Não foi possível abrir este perfil",
  "workspace.invitation.accept": "Entrar no espaço de trabalho",
  "workspace.invitation.ask_admin":
    "O convite pode ter terminado. Tenta novamente ou pede um novo a um admin do espaço de trabalho.",
  "workspace.invitation.code": "Código",
  "workspace.invitation.failed": "Não foi possível enviar o código. Tenta novamente.",
  "workspace.invitation.join_channels": "Entrar nas conversas",
  "workspace.invitation.unavailable": "Não foi possível abrir este convite",
  "workspace.join.close_failed": "Não foi possível fechar esta página. Tenta novamente.",
  "workspace.join.failed": "Isso não funcionou. Tenta novamente.",
  "workspace.join.request_sent": "Pedido enviado",
  "workspace.join.title": "Entrar em {name}",
  "workspace.link.ask_to_join": "Pedir para entrar",
  "workspace.link.open_failed": "Não foi possível abrir este espaço de trabalho",
  "workspace.link.request_detail": "Entras assim que um admin do espaço de trabalho disser que sim.",
  "workspace.onboarding.code.failed": "Esse código não funcionou. Verifica-o e tenta novamente.",
  "workspace.onboarding.code.hint": "Enviamos um código para {email}.",
  "workspace.onboarding.code.send_failed": "Não foi possível enviar o código. Tenta novamente.",
  "workspace.onboarding.email.label": "E-mail de trabalho",
  "workspace.onboarding.email.other": "Outro e-mail",
  "workspace.onboarding.email.title": "O teu e-mail para {name}",
  "workspace.onboarding.email.verify_failed": "Não foi possível confirmar o teu e-mail. Tenta novamente.",
};
