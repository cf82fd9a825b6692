/*
 * Supplies the Greek wording for blocking people and reporting people, groups, messages, images
 * and videos. Texts follow the action from its question to its success or failure, with follow-up
 * suggestions to leave the group or report the person as well.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { moderation as english } from "@/renderer/locales/en/moderation";

/**
 * Writing "το άτομο {name}" keeps the sentence neuter, so it works whatever the person's gender;
 * putting {name} straight after an article would force a choice. The ; ending the confirmations is
 * the Greek question mark. block.message states that neither side can write to the other and that
 * the block can be lifted. message_note tells the reporter that the reported message will be seen.
 */
export const moderation: TranslationOf<typeof english, "el"> = {
  "moderation.action.report": "Αποστολή αναφοράς",
  "moderation.block.confirmation": "Αποκλεισμός του ατόμου {name};",
  "moderation.block.failure": "Δεν ήταν δυνατός ο αποκλεισμός αυτού του ατόμου. Δοκίμασε ξανά.",
  "moderation.block.message":
    "Εσύ και {name} δεν θα μπορείτε να γράφετε μηνύματα μεταξύ σας. Μπορείς να καταργήσεις τον αποκλεισμό όποτε θέλεις.",
  "moderation.composer.blocked": "Απέκλεισες το άτομο {name}.",
  "moderation.composer.unavailable": "Δεν μπορείς να γράψεις σε αυτή τη συνομιλία.",
  "moderation.details.title": "Τι συνέβη;",
  "moderation.leave_suggestion.message": "Δεν θα βλέπεις πια τα μηνύματα της ομάδας.",
  "moderation.leave_suggestion.title": "Αποχώρηση και από αυτή την ομάδα;",
  "moderation.report.confirmation": "Επέλεξες «{reason}».",
  "moderation.report.group_unavailable": "Αυτή η ομάδα δεν υπάρχει πια.",
  "moderation.report.loading": "Φόρτωση λόγων αναφοράς",
  "moderation.report.message_note": "Όποιος το εξετάσει θα δει αυτό το μήνυμα.",
  "moderation.report.subject.group_chat": "Αναφορά αυτής της ομάδας",
  "moderation.report.subject.image": "Αναφορά αυτής της εικόνας",
  "moderation.report.subject.message": "Αναφορά αυτού του μηνύματος",
  "moderation.report.subject.user": "Αναφορά αυτού του ατόμου",
  "moderation.report.subject.video": "Αναφορά αυτού του βίντεο",
  "moderation.report.submit": "Αποστολή αυτής της αναφοράς;",
  "moderation.report_suggestion.message": "Αν το άτομο {name} έκανε κάτι που δεν είναι σωστό, πες μας το.",
  "moderation.report_suggestion.title": "Αναφορά και του ατόμου {name};",
  "moderation.success.desc": "Ευχαριστούμε. Θα το εξετάσουμε.",
  "moderation.success.title": "Η αναφορά στάλθηκε",
  "moderation.unblock.failure": "Δεν ήταν δυνατή η κατάργηση του αποκλεισμού. Δοκίμασε ξανά.",
  "moderation.unblock.success": "Ο αποκλεισμός καταργήθηκε",
  "public_profile.block": "Αποκλεισμός",
  "public_profile.report": "Αναφορά",
  "public_profile.unblock": "Κατάργηση αποκλεισμού",
};
