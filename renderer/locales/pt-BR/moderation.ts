/*
 * Contains the Portuguese text for blocking and reporting people, groups, messages and media. The
 * wording covers a whole exchange: choosing what to report, confirming the reason, hearing that it
 * was sent, and then being offered a related step such as leaving the group or reporting the
 * person as well. Blocking has its own confirmation, failure and composer messages.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Portuguese articles and participles take a gender, which a bare {name} doesn't reveal. The
 * sentences therefore put no article before the name and fall back on "pessoa", whose feminine
 * agreement holds for anybody, as in "Pessoa desbloqueada". {reason} sits inside quotation marks,
 * so a reason's label can be dropped in unchanged without having to agree with the words around
 * it.
 */
export const moderation: TranslationOf<typeof english, "pt-BR"> = {
  "moderation.action.report": "Enviar denúncia",
  "moderation.block.confirmation": "Bloquear {name}?",
  "moderation.block.failure": "Não foi possível bloquear essa pessoa. Tente novamente.",
  "moderation.block.message":
    "Você e {name} não poderão trocar mensagens. Você pode desbloquear essa pessoa quando quiser.",
  "moderation.composer.blocked": "Você bloqueou {name}.",
  "moderation.composer.unavailable": "Você não pode escrever nesta conversa.",
  "moderation.details.title": "O que aconteceu?",
  "moderation.leave_suggestion.message": "Você não verá mais as mensagens do grupo.",
  "moderation.leave_suggestion.title": "Sair deste grupo também?",
  "moderation.report.confirmation": "Você escolheu “{reason}”.",
  "moderation.report.group_unavailable": "Esse grupo não existe mais.",
  "moderation.report.loading": "Carregando motivos",
  "moderation.report.message_note": "Quem analisar a denúncia verá esta mensagem.",
  "moderation.report.subject.group_chat": "Denunciar este grupo",
  "moderation.report.subject.image": "Denunciar esta imagem",
  "moderation.report.subject.message": "Denunciar esta mensagem",
  "moderation.report.subject.user": "Denunciar esta pessoa",
  "moderation.report.subject.video": "Denunciar este vídeo",
  "moderation.report.submit": "Enviar esta denúncia?",
  "moderation.report_suggestion.message": "Se {name} fez algo que não está certo, conte para nós.",
  "moderation.report_suggestion.title": "Denunciar {name} também?",
  "moderation.success.desc": "Agradecemos por avisar. Vamos analisar.",
  "moderation.success.title": "Denúncia enviada",
  "moderation.unblock.failure": "Não foi possível desbloquear essa pessoa. Tente novamente.",
  "moderation.unblock.success": "Pessoa desbloqueada",
  "public_profile.block": "Bloquear",
  "public_profile.report": "Denunciar",
  "public_profile.unblock": "Desbloquear",
};
