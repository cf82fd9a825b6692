/*
 * Carries the Danish wording for reporting content and for blocking or unblocking people. The
 * suggestion entries link these actions by asking whether the user also wants to report the person
 * or leave the group.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Each report subject is a whole phrase because the Danish determiner follows the noun's gender:
 * "denne gruppe" but "dette billede". A shared template with the noun slotted in would get one of
 * them wrong. {reason} sits inside Danish quotation marks, so it should be passed without its own.
 * The block failure text says "Vedkommende", which fits any person and needs no name. The block
 * message also promises that blocking can be undone, which the unblock entries serve.
 */
export const moderation: TranslationOf<typeof english, "da"> = {
  "moderation.action.report": "Send rapport",
  "moderation.block.confirmation": "Vil du blokere {name}?",
  "moderation.block.failure": "Vedkommende kunne ikke blokeres. Prøv igen.",
  "moderation.block.message":
    "Du og {name} vil ikke kunne skrive til hinanden. Du kan ophæve blokeringen, når du vil.",
  "moderation.composer.blocked": "Du har blokeret {name}.",
  "moderation.composer.unavailable": "Du kan ikke skrive i denne chat.",
  "moderation.details.title": "Hvad skete der?",
  "moderation.leave_suggestion.message": "Du vil ikke længere kunne se gruppens beskeder.",
  "moderation.leave_suggestion.title": "Vil du også forlade denne gruppe?",
  "moderation.report.confirmation": "Du valgte ”{reason}”.",
  "moderation.report.group_unavailable": "Den gruppe er her ikke længere.",
  "moderation.report.loading": "Indlæser årsager",
  "moderation.report.message_note": "Den, der ser på sagen, får denne besked at se.",
  "moderation.report.subject.group_chat": "Rapporter denne gruppe",
  "moderation.report.subject.image": "Rapporter dette billede",
  "moderation.report.subject.message": "Rapporter denne besked",
  "moderation.report.subject.user": "Rapporter denne person",
  "moderation.report.subject.video": "Rapporter denne video",
  "moderation.report.submit": "Vil du sende denne rapport?",
  "moderation.report_suggestion.message": "Fortæl os, hvis {name} har gjort noget, der ikke er i orden.",
  "moderation.report_suggestion.title": "Vil du også rapportere {name}?",
  "moderation.success.desc": "Tak. Vi ser på det.",
  "moderation.success.title": "Rapporten er sendt",
  "moderation.unblock.failure": "Blokeringen kunne ikke ophæves. Prøv igen.",
  "moderation.unblock.success": "Blokeringen er ophævet",
  "public_profile.block": "Bloker",
  "public_profile.report": "Rapporter",
  "public_profile.unblock": "Ophæv blokering",
};
