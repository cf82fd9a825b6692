/*
 * Supplies the Greek wording for pages opened from links: chat invitations, public profiles and
 * joining a workspace. The workspace texts cover giving an email address, receiving a code and
 * entering it, or asking to join and waiting for an administrator.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { links as english } from "@/renderer/locales/en/links";

/**
 * In with_names_more {count} is the number of people beyond those named, not the total: names "Α,
 * Β" with 2 gives "Μέλη: Α, Β και 2 ακόμη", and 0 gives the same text as with_names.
 * code.send_failed means the code could not be sent, whereas code.failed means the entered code
 * did not work. ask_admin says "καινούργια" in the feminine, for the "πρόσκληση" named in
 * invitation.unavailable.
 */
export const links: TranslationOf<typeof english, "el"> = {
  "invitation.action.close": "Κλείσιμο",
  "invitation.member_count": { zero: "Με {count} μέλη", one: "Με {count} μέλος", other: "Με {count} μέλη" },
  "invitation.title": "Συμμετοχή στο «{title}»",
  "invitation.with_names": "Μέλη: {names}",
  "invitation.with_names_more": {
    zero: "Μέλη: {names}",
    one: "Μέλη: {names} και {count} ακόμη",
    other: "Μέλη: {names} και {count} ακόμη",
  },
  "links.app_unavailable": "Αυτή η εφαρμογή δεν βρίσκεται σε καμία από τις συνομιλίες σου",
  "public_profile.unavailable_message": "Έλεγξε τον σύνδεσμο και τη σύνδεσή σου και δοκίμασε ξανά.",
  "public_profile.unavailable_title": "Δεν ήταν δυνατό το άνοιγμα αυτού του προφίλ",
  "workspace.invitation.accept": "Συμμετοχή στον χώρο εργασίας",
  "workspace.invitation.ask_admin":
    "Ίσως έληξε. Δοκίμασε ξανά ή ζήτησε καινούργια από έναν διαχειριστή του χώρου εργασίας.",
  "workspace.invitation.code": "Κωδικός",
  "workspace.invitation.failed": "Δεν ήταν δυνατή η αποστολή του κωδικού. Δοκίμασε ξανά.",
  "workspace.invitation.join_channels": "Συμμετοχή στις συνομιλίες",
  "workspace.invitation.unavailable": "Δεν ήταν δυνατό το άνοιγμα αυτής της πρόσκλησης",
  "workspace.join.close_failed": "Δεν ήταν δυνατό το κλείσιμο αυτής της σελίδας. Δοκίμασε ξανά.",
  "workspace.join.failed": "Αυτό δεν πέτυχε. Δοκίμασε ξανά.",
  "workspace.join.request_sent": "Το αίτημα στάλθηκε",
  "workspace.join.title": "Συμμετοχή στον χώρο {name}",
  "workspace.link.ask_to_join": "Αίτημα συμμετοχής",
  "workspace.link.open_failed": "Δεν ήταν δυνατό το άνοιγμα αυτού του χώρου εργασίας",
  "workspace.link.request_detail": "Μπαίνεις μόλις πει ναι ένας διαχειριστής του χώρου εργασίας.",
  "workspace.onboarding.code.failed": "Αυτός ο κωδικός δεν λειτούργησε. Έλεγξέ τον και δοκίμασε ξανά.",
  "workspace.onboarding.code.hint": "Θα στείλουμε έναν κωδικό στο {email}.",
  "workspace.onboarding.code.send": "Αποστολή κωδικού",
  "workspace.onboarding.code.send_failed": "Δεν ήταν δυνατή η αποστολή του κωδικού. Δοκίμασε ξανά.",
  "workspace.onboarding.email.label": "Email εργασίας",
  "workspace.onboarding.email.other": "Άλλο email",
  "workspace.onboarding.email.title": "Το email σου για τον χώρο {name}",
  "workspace.onboarding.email.verify_failed": "Δεν ήταν δυνατή η επιβεβαίωση του email σου. Δοκίμασε ξανά.",
};
