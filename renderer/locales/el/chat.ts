/*
 * Supplies the Greek wording for the chat list and chat state: muting, pinning, deleting, unread
 * summaries, drafts, and when a person was last online. Counted phrases offer zero, one and other
 * forms. Greek itself has just the plural categories one and other under the CLDR rules, so a zero
 * form has to be picked for a count of 0 and not by those rules alone.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { chat as english } from "@/renderer/locales/en/chat";

/**
 * The last_seen zero forms are whole phrases without a number: 0 days reads as today, 0 hours as
 * under an hour ago, and 0 minutes as just now, matching just_now. summary.unread is in the
 * genitive, so 1 gives "1 μη αναγνωσμένου μηνύματος" and 3 gives "3 μη αναγνωσμένων μηνυμάτων".
 * The feminine endings in the state messages agree with "συνομιλία".
 */
export const chat: TranslationOf<typeof english, "el"> = {
  "chat.action.mute": "Σίγαση",
  "chat.action.unmute": "Κατάργηση σίγασης",
  "chat.agent.name": "Vesk",
  "chat.date.yesterday": "Χθες",
  "chat.deleted": "Η συνομιλία διαγράφηκε",
  "chat.draft.attachments": {
    zero: "Κανένα συνημμένο",
    one: "{count} συνημμένο",
    other: "{count} συνημμένα",
  },
  "chat.draft.label": "Πρόχειρο:",
  "chat.draft.pasted_text": "Επικολλημένο κείμενο",
  "chat.draft.reply": "Απάντηση",
  "chat.marked_unread": "Σημάνθηκε ως μη αναγνωσμένη",
  "chat.muted": "Η συνομιλία μπήκε σε σίγαση",
  "chat.participant_count": {
    zero: "{count} συμμετέχοντες",
    one: "{count} συμμετέχων",
    other: "{count} συμμετέχοντες",
  },
  "chat.pinned": "Η συνομιλία καρφιτσώθηκε",
  "chat.restored": "Έγινε επαναφορά της συνομιλίας",
  "chat.summary.unread": {
    zero: "Σύνοψη μη αναγνωσμένων μηνυμάτων",
    one: "Σύνοψη {count} μη αναγνωσμένου μηνύματος",
    other: "Σύνοψη {count} μη αναγνωσμένων μηνυμάτων",
  },
  "chat.thread_id_copied": "Το αναγνωριστικό συνομιλίας αντιγράφηκε",
  "chat.thread_id_copy_failed": "Δεν ήταν δυνατή η αντιγραφή του αναγνωριστικού συνομιλίας.",
  "chat.typing.someone": "Κάποιος",
  "chat.unmuted": "Η σίγαση της συνομιλίας καταργήθηκε",
  "chat.unpinned": "Η συνομιλία ξεκαρφιτσώθηκε",
  "presence.last_seen.days": {
    zero: "Τελευταία σύνδεση σήμερα",
    one: "Τελευταία σύνδεση πριν από {count} ημέρα",
    other: "Τελευταία σύνδεση πριν από {count} ημέρες",
  },
  "presence.last_seen.hours": {
    zero: "Τελευταία σύνδεση λιγότερο από μία ώρα πριν",
    one: "Τελευταία σύνδεση πριν από {count} ώρα",
    other: "Τελευταία σύνδεση πριν από {count} ώρες",
  },
  "presence.last_seen.just_now": "Τελευταία σύνδεση μόλις τώρα",
  "presence.last_seen.minutes": {
    zero: "Τελευταία σύνδεση μόλις τώρα",
    one: "Τελευταία σύνδεση πριν από {count} λεπτό",
    other: "Τελευταία σύνδεση πριν από {count} λεπτά",
  },
  "presence.last_seen.over_a_week": "Τελευταία σύνδεση πάνω από μία εβδομάδα πριν",
  "presence.online": "Σε σύνδεση",
  "sharing.new_group": "Νέα ομάδα",
  "sharing.new_thread": "Νέα συνομιλία",
  "thread_settings.thread": "Συνομιλία",
};
