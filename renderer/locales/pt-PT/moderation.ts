/*
 * European Portuguese text for blocking and unblocking people and for reporting people, groups,
 * messages, images and videos. A report goes from choosing a reason and giving details to a
 * confirmation and a thank-you. Reporting and blocking can each lead to a further suggestion, such
 * as leaving the group or reporting the person too.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * "Já não está bloqueada" agrees with "pessoa", so it suits a person of any gender; the other
 * strings avoid adjectives next to {name} for the same effect. message_note tells the user that
 * whoever examines the report will see the message, so keep that disclosure if the text is
 * shortened. composer.blocked covers a block made by the reader, while composer.unavailable states
 * that writing is not possible without giving a reason.
 */
export const moderation: TranslationOf<typeof english, "pt-PT"> = {
  "moderation.action.report": "Enviar denúncia",
  "moderation.block.confirmation": "Bloquear {name}?",
  "moderation.block.failure": "Não foi possível bloquear essa pessoa. Tenta novamente.",
  "moderation.block.message":
    "Tu e {name} deixam de poder trocar mensagens. Podes desbloquear esta pessoa quando quiseres.",
  "moderation.composer.blocked": "Bloqueaste {name}.",
  "moderation.composer.unavailable": "Não podes escrever nesta conversa.",
  "moderation.details.title": "O que aconteceu?",
  "moderation.leave_suggestion.message": "Deixas de ver as mensagens do grupo.",
  "moderation.leave_suggestion.title": "Sair também deste grupo?",
  "moderation.report.confirmation": "Escolheste «{reason}».",
  "moderation.report.group_unavailable": "Esse grupo já não existe.",
  "moderation.report.loading": "A carregar motivos",
  "moderation.report.message_note": "Quem analisar a denúncia verá esta mensagem.",
  "moderation.report.subject.group_chat": "Denunciar este grupo",
  "moderation.report.subject.image": "Denunciar esta imagem",
  "moderation.report.subject.message": "Denunciar esta mensagem",
  "moderation.report.subject.user": "Denunciar esta pessoa",
  "moderation.report.subject.video": "Denunciar este vídeo",
  "moderation.report.submit": "Enviar esta denúncia?",
  "moderation.report_suggestion.message": "Se {name} fez algo que não está bem, diz-nos.",
  "moderation.report_suggestion.title": "Denunciar também {name}?",
  "moderation.success.desc": "Obrigado. Vamos analisar o que se passou.",
  "moderation.success.title": "Denúncia enviada",
  "moderation.unblock.failure": "Não foi possível desbloquear essa pessoa. Tenta novamente.",
  "moderation.unblock.success": "Já não está bloqueada",
  "public_profile.block": "Bloquear",
  "public_profile.report": "Denunciar",
  "public_profile.unblock": "Desbloquear",
};
