/*
 * Supplies the Turkish wording for blocking and reporting. The texts cover the question before
 * each action, its success or failure, and the follow-up suggestions that lead from one step to
 * another, such as leaving the group or also reporting the person.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Questions like "{name} engellensin mi?" use the passive so that the name stays the subject and
 * needs no accusative ending; "{name} adlı kişiyi" moves the ending to a noun for the same reason.
 * The "â" in "şikâyet" passes the letter check because the Turkish entry in the translation test
 * lists it. The quotation marks around {reason} are the curly pair set there for Turkish.
 */
export const moderation: TranslationOf<typeof english, "tr"> = {
  "moderation.action.report": "Şikâyeti gönder",
  "moderation.block.confirmation": "{name} engellensin mi?",
  "moderation.block.failure": "Bu kişi engellenemedi. Tekrar dene.",
  "moderation.block.message":
    "Sen ve {name} birbirinize yazamayacaksınız. Engeli istediğin zaman kaldırabilirsin.",
  "moderation.composer.blocked": "{name} adlı kişiyi engelledin.",
  "moderation.composer.unavailable": "Bu sohbete yazamazsın.",
  "moderation.details.title": "Ne oldu?",
  "moderation.leave_suggestion.message": "Grubun mesajlarını artık göremeyeceksin.",
  "moderation.leave_suggestion.title": "Bu gruptan da ayrılmak istiyor musun?",
  "moderation.report.confirmation": "Seçimin: “{reason}”.",
  "moderation.report.group_unavailable": "Bu grup artık yok.",
  "moderation.report.loading": "Nedenler yükleniyor",
  "moderation.report.message_note": "Şikâyeti inceleyenler bu mesajı görecek.",
  "moderation.report.subject.group_chat": "Bu grubu şikâyet et",
  "moderation.report.subject.image": "Bu görüntüyü şikâyet et",
  "moderation.report.subject.message": "Bu mesajı şikâyet et",
  "moderation.report.subject.user": "Bu kişiyi şikâyet et",
  "moderation.report.subject.video": "Bu videoyu şikâyet et",
  "moderation.report.submit": "Bu şikâyet gönderilsin mi?",
  "moderation.report_suggestion.message": "{name} doğru olmayan bir şey yaptıysa bize bildir.",
  "moderation.report_suggestion.title": "{name} ayrıca şikâyet edilsin mi?",
  "moderation.success.desc": "Teşekkürler. İnceleyeceğiz.",
  "moderation.success.title": "Şikâyet gönderildi",
  "moderation.unblock.failure": "Bu kişinin engeli kaldırılamadı. Tekrar dene.",
  "moderation.unblock.success": "Engel kaldırıldı",
  "public_profile.block": "Engelle",
  "public_profile.report": "Şikâyet et",
  "public_profile.unblock": "Engeli kaldır",
};
