/*
 * Holds the Greek wording for creating a workspace and leading its founder through setup. The
 * texts run from name, email and picture through tools, default permissions, memory, models and
 * people to a review before opening. They also cover leaving the setup midway and coming back to
 * it. The title of the creation screen is in the workspaces table, as are the setup texts for
 * abilities, categories and single connectors.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * The two cancel keys have opposite effects: workspace.setup.cancel reads as stopping the setup,
 * while workspace.setup.stop.cancel turns down that stop and reads as carrying on. By the time the
 * stop dialog shows, its text says that the workspace already exists, so stopping gives up the
 * setup and not the workspace. sender_unavailable likewise reports a workspace that is ready but
 * has no default sender yet. tools_chosen is neuter to agree with "εργαλεία": 0 gives "Επιλέχθηκαν
 * 0", 1 gives "1 επιλεγμένο" and 4 gives "4 επιλεγμένα". "Σύνδεσμοι" here means connectors, though
 * the invitation texts use the same word for a link.
 */
export const workspaceSetup: TranslationOf<typeof english, "el"> = {
  "workspace.invitation.joined": "Έγινες μέλος",
  "workspace.invitation.open_failed": "Δεν ήταν δυνατό το άνοιγμα του χώρου εργασίας. Δοκίμασε ξανά.",
  "workspace.new.create_failed":
    "Ο χώρος εργασίας σου δεν δημιουργήθηκε. Έλεγξε το όνομά του, το email σου και τη σύνδεσή σου και δοκίμασε ξανά.",
  "workspace.new.email_detail":
    "Το Vesk στέλνει από αυτή τη διεύθυνση, εκτός αν επιλέξεις άλλη. Μπορεί να είναι γραμματοκιβώτιο που έχεις συνδέσει και μπορείς να προσθέσεις κι άλλα στους Συνδέσμους.",
  "workspace.new.email_title": "Ποιο email χρησιμοποιείς στη δουλειά;",
  "workspace.new.name_placeholder": "Η εταιρεία ή η ομάδα σου",
  "workspace.new.name_title": "Δώσε όνομα στον χώρο εργασίας σου",
  "workspace.new.picture_save_failed": "Η εικόνα δεν αποθηκεύτηκε. Δοκίμασε ξανά.",
  "workspace.new.picture_unusable": "Αυτή η εικόνα δεν μπορεί να χρησιμοποιηθεί. Επίλεξε άλλη.",
  "workspace.new.sender_unavailable":
    "Ο χώρος εργασίας σου είναι έτοιμος, αλλά δεν μπορεί να έχει ακόμη προεπιλεγμένο αποστολέα.",
  "workspace.onboarding.tools.done": "Άνοιγμα χώρου εργασίας",
  "workspace.onboarding.tools.stay": "Ό,τι συνδέεις εδώ μένει στον χώρο {name}.",
  "workspace.onboarding.tools.title": "Σύνδεσε τα εργαλεία της δουλειάς σου",
  "workspace.setup.cancel": "Διακοπή ρύθμισης",
  "workspace.setup.catalog.failed": "Δεν ήταν δυνατή η φόρτωση περισσότερων συνδέσμων.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Σύνδεσμοι",
  "workspace.setup.defaults_step.detail":
    "Οι νέες συνομιλίες στον χώρο {name} ξεκινούν με αυτές τις ρυθμίσεις. Όλοι μπορούν να τις αλλάξουν σε κάθε συνομιλία.",
  "workspace.setup.defaults_step.save_failed": "Οι ρυθμίσεις δεν αποθηκεύτηκαν. Δοκίμασε ξανά.",
  "workspace.setup.defaults_step.title": "Τι μπορεί να χρησιμοποιεί το Vesk στις συνομιλίες;",
  "workspace.setup.memory": "Μνήμη του Vesk",
  "workspace.setup.memory.description":
    "Όσα θυμάται το Vesk για τον χώρο εργασίας, για όλα τα μέλη του. Η προσωπική σου μνήμη μένει δική σου.",
  "workspace.setup.models.coding": "Μοντέλο προγραμματισμού",
  "workspace.setup.models.coding_detail": "Για ελέγχους κώδικα και pull request",
  "workspace.setup.people.detail": "Προσκάλεσε άτομα με το όνομα χρήστη τους ή μοιράσου τον σύνδεσμό σου.",
  "workspace.setup.resume.failed": "Δεν ήταν δυνατή η φόρτωση του χώρου εργασίας σου. Δοκίμασε ξανά.",
  "workspace.setup.review.connect": "Ολοκλήρωση και σύνδεση λογαριασμών",
  "workspace.setup.review.minimal": "Από προεπιλογή δεν μοιράζεσαι τίποτα",
  "workspace.setup.review.nobody": "Κανένα άτομο ακόμη",
  "workspace.setup.review.none": "Κανένα ακόμη",
  "workspace.setup.review.open": "Άνοιγμα χώρου εργασίας",
  "workspace.setup.review.people": "Άτομα με πρόσκληση",
  "workspace.setup.review.personalized": "Από προεπιλογή μοιράζεσαι ορισμένα",
  "workspace.setup.review.preview": "Επιλεγμένα εργαλεία",
  "workspace.setup.review.sharing": "Προσωπικά δεδομένα",
  "workspace.setup.review.title": "Έλεγχος του χώρου {name}",
  "workspace.setup.review.tools": "Εργαλεία",
  "workspace.setup.review.tools_chosen": {
    zero: "Επιλέχθηκαν {count}",
    one: "{count} επιλεγμένο",
    other: "{count} επιλεγμένα",
  },
  "workspace.setup.stop.cancel": "Συνέχεια ρύθμισης",
  "workspace.setup.stop.confirm": "Διακοπή ρύθμισης",
  "workspace.setup.stop.description":
    "Ο χώρος {name} έχει ήδη δημιουργηθεί. Μπορείς να ολοκληρώσεις τη ρύθμισή του στις ρυθμίσεις του.",
  "workspace.setup.stop.title": "Διακοπή της ρύθμισης του χώρου {name};",
  "workspace.setup.tools.enabled": "Επιλεγμένα: {names}",
  "workspace.setup.vesk.title": "Τι μπορεί να κάνει το Vesk εδώ;",
};
