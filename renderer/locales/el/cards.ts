/*
 * Supplies the Greek wording shared by several kinds of chat card: requests made to other people,
 * the outcome of sending, and counts of steps and passes. Request lines are whole sentences with
 * slots for the person and the subject.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cards as english } from "@/renderer/locales/en/cards";

/**
 * asked.someone and asked.others are lower case and fit after "από" in the {name} slot, giving
 * "από κάποιο άτομο". In steps_done the verb changes with the number: 1 gives "Ολοκληρώθηκε 1
 * βήμα", 3 gives "Ολοκληρώθηκαν 3 βήματα". send.unknown says the item may have gone out, so it
 * must not be worded like send.failed.
 */
export const cards: TranslationOf<typeof english, "el"> = {
  "chat.tool.apple_pass.count": { zero: "{count} κάρτες", one: "{count} κάρτα", other: "{count} κάρτες" },
  "chat.tool.asked.connect": "Το Vesk ζήτησε σύνδεση από {name}: {title}",
  "chat.tool.asked.fill": "Το Vesk ζήτησε συμπλήρωση από {name}: {title}",
  "chat.tool.asked.others": "κάποια άτομα",
  "chat.tool.asked.share": "Το Vesk ζήτησε κοινή χρήση από {name}: {source}",
  "chat.tool.asked.share_contacts": "Το Vesk ζήτησε από {name} κοινή χρήση επαφών",
  "chat.tool.asked.share_location": "Το Vesk ζήτησε από {name} κοινή χρήση τοποθεσίας",
  "chat.tool.asked.share_memory": "Το Vesk ζήτησε από {name} κοινή χρήση προσωπικής μνήμης",
  "chat.tool.asked.share_wallet": "Το Vesk ζήτησε από {name} κοινή χρήση στοιχείου από το Θησαυροφυλάκιο",
  "chat.tool.asked.someone": "κάποιο άτομο",
  "chat.tool.browser.earlier_steps": {
    zero: "{count} προηγούμενα βήματα",
    one: "{count} προηγούμενο βήμα",
    other: "{count} προηγούμενα βήματα",
  },
  "chat.tool.awaited": "Αποφασίζει: {name}",
  "chat.tool.changed": "Αυτό άλλαξε από τότε που το διάβασες. Έλεγξέ το ξανά.",
  "chat.tool.chosen": "Η επιλογή σου",
  "chat.tool.send.failed": "Δεν στάλθηκε",
  "chat.tool.send.sending": "Αποστολή…",
  "chat.tool.send.sent": "Στάλθηκε",
  "chat.tool.send.unknown": "Ίσως στάλθηκε",
  "chat.tool.steps_done": {
    zero: "{count} ολοκληρωμένα βήματα",
    one: "Ολοκληρώθηκε {count} βήμα",
    other: "Ολοκληρώθηκαν {count} βήματα",
  },
};
