/*
 * Supplies the Latin American Spanish texts for pages reached through a link: chat invitations,
 * public profiles and workspace joining. The workspace texts cover two ways in, asking an admin
 * for approval or confirming a work email with a code. Each has its own failure text, so the user
 * knows which step to repeat.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * "Con {names} y {count} más" has the same wording for 1 and for larger counts because "más" does
 * not inflect; names "Ana, Luis" with 3 give "Con Ana, Luis y 3 más". Its zero form drops the
 * count to avoid saying "y 0 más". "válida" and "una nueva" refer to "la invitación", so the
 * feminine endings must stay even though that noun is not in the sentence.
 */
export const links: TranslationOf<typeof english, "es-419"> = {
  "invitation.action.close": "Cerrar",
  "invitation.member_count": {
    zero: "Con {count} miembros",
    one: "Con {count} miembro",
    many: "Con {count} miembros",
    other: "Con {count} miembros",
  },
  "invitation.title": "Unirse a {title}",
  "invitation.with_names": "Con {names}",
  "invitation.with_names_more": {
    zero: "Con {names}",
    one: "Con {names} y {count} más",
    many: "Con {names} y {count} más",
    other: "Con {names} y {count} más",
  },
  "links.app_unavailable": "Esta app no está en ninguno de tus chats",
  "public_profile.unavailable_message": "Revisa el enlace y tu conexión, y vuelve a intentarlo.",
  "public_profile.unavailable_title": "No se pudo abrir este perfil",
  "workspace.invitation.accept": "Unirse al espacio de trabajo",
  "workspace.invitation.ask_admin":
    "Es posible que ya no sea válida. Vuelve a intentarlo o pídele una nueva a un admin del espacio de trabajo.",
  "workspace.invitation.code": "Código",
  "workspace.invitation.failed": "No se pudo enviar el código. Vuelve a intentarlo.",
  "workspace.invitation.join_channels": "Unirse a los chats",
  "workspace.invitation.unavailable": "No se pudo abrir esta invitación",
  "workspace.join.close_failed": "No se pudo cerrar esta página. Vuelve a intentarlo.",
  "workspace.join.failed": "Eso no funcionó. Vuelve a intentarlo.",
  "workspace.join.request_sent": "Solicitud enviada",
  "workspace.join.title": "Unirse a {name}",
  "workspace.link.ask_to_join": "Pedir unirse",
  "workspace.link.open_failed": "No se pudo abrir este espacio de trabajo",
  "workspace.link.request_detail": "Entrarás en cuanto un admin del espacio de trabajo diga que sí.",
  "workspace.onboarding.code.failed": "Ese código no funcionó. Revísalo y vuelve a intentarlo.",
  "workspace.onboarding.code.hint": "Enviaremos un código a {email}.",
  "workspace.onboarding.code.send_failed": "No se pudo enviar el código. Vuelve a intentarlo.",
  "workspace.onboarding.email.label": "Correo del trabajo",
  "workspace.onboarding.email.other": "Otro correo",
  "workspace.onboarding.email.title": "Tu correo para {name}",
  "workspace.onboarding.email.verify_failed": "No se pudo confirmar tu correo. Vuelve a intentarlo.",
};
