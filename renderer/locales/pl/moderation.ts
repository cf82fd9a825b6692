/*
 * Holds the Polish wording for blocking and reporting people, groups and content. Blocking and
 * reporting each have a question, a result and an explanation, and further texts suggest leaving
 * the group or reporting the person as well.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Names are inserted as they are, without Polish case endings. The sentences allow for this by
 * putting {name} after "osobę", after a colon or as the subject, as in "Zablokować osobę Anna?"; a
 * rewording that needs another case would come out ungrammatical. In leave_suggestion, "jej"
 * refers to the group named in the title, so the message can't be used without it.
 */
export const moderation: TranslationOf<typeof english, "pl"> = {
  "moderation.action.report": "Wyślij zgłoszenie",
  "moderation.block.confirmation": "Zablokować osobę {name}?",
  "moderation.block.failure": "Nie udało się zablokować tej osoby. Spróbuj ponownie.",
  "moderation.block.message":
    "Ty i {name} nie możecie wtedy do siebie pisać. Możesz odblokować tę osobę, kiedy zechcesz.",
  "moderation.composer.blocked": "Zablokowano: {name}.",
  "moderation.composer.unavailable": "Nie możesz pisać w tym czacie.",
  "moderation.details.title": "Co się stało?",
  "moderation.leave_suggestion.message": "Nie będziesz już widzieć jej wiadomości.",
  "moderation.leave_suggestion.title": "Opuścić też tę grupę?",
  "moderation.report.confirmation": "Wybrany powód: „{reason}”.",
  "moderation.report.group_unavailable": "Tej grupy już nie ma.",
  "moderation.report.loading": "Wczytywanie powodów",
  "moderation.report.message_note": "Osoba, która zajmie się zgłoszeniem, zobaczy tę wiadomość.",
  "moderation.report.subject.group_chat": "Zgłoś tę grupę",
  "moderation.report.subject.image": "Zgłoś ten obraz",
  "moderation.report.subject.message": "Zgłoś tę wiadomość",
  "moderation.report.subject.user": "Zgłoś tę osobę",
  "moderation.report.subject.video": "Zgłoś ten film",
  "moderation.report.submit": "Wysłać to zgłoszenie?",
  "moderation.report_suggestion.message": "Jeśli {name} robi coś, co nie jest w porządku, daj nam znać.",
  "moderation.report_suggestion.title": "Zgłosić też osobę {name}?",
  "moderation.success.desc": "Dziękujemy. Przyjrzymy się temu.",
  "moderation.success.title": "Wysłano zgłoszenie",
  "moderation.unblock.failure": "Nie udało się odblokować tej osoby. Spróbuj ponownie.",
  "moderation.unblock.success": "Odblokowano",
  "public_profile.block": "Zablokuj",
  "public_profile.report": "Zgłoś",
  "public_profile.unblock": "Odblokuj",
};
