import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

export const moderation: TranslationOf<typeof english, "fr"> = {
  "moderation.action.report": "Envoyer le signalement",
  "moderation.block.confirmation": "Bloquer {name} ?",
  "moderation.block.failure": "Impossible de bloquer cette personne. Réessaie.",
  "moderation.block.message":
    "{name} et toi ne pourrez plus vous écrire. Tu peux débloquer cette personne quand tu veux.",
  "moderation.composer.blocked": "Tu as bloqué {name}.",
  "moderation.composer.unavailable": "Tu ne peux pas écrire dans cette discussion.",
  "moderation.details.title": "Que s’est-il passé ?",
  "moderation.leave_suggestion.message": "Tu ne verras plus ses messages.",
  "moderation.leave_suggestion.title": "Quitter aussi ce groupe ?",
  "moderation.report.confirmation": "Tu as choisi « {reason} ».",
  "moderation.report.group_unavailable": "Ce groupe n’existe plus.",
  "moderation.report.loading": "Chargement des motifs",
  "moderation.report.message_note": "La personne qui examinera le signalement verra ce message.",
  "moderation.report.subject.group_chat": "Signaler ce groupe",
  "moderation.report.subject.image": "Signaler cette image",
  "moderation.report.subject.message": "Signaler ce message",
  "moderation.report.subject.user": "Signaler cette personne",
  "moderation.report.subject.video": "Signaler cette vidéo",
  "moderation.report.submit": "Envoyer ce signalement ?",
  "moderation.report_suggestion.message": "Si {name} a fait quelque chose qui ne va pas, dis-le-nous.",
  "moderation.report_suggestion.title": "Signaler aussi {name} ?",
  "moderation.success.desc": "Merci. Nous allons l’examiner.",
  "moderation.success.title": "Signalement envoyé",
  "moderation.unblock.failure": "Impossible de débloquer cette personne. Réessaie.",
  "moderation.unblock.success": "Blocage levé",
  "public_profile.block": "Bloquer",
  "public_profile.report": "Signaler",
  "public_profile.unblock": "Débloquer",
};
