/*
 * Supplies the Greek status lines for a phone call followed from a chat, from dialing to hanging
 * up, along with its failure and reply texts.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsPhoneCalls as english } from "@/renderer/locales/en/cards-phone-calls";

/**
 * An ellipsis marks the steps still under way: dialing, ringing and wrapping up. cancel_failed
 * concerns the cancel request, not the call, so it must stay distinct from failed, which says the
 * call did not take place.
 */
export const cardsPhoneCalls: TranslationOf<typeof english, "el"> = {
  "chat.phone_call.attempt": "Προσπάθεια {number}",
  "chat.phone_call.cancel_failed": "Δεν ήταν δυνατή η ακύρωση της κλήσης. Δοκίμασε ξανά.",
  "chat.phone_call.cancelled": "Ακυρώθηκε",
  "chat.phone_call.dialing": "Κλήση αριθμού…",
  "chat.phone_call.failed": "Η κλήση δεν πραγματοποιήθηκε",
  "chat.phone_call.live": "Στο τηλέφωνο",
  "chat.phone_call.reply_placeholder": "Η απάντησή σου",
  "chat.phone_call.ringing": "Χτυπάει…",
  "chat.phone_call.transcript_empty": "Δεν έχει μιλήσει κανείς ακόμη.",
  "chat.phone_call.waiting": "Χρειάζεται την απάντησή σου",
  "chat.phone_call.wrapping_up": "Κλείνει το τηλέφωνο…",
};
