/*
 * Contains the Spanish text for blocking and reporting, from the first menu action through
 * confirmation to the success or failure message. Reports have a separate title for a group, an
 * image, a message, a person and a video. Two suggestion prompts link the flows: one offers to
 * leave the group too, the other to report {name} as well.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Spanish puts "a" before a person who is the object of a verb, so {name} in "¿Bloquear a {name}?"
 * has to be a person, and "Denunciar a esta persona" differs from "Denunciar este grupo". The
 * chosen reason is quoted in «», so a value such as "Spam" reads "Has elegido «Spam»." and needs
 * no grammatical agreement with the sentence around it.
 */
export const moderation: TranslationOf<typeof english, "es"> = {
  "moderation.action.report": "Enviar denuncia",
  "moderation.block.confirmation": "¿Bloquear a {name}?",
  "moderation.block.failure": "No se ha podido bloquear a esa persona. Inténtalo de nuevo.",
  "moderation.block.message":
    "Ya no podrás escribirte con {name}. Puedes levantar el bloqueo cuando quieras.",
  "moderation.composer.blocked": "Has bloqueado a {name}.",
  "moderation.composer.unavailable": "No puedes escribir en este chat.",
  "moderation.details.title": "¿Qué ha pasado?",
  "moderation.leave_suggestion.message": "Ya no verás sus mensajes.",
  "moderation.leave_suggestion.title": "¿Salir también de este grupo?",
  "moderation.report.confirmation": "Has elegido «{reason}».",
  "moderation.report.group_unavailable": "Ese grupo ya no existe.",
  "moderation.report.loading": "Cargando motivos",
  "moderation.report.message_note": "Quien lo revise verá este mensaje.",
  "moderation.report.subject.group_chat": "Denunciar este grupo",
  "moderation.report.subject.image": "Denunciar esta imagen",
  "moderation.report.subject.message": "Denunciar este mensaje",
  "moderation.report.subject.user": "Denunciar a esta persona",
  "moderation.report.subject.video": "Denunciar este vídeo",
  "moderation.report.submit": "¿Enviar esta denuncia?",
  "moderation.report_suggestion.message": "Si {name} ha hecho algo que no está bien, cuéntanoslo.",
  "moderation.report_suggestion.title": "¿Denunciar también a {name}?",
  "moderation.success.desc": "Gracias. Lo revisaremos.",
  "moderation.success.title": "Denuncia enviada",
  "moderation.unblock.failure": "No se ha podido desbloquear a esa persona. Inténtalo de nuevo.",
  "moderation.unblock.success": "Persona desbloqueada",
  "public_profile.block": "Bloquear",
  "public_profile.report": "Denunciar",
  "public_profile.unblock": "Desbloquear",
};
