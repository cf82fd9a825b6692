/*
 * Provides the Spanish text for pages reached through a link: chat invitations, public profiles,
 * and joining a workspace with its email and code steps. Most entries are plain strings, while the
 * two that depend on a number are objects with one text per plural form. Tokens in braces, such as
 * {names} or {email}, mark where a value goes, so their spelling must survive any rewording.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * The names one, many and other are plural categories of Spanish: 1 is one, 3 is other, and
 * 1000000 is many. Zero is not a category of the language, where 0 counts as other, so that form
 * depends on a lookup that treats 0 specially. In with_names_more it drops the number: names "Ana"
 * with count 0 gives "Con Ana", while count 2 gives "Con Ana y 2 más". Both many and other are
 * written out although their wording is equal.
 */
export const links: TranslationOf<typeof english, "es"> = {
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
  "public_profile.unavailable_message": "Comprueba el enlace y tu conexión, e inténtalo de nuevo.",
  "public_profile.unavailable_title": "No se ha podido abrir este perfil",
  "workspace.invitation.accept": "Unirse al espacio de trabajo",
  "workspace.invitation.ask_admin":
    "Puede que haya caducado. Inténtalo de nuevo o pide una nueva a un admin del espacio de trabajo.",
  "workspace.invitation.code": "Código",
  "workspace.invitation.failed": "No se ha podido enviar el código. Inténtalo de nuevo.",
  "workspace.invitation.join_channels": "Unirse a los chats",
  "workspace.invitation.unavailable": "No se ha podido abrir esta invitación",
  "workspace.join.close_failed": "No se ha podido cerrar esta página. Inténtalo de nuevo.",
  "workspace.join.failed": "Eso no ha funcionado. Inténtalo de nuevo.",
  "workspace.join.request_sent": "Solicitud enviada",
  "workspace.join.title": "Unirse a {name}",
  "workspace.link.ask_to_join": "Pedir unirse",
  "workspace.link.open_failed": "No se ha podido abrir este espacio de trabajo",
  "workspace.link.request_detail": "Entrarás en cuanto un admin del espacio de trabajo diga que sí.",
  "workspace.onboarding.code.failed": "Ese código no ha funcionado. Revísalo e inténtalo de nuevo.",
  "workspace.onboarding.code.hint": "Enviaremos un código a {email}.",
  "workspace.onboarding.code.send_failed": "No se ha podido enviar el código. Inténtalo de nuevo.",
  "workspace.onboarding.email.label": "Correo del trabajo",
  "workspace.onboarding.email.other": "Otro correo",
  "workspace.onboarding.email.title": "Tu correo para {name}",
  "workspace.onboarding.email.verify_failed": "No se ha podido confirmar tu correo. Inténtalo de nuevo.",
};
