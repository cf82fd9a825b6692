/*
 * Supplies the Latin American Spanish texts for blocking and reporting people, groups, messages,
 * images and videos. Blocking and reporting have separate confirmations and results, and further
 * texts suggest the related step, such as leaving a group or also reporting the person.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Several texts say "esa persona" or "Persona desbloqueada", which keeps the grammar right
 * whatever the gender of the person concerned. The "a" before {name} is required by Spanish for
 * people, as in "¿Bloquear a Ana?", so it must stay outside the placeholder. The quotation marks
 * around {reason} belong to the translation, which means the reason itself should arrive without
 * them.
 */
export const moderation: TranslationOf<typeof english, "es-419"> = {
  "moderation.action.report": "Enviar reporte",
  "moderation.block.confirmation": "¿Bloquear a {name}?",
  "moderation.block.failure": "No se pudo bloquear a esa persona. Vuelve a intentarlo.",
  "moderation.block.message":
    "{name} y tú no podrán escribirse. Puedes desbloquear a esta persona cuando quieras.",
  "moderation.composer.blocked": "Bloqueaste a {name}.",
  "moderation.composer.unavailable": "No puedes escribir en este chat.",
  "moderation.details.title": "¿Qué pasó?",
  "moderation.leave_suggestion.message": "Ya no verás sus mensajes.",
  "moderation.leave_suggestion.title": "¿Salir también de este grupo?",
  "moderation.report.confirmation": "Elegiste “{reason}”.",
  "moderation.report.group_unavailable": "Ese grupo ya no está ahí.",
  "moderation.report.loading": "Cargando los motivos",
  "moderation.report.message_note": "Quien lo revise verá este mensaje.",
  "moderation.report.subject.group_chat": "Reportar este grupo",
  "moderation.report.subject.image": "Reportar esta imagen",
  "moderation.report.subject.message": "Reportar este mensaje",
  "moderation.report.subject.user": "Reportar a esta persona",
  "moderation.report.subject.video": "Reportar este video",
  "moderation.report.submit": "¿Enviar este reporte?",
  "moderation.report_suggestion.message": "Si {name} hizo algo que no está bien, cuéntanos.",
  "moderation.report_suggestion.title": "¿Reportar también a {name}?",
  "moderation.success.desc": "Gracias. Vamos a revisarlo.",
  "moderation.success.title": "Reporte enviado",
  "moderation.unblock.failure": "No se pudo desbloquear a esa persona. Vuelve a intentarlo.",
  "moderation.unblock.success": "Persona desbloqueada",
  "public_profile.block": "Bloquear",
  "public_profile.report": "Reportar",
  "public_profile.unblock": "Desbloquear",
};
