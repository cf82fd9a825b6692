/*
 * Holds the Greek wording for living in a workspace and running it: members, roles and
 * invitations, shared accounts, default permissions, appearance, and leaving or deleting. It also
 * describes the abilities, tool categories and memory options offered in setup. Several texts come
 * in pairs by the reader's role, with the admin version explaining a choice to make and the member
 * version explaining who makes it. Failure messages often state what still holds, for example that
 * an account is still shared or that the user is still a member, so that a failed action is not
 * taken for a finished one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaces as english } from "@/renderer/locales/en/workspaces";

export const workspaces: TranslationOf<typeof english, "el"> = {
  "user.name_list.person_count": { zero: "{count} άτομα", one: "{count} άτομο", other: "{count} άτομα" },
  "workspace.color.detail": "Οι νέες συνομιλίες στον χώρο {name} ξεκινούν με αυτό.",
  "workspace.color.save_failed": "Το χρώμα δεν αποθηκεύτηκε. Δοκίμασε ξανά.",
  "workspace.color.title": "Επίλεξε χρώμα",
  "workspace.connections.choose": "Επίλεξε τον λογαριασμό που θα μοιραστείς",
  "workspace.connections.load_failed":
    "Δεν ήταν δυνατή η φόρτωση των λογαριασμών σου {app}. Ενεργοποίησέ το για να δοκιμάσεις ξανά.",
  "workspace.connections.own_account": "Ο λογαριασμός σου {app}",
  "workspace.connections.share_failed": "Δεν έγινε κοινή χρήση του {app}. Δοκίμασε ξανά.",
  "workspace.connections.shared_by_member": "Μοιράζεται λογαριασμό {app}",
  "workspace.connections.shared_by_you": "Σε κοινή χρήση από σένα",
  "workspace.connections.stop_all": "Διακοπή κοινής χρήσης",
  "workspace.connections.stop_all_description":
    "Στον χώρο {name}, το Vesk δεν θα διαβάζει πια τον λογαριασμό {app} κανενός μέλους. Οι λογαριασμοί μένουν συνδεδεμένοι.",
  "workspace.connections.stop_all_title": "Διακοπή κοινής χρήσης του {app} όλων των μελών;",
  "workspace.connections.stop_failed": "Το {app} είναι ακόμη σε κοινή χρήση. Δοκίμασε ξανά.",
  "workspace.connections.stop_sharing": "Διακοπή κοινής χρήσης",
  "workspace.defaults.calendar_detail": "Βλέπει πότε έχεις ελεύθερο χρόνο",
  "workspace.defaults.email_detail": "Βρίσκει ό,τι υπάρχει στα email σου",
  "workspace.defaults.location_detail": "Ξέρει πού βρίσκεσαι όταν αυτό βοηθά",
  "workspace.delete.confirm_title": "Διαγραφή του χώρου {name};",
  "workspace.delete.description":
    "Όλοι χάνουν αυτόν τον χώρο εργασίας και όλες τις συνομιλίες του. Η ενέργεια δεν αναιρείται.",
  "workspace.delete.detail": "Για όλους, με όλες τις συνομιλίες του",
  "workspace.delete.title": "Διαγραφή χώρου εργασίας",
  "workspace.event.approve": "Έγκριση",
  "workspace.former_member": "Πρώην μέλος",
  "workspace.invite.title": "Πρόσκληση ατόμων στον χώρο {name}",
  "workspace.leave.confirm_title": "Αποχώρηση από τον χώρο {name};",
  "workspace.leave.description":
    "Χάνεις αυτόν τον χώρο εργασίας και όλες τις συνομιλίες του, μέχρι να σε προσκαλέσει κάποιος ξανά.",
  "workspace.leave.detail": "Χάνεις και τις συνομιλίες του",
  "workspace.leave.title": "Αποχώρηση από τον χώρο εργασίας",
  "workspace.link.answer_failed": "Η απάντησή σου δεν στάλθηκε. Δοκίμασε ξανά.",
  "workspace.link.links_unavailable":
    "Οι σύνδεσμοι δεν είναι διαθέσιμοι αυτή τη στιγμή. Προσκάλεσε άτομα με το όνομα χρήστη τους.",
  "workspace.link.make_failed": "Δεν ήταν δυνατή η δημιουργία του συνδέσμου. Δοκίμασε ξανά.",
  "workspace.link.requests_title": "Ζήτησαν να μπουν",
  "workspace.link.title": "Σύνδεσμος πρόσκλησης",
  "workspace.membership.failed": "Είσαι ακόμη στον χώρο εργασίας. Έλεγξε τη σύνδεσή σου και δοκίμασε ξανά.",
  "workspace.membership.title": "Ιδιότητα μέλους",
  "workspace.membership.unavailable": "Δεν είσαι πια σε αυτόν τον χώρο εργασίας",
  "workspace.membership.unavailable_detail":
    "Κάποιος σε αφαίρεσε ή ο χώρος εργασίας διαγράφηκε. Ο προσωπικός σου χώρος είναι ακόμη εδώ.",
  "workspace.new.title": "Νέος χώρος εργασίας",
  "workspace.people.admin_detail":
    "Οι διαχειριστές προσκαλούν και αφαιρούν άτομα και αλλάζουν τις ρυθμίσεις και τις συνδέσεις του χώρου εργασίας.",
  "workspace.people.admin_link":
    "Όποιος τον έχει μπορεί να μπει, αφού επιβεβαιώσει το email του και δει τι είναι σε κοινή χρήση.",
  "workspace.people.cancel_detail":
    "Δεν θα μπορεί πια να την αποδεχτεί. Μπορείς να στείλεις νέα πρόσκληση αργότερα.",
  "workspace.people.cancel_invitation": "Ανάκληση πρόσκλησης",
  "workspace.people.cancel_title": "Ανάκληση της πρόσκλησης του ατόμου {name};",
  "workspace.people.change_failed": "Η ιδιότητα μέλους δεν άλλαξε. Δοκίμασε ξανά.",
  "workspace.people.confirm": "Επιβεβαίωση",
  "workspace.people.domain_join": "Συμμετοχή με εταιρικό email",
  "workspace.people.domain_join_detail": "Όσοι έχουν email της εταιρείας σου μπορούν να μπουν μόνοι τους",
  "workspace.people.email_invites": "Πρόσκληση με email",
  "workspace.people.email_invites_detail": "Αποστολή προσκλήσεων σε εταιρικές διευθύνσεις",
  "workspace.people.existing": "Αυτό το άτομο είναι ήδη μέλος ή έχει πρόσκληση.",
  "workspace.people.invited": "Έλαβε πρόσκληση",
  "workspace.people.make_admin": "Ορισμός ως διαχειριστή",
  "workspace.people.make_member": "Ορισμός ως μέλους",
  "workspace.people.manage": "Διαχείριση: {name}",
  "workspace.people.member_detail":
    "Μένει στον χώρο εργασίας, αλλά δεν θα μπορεί πια να διαχειρίζεται τα άτομα ή τις ρυθμίσεις του.",
  "workspace.people.member_link":
    "Όποιος τον έχει μπορεί να ζητήσει να μπει. Μετά αποφασίζει ένας διαχειριστής.",
  "workspace.people.members": "Μέλη",
  "workspace.people.more_ways": "Περισσότεροι τρόποι πρόσκλησης",
  "workspace.people.owner_help":
    "Για να αποχωρήσεις, παράδωσε πρώτα τον χώρο εργασίας σε άλλο μέλος, από το μενού του. Όσοι δεν έχουν αποδεχτεί την πρόσκλησή τους δεν μπορούν να τον αναλάβουν.",
  "workspace.people.pending": "Με πρόσκληση",
  "workspace.people.remove_detail":
    "Χάνει τον χώρο εργασίας και όλες τις συνομιλίες του. Όσα έγραψε μένουν και μπορείς να στείλεις νέα πρόσκληση αργότερα.",
  "workspace.people.remove_title": "Αφαίρεση του ατόμου {name} από αυτόν τον χώρο εργασίας;",
  "workspace.people.role_title": "Αλλαγή του ρόλου του ατόμου {name} σε «{role}»;",
  "workspace.people.shares_end": "Λογαριασμοί που δεν θα είναι πια σε κοινή χρήση: {apps}.",
  "workspace.people.title": "Άτομα",
  "workspace.people.transfer": "Μεταβίβαση κυριότητας",
  "workspace.people.transfer_detail":
    "Γίνεται κάτοχος κι εσύ παραμένεις στους διαχειριστές. Μετά μπορείς να αποχωρήσεις από την ενότητα «Ιδιότητα μέλους».",
  "workspace.people.transfer_leave": "Μεταβίβαση κυριότητας για αποχώρηση",
  "workspace.people.transfer_leave_detail":
    "Επίλεξε νέο κάτοχο στην ενότητα «Άτομα». Μετά μπορείς να αποχωρήσεις. Ή διάγραψε τον χώρο εργασίας παρακάτω.",
  "workspace.people.transfer_title": "Μεταβίβαση της κυριότητας στο άτομο {name};",
  "workspace.people.username": "Πρόσκληση με όνομα χρήστη",
  "workspace.people.username_not_found": "Κανείς στο Vesk δεν έχει αυτό το όνομα χρήστη.",
  "workspace.people.username_placeholder": "@username",
  "workspace.role.admin": "Διαχειριστής",
  "workspace.role.member": "Μέλος",
  "workspace.role.owner": "Κάτοχος",
  "workspace.settings.capabilities": "Δυνατότητες",
  "workspace.settings.color": "Χρώμα νέων συνομιλιών",
  "workspace.settings.default_permissions": "Προεπιλεγμένες άδειες",
  "workspace.settings.default_sender": "Αποστολή email από",
  "workspace.settings.default_sender_hint":
    "Το Vesk γράφει από αυτή τη διεύθυνση στις συνομιλίες του χώρου εργασίας.",
  "workspace.settings.default_sender_save_failed": "Η διεύθυνση δεν άλλαξε. Δοκίμασε ξανά.",
  "workspace.settings.defaults_admin":
    "Όσα μοιράζονται τα μέλη με το Vesk, εκτός αν επιλέξουν κάτι άλλο. Όλοι μπορούν να το αλλάξουν για τον εαυτό τους σε κάθε συνομιλία.",
  "workspace.settings.defaults_failed": "Οι προεπιλεγμένες άδειες δεν αποθηκεύτηκαν. Δοκίμασε ξανά.",
  "workspace.settings.defaults_intro":
    "Ισχύουν όταν κάποιος ξεκινά μια συνομιλία με άλλα μέλη του χώρου {name} ή μπαίνει σε μία. Όσα μοιράζονται ήδη τα άτομα μένουν όπως είναι.",
  "workspace.settings.defaults_member":
    "Τις επιλέγουν οι διαχειριστές. Μπορείς να αλλάξεις όσα μοιράζεσαι σε κάθε συνομιλία.",
  "workspace.settings.name_save_failed": "Το όνομα δεν αποθηκεύτηκε. Δοκίμασε ξανά.",
  "workspace.settings.personal_data": "Προσωπικά δεδομένα",
  "workspace.settings.picture_change": "Αλλαγή εικόνας",
  "workspace.settings.picture_load_failed": "Αυτή η εικόνα δεν ανοίγει",
  "workspace.settings.picture_save_failed": "Η εικόνα δεν αποθηκεύτηκε. Δοκίμασε ξανά.",
  "workspace.settings.picture_upload": "Προσθήκη εικόνας",
  "workspace.settings.share_admin":
    "Επίλεξε ποιους λογαριασμούς {app} θα μοιραστείς. Στον χώρο {name}, το Vesk τους διαβάζει σε συνομιλίες όπου όλοι είναι μέλη.",
  "workspace.settings.share_member":
    "Οι διαχειριστές επιλέγουν ποιοι λογαριασμοί {app} είναι σε κοινή χρήση. Στον χώρο {name}, το Vesk τους διαβάζει σε συνομιλίες όπου όλοι είναι μέλη.",
  "workspace.settings.shared_accounts_admin":
    "Το Vesk διαβάζει αυτούς τους λογαριασμούς σε συνομιλίες του χώρου {name} όπου όλοι είναι μέλη. Δεν μπορεί ακόμη να κάνει ενέργειες μέσω αυτών.",
  "workspace.settings.shared_accounts_failed": "Ο λογαριασμός είναι ακόμη σε κοινή χρήση. Δοκίμασε ξανά.",
  "workspace.settings.workspace_name": "Όνομα χώρου εργασίας",
  "workspace.setup.abilities.decisions": "Καταγραφή αποφάσεων",
  "workspace.setup.abilities.decisions_detail": "Θυμάται τι αποφασίζετε και γιατί",
  "workspace.setup.abilities.documents": "Απαντήσεις από τα έγγραφά σου",
  "workspace.setup.abilities.documents_detail": "Απαντά σε ερωτήσεις από τα κοινόχρηστα αρχεία που επιλέγεις",
  "workspace.setup.abilities.follow_up": "Συνέχεια μετά τις συναντήσεις",
  "workspace.setup.abilities.follow_up_detail": "Παρακολουθεί τις εργασίες που συμφωνείτε σε κάθε συνάντηση",
  "workspace.setup.abilities.notion_save": "Αποθήκευση στο Notion",
  "workspace.setup.abilities.notion_save_detail": "Γράφει όσα ξέρει η ομάδα στις σελίδες που επιλέγεις",
  "workspace.setup.abilities.prs": "Άνοιγμα pull request",
  "workspace.setup.abilities.reviews": "Έλεγχος κώδικα",
  "workspace.setup.abilities.reviews_detail":
    "Διαβάζει τα αποθετήρια που επιλέγεις και ελέγχει τα pull request τους",
  "workspace.setup.abilities.spend": "Κατανόηση δαπανών",
  "workspace.setup.abilities.spend_detail":
    "Διαβάζει έξοδα και συναλλαγές, χωρίς να πληρώνει ή να εγκρίνει τίποτα",
  "workspace.setup.abilities.tasks": "Διαχείριση ζητημάτων",
  "workspace.setup.abilities.tasks_detail": "Δημιουργεί και ενημερώνει ζητήματα αφού το επιβεβαιώσει κάποιος",
  "workspace.setup.abilities.transcripts": "Διατήρηση απομαγνητοφωνήσεων",
  "workspace.setup.abilities.transcripts_detail":
    "Κρατά τις απομαγνητοφωνήσεις συναντήσεων που είναι σε κοινή χρήση στον χώρο εργασίας",
  "workspace.setup.category.coding": "Προγραμματισμός",
  "workspace.setup.category.coding_detail":
    "Τα εργαλεία και τα μοντέλα που χρησιμοποιεί ο χώρος εργασίας σου για ελέγχους κώδικα, pull request και δουλειά σε έργα.",
  "workspace.setup.category.communication": "Επικοινωνία",
  "workspace.setup.category.communication_detail":
    "Εργαλεία για συζητήσεις, προγραμματισμό συναντήσεων και επαφές.",
  "workspace.setup.category.data": "Δεδομένα",
  "workspace.setup.category.data_detail":
    "Τα αρχεία, τα έγγραφα και οι πηγές δεδομένων του χώρου εργασίας σου.",
  "workspace.setup.category.finance": "Οικονομικά",
  "workspace.setup.category.finance_detail": "Εργαλεία για όσα ξοδεύει και κερδίζει η εταιρεία σου.",
  "workspace.setup.category.knowledge": "Γνώση",
  "workspace.setup.code.pr_permissions": "Τα μέλη μπορούν να ζητούν από το Vesk να ανοίγει pull request",
  "workspace.setup.connector.coming_soon": "Έρχεται σύντομα",
  "workspace.setup.connector.detail":
    "Το Vesk το χρησιμοποιεί όταν το ζητήσει κάποιος σε συνομιλία του χώρου εργασίας",
  "workspace.setup.connector.use": "Χρήση του {name} σε συνομιλίες του χώρου εργασίας",
  "workspace.setup.connector.via": "Μέσω {name}",
  "workspace.setup.knowledge_detail":
    "Εργαλεία για όσα ξέρει η ομάδα: σημειώσεις, συναντήσεις, εργασίες και αποφάσεις.",
  "workspace.setup.memory.learn": "Εκμάθηση του τρόπου που δουλεύετε",
  "workspace.setup.memory.learn_detail":
    "Γνωρίζει έργα, άτομα και συνήθειες από συνομιλίες όπου όλοι είναι μέλη",
  "workspace.setup.memory.retention": "Επιλογή διάρκειας μνήμης",
  "workspace.setup.memory.retention_detail": "Αποφάσισε για πόσο καιρό κρατά το Vesk όσα μαθαίνει",
  "workspace.setup.memory.review": "Έλεγχος όσων θυμάται το Vesk",
  "workspace.setup.memory.review_detail":
    "Δες, διόρθωσε ή αφαίρεσε όσα θυμάται το Vesk για τον χώρο εργασίας.",
  "workspace.setup.models.automatic": "Επιλέγει το Vesk",
  "workspace.setup.shareable.drive":
    "Στις συνομιλίες του χώρου εργασίας, το Vesk διαβάζει κοινόχρηστα αρχεία",
  "workspace.setup.shareable.granola":
    "Στις συνομιλίες του χώρου εργασίας, το Vesk διαβάζει σημειώσεις συναντήσεων",
  "workspace.setup.shareable.notion":
    "Στις συνομιλίες του χώρου εργασίας, το Vesk διαβάζει σελίδες του Notion",
  "workspace.setup.shareable.slack":
    "Στις συνομιλίες του χώρου εργασίας, το Vesk διαβάζει συζητήσεις του Slack",
  "workspace.shared.title": "Σε κοινή χρήση με τον χώρο εργασίας",
  "workspace.title": "Χώρος εργασίας",
};
