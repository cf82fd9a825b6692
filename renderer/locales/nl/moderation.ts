/*
 * Provides the Dutch text for blocking people and reporting people, groups, messages, images and
 * videos. A report moves from a reason and details to a confirmation and a thank-you. Blocking,
 * reporting and leaving a group can each be suggested as a follow-up, hence the "ook" in those
 * titles.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * The block message states its own limit: both people can still write in groups they share, so it
 * must not be shortened to a promise of no contact at all. message_note tells the reporter that
 * the message itself will be shown to whoever looks into it. {reason} stands in curly quotes
 * because it is inserted as a ready-made label.
 */
export const moderation: TranslationOf<typeof english, "nl"> = {
  "moderation.action.report": "Rapport versturen",
  "moderation.block.confirmation": "{name} blokkeren?",
  "moderation.block.failure": "Die persoon kon niet worden geblokkeerd. Probeer het opnieuw.",
  "moderation.block.message":
    "Jij en {name} kunnen elkaar dan niet meer schrijven, behalve in groepen waar jullie allebei in zitten. Je kunt de blokkering opheffen wanneer je wilt.",
  "moderation.composer.blocked": "Je hebt {name} geblokkeerd.",
  "moderation.composer.unavailable": "Je kunt niet schrijven in deze chat.",
  "moderation.details.title": "Wat is er gebeurd?",
  "moderation.leave_suggestion.message": "Je ziet de berichten van de groep dan niet meer.",
  "moderation.leave_suggestion.title": "Deze groep ook verlaten?",
  "moderation.report.action": "Rapporteren",
  "moderation.report.confirmation": "Je hebt gekozen voor ‘{reason}’.",
  "moderation.report.group_unavailable": "Die groep is er niet meer.",
  "moderation.report.loading": "Redenen worden geladen",
  "moderation.report.message_note": "Wie het onderzoekt, krijgt dit bericht te zien.",
  "moderation.report.subject.group_chat": "Deze groep rapporteren",
  "moderation.report.subject.image": "Deze afbeelding rapporteren",
  "moderation.report.subject.message": "Dit bericht rapporteren",
  "moderation.report.subject.user": "Deze persoon rapporteren",
  "moderation.report.subject.video": "Deze video rapporteren",
  "moderation.report.submit": "Dit rapport versturen?",
  "moderation.report_suggestion.message":
    "Als {name} iets heeft gedaan wat niet door de beugel kan, laat het ons dan weten.",
  "moderation.report_suggestion.title": "{name} ook rapporteren?",
  "moderation.success.desc": "Bedankt. We gaan ernaar kijken.",
  "moderation.success.title": "Rapport verstuurd",
  "moderation.unblock.failure":
    "De blokkering van die persoon kon niet worden opgeheven. Probeer het opnieuw.",
  "moderation.unblock.success": "Blokkering opgeheven",
  "public_profile.block": "Blokkeren",
  "public_profile.report": "Rapporteren",
  "public_profile.unblock": "Blokkering opheffen",
};
