/*
 * Covers German wording for blocking and reporting. Blocking has a confirmation, a failure text
 * and a notice in place of writing, and can be followed by suggestions to leave the group or
 * report the person as well. Reporting runs from loading the reasons through the chosen reason and
 * a description to a final confirmation and thanks.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * The blocking text makes promises about behaviour: neither side can write to the other, shared
 * groups are excepted, and the block can be lifted. It must change if those rules do. "Du und
 * {name}" takes the plural verb "könnt", so the slot is meant for one person's name. Report titles
 * are complete sentences per subject because "Diese", "Dieses" and the noun have to agree.
 */
export const moderation: TranslationOf<typeof english, "de"> = {
  "moderation.action.report": "Meldung senden",
  "moderation.block.confirmation": "{name} blockieren?",
  "moderation.block.failure": "Die Person konnte nicht blockiert werden. Versuch es noch einmal.",
  "moderation.block.message":
    "Du und {name} könnt euch dann nicht mehr schreiben, außer in gemeinsamen Gruppen. Du kannst die Blockierung jederzeit aufheben.",
  "moderation.composer.blocked": "Du hast {name} blockiert.",
  "moderation.composer.unavailable": "In diesem Chat kannst du nicht schreiben.",
  "moderation.details.title": "Was ist passiert?",
  "moderation.leave_suggestion.message": "Du siehst dann keine Nachrichten dieser Gruppe mehr.",
  "moderation.leave_suggestion.title": "Diese Gruppe auch verlassen?",
  "moderation.report.action": "Melden",
  "moderation.report.confirmation": "Du hast „{reason}“ gewählt.",
  "moderation.report.group_unavailable": "Diese Gruppe gibt es nicht mehr.",
  "moderation.report.loading": "Gründe werden geladen",
  "moderation.report.message_note": "Wer der Sache nachgeht, sieht diese Nachricht.",
  "moderation.report.subject.group_chat": "Diese Gruppe melden",
  "moderation.report.subject.image": "Dieses Bild melden",
  "moderation.report.subject.message": "Diese Nachricht melden",
  "moderation.report.subject.user": "Diese Person melden",
  "moderation.report.subject.video": "Dieses Video melden",
  "moderation.report.submit": "Diese Meldung senden?",
  "moderation.report_suggestion.message":
    "Wenn {name} etwas getan hat, das nicht in Ordnung ist, sag uns Bescheid.",
  "moderation.report_suggestion.title": "{name} auch melden?",
  "moderation.success.desc": "Danke. Wir gehen der Sache nach.",
  "moderation.success.title": "Meldung gesendet",
  "moderation.unblock.failure": "Die Blockierung konnte nicht aufgehoben werden. Versuch es noch einmal.",
  "moderation.unblock.success": "Blockierung aufgehoben",
  "public_profile.block": "Blockieren",
  "public_profile.report": "Melden",
  "public_profile.unblock": "Blockierung aufheben",
};
