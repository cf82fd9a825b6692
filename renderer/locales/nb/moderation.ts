/*
 * Provides Bokmål text for reporting and blocking: choosing a reason, confirming, and the result.
 * Follow-up suggestions offer to report a person as well or leave the group as well.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Confirmation titles use the infinitive, as in "Blokkere {name}?", because they ask, while the
 * actions use the imperative "Blokker". The block message must keep its exception for shared
 * groups, since blocking does not stop messages there. {reason} is quoted as the user's choice, so
 * it should read well inside the quotation marks. The message note tells the user that whoever
 * handles the case sees the reported message.
 */
export const moderation: TranslationOf<typeof english, "nb"> = {
  "moderation.action.report": "Send rapporten",
  "moderation.block.confirmation": "Blokkere {name}?",
  "moderation.block.failure": "Kunne ikke blokkere personen. Prøv igjen.",
  "moderation.block.message":
    "Du og {name} kan da ikke lenger skrive til hverandre, bortsett fra i grupper dere begge er med i. Du kan oppheve blokkeringen når du vil.",
  "moderation.composer.blocked": "Du har blokkert {name}.",
  "moderation.composer.unavailable": "Du kan ikke skrive i denne chatten.",
  "moderation.details.title": "Hva skjedde?",
  "moderation.leave_suggestion.message": "Du får ikke lenger se meldingene i gruppen.",
  "moderation.leave_suggestion.title": "Forlate denne gruppen også?",
  "moderation.report.action": "Rapporter",
  "moderation.report.confirmation": "Du valgte «{reason}».",
  "moderation.report.group_unavailable": "Den gruppen finnes ikke lenger.",
  "moderation.report.loading": "Laster inn årsaker",
  "moderation.report.message_note": "Den som ser på saken, får se denne meldingen.",
  "moderation.report.subject.group_chat": "Rapporter denne gruppen",
  "moderation.report.subject.image": "Rapporter dette bildet",
  "moderation.report.subject.message": "Rapporter denne meldingen",
  "moderation.report.subject.user": "Rapporter denne personen",
  "moderation.report.subject.video": "Rapporter denne videoen",
  "moderation.report.submit": "Sende denne rapporten?",
  "moderation.report_suggestion.message":
    "Hvis {name} har gjort noe som ikke er greit, vil vi gjerne vite det.",
  "moderation.report_suggestion.title": "Rapportere {name} også?",
  "moderation.success.desc": "Takk. Vi ser på saken.",
  "moderation.success.title": "Rapporten er sendt",
  "moderation.unblock.failure": "Kunne ikke oppheve blokkeringen av personen. Prøv igjen.",
  "moderation.unblock.success": "Blokkeringen er opphevet",
  "public_profile.block": "Blokker",
  "public_profile.report": "Rapporter",
  "public_profile.unblock": "Opphev blokkering",
};
