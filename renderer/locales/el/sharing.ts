/*
 * Holds the Greek wording for bringing people into conversations: invitations and QR codes,
 * choosing recipients, creating groups and threads, and setting who can see them. It also covers
 * the cases where a chosen person is outside the workspace, or where a group was made but could
 * not be shown there. The thread_settings, public_profile, sidebar and workspace prefixes also
 * occur in other tables, so a prefix alone does not tell where a key lives.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sharing as english } from "@/renderer/locales/en/sharing";

/**
 * The workspace's name arrives as {workspace} in this table, while the other workspace texts call
 * it {name}; using the wrong slot name would leave it unfilled. {handle} in the QR label has no @
 * before it, so the value must carry one if it is to show. selected_count gives "1 επιλεγμένο
 * άτομο" and "4 επιλεγμένα άτομα", with a sentence without a number for zero. The private and
 * public labels are neuter to agree with "νήμα". The group version of the private description also
 * admits holders of the group link. workspace.chat.list_failed reports a group that does exist, so
 * it must not read as a failed creation.
 */
export const sharing: TranslationOf<typeof english, "el"> = {
  "account_invites.copy": "Αντιγραφή",
  "account_invites.remaining": {
    zero: "Δεν απομένουν προσκλήσεις",
    one: "Απομένει {count} πρόσκληση",
    other: "Απομένουν {count} προσκλήσεις",
  },
  "account_invites.sheet_message":
    "Όποιος σαρώσει τον κωδικό σου ή ανοίξει τον σύνδεσμό σου μπορεί να ξεκινήσει συνομιλία μαζί σου.",
  "create.failed": "Αυτό δεν πέτυχε. Δοκίμασε ξανά.",
  "create.no_users": "Δεν βρέθηκε κανείς",
  "profile_qr.code": "Κωδικός QR για {handle}",
  "profile_qr.copy_link": "Αντιγραφή συνδέσμου",
  "profile_qr.share_text": "{name} σε περιμένει για συνομιλία στο Vesk: {link}",
  "public_profile.start_conversation": "Έναρξη συνομιλίας",
  "sharing.add_another": "Προσθήκη άλλου",
  "sharing.add_contacts": "Προσθήκη επαφών",
  "sharing.connect_messaging": "Σύνδεση",
  "sharing.contacts_denied": "Το Vesk δεν έχει άδεια να βλέπει τις επαφές σου.",
  "sharing.create_group": "Δημιουργία ομάδας",
  "sharing.find_friends": "Βρες φίλους στις επαφές σου",
  "sharing.first_dm.description": "Γράψε σε κάποιον που ξέρεις ή προσκάλεσέ τον στο Vesk.",
  "sharing.first_dm.title": "Ξεκίνα την πρώτη σου συνομιλία",
  "sharing.invite": "Πρόσκληση",
  "sharing.invite_members": "Πρόσκληση ατόμων",
  "sharing.invite_to_vesk": "Πρόσκληση φίλων στο Vesk",
  "sharing.invited_read_past": "Όσοι προσκληθούν θα μπορούν να διαβάσουν όσα έχουν γραφτεί εδώ.",
  "sharing.listed.detail":
    "Όλοι στον χώρο εργασίας μπορούν να βρουν αυτή την ομάδα, να τη διαβάσουν και να μπουν σε αυτή.",
  "sharing.listed.title": "Εμφάνιση στον χώρο {workspace}",
  "sharing.members_only": "Εδώ μπορείς να βρεις μόνο μέλη του χώρου {workspace}.",
  "sharing.messaging_required":
    "Σύνδεσε το WhatsApp, το Telegram ή το Slack και το Vesk θα μπορεί να τη στείλει για σένα.",
  "sharing.name_optional": "Όνομα ομάδας (προαιρετικό)",
  "sharing.name_placeholder": "Όνομα ομάδας",
  "sharing.no_people": "Κανείς εδώ ακόμη",
  "sharing.not_invited": "Δεν ήταν δυνατή η πρόσκληση: {names}.",
  "sharing.people_load_failed": "Δεν ήταν δυνατή η φόρτωση των ατόμων.",
  "sharing.people_on_vesk": "Στο Vesk",
  "sharing.remove_recipient": "Αφαίρεση: {name}",
  "sharing.search_people": "Όνομα, όνομα χρήστη ή αριθμός τηλεφώνου",
  "sharing.selected_count": {
    zero: "Δεν έχει επιλεγεί κανείς",
    one: "{count} επιλεγμένο άτομο",
    other: "{count} επιλεγμένα άτομα",
  },
  "sharing.send_invite": "Στείλε την πρόσκλησή σου",
  "sharing.share_to": "Κοινή χρήση συνδέσμου",
  "sharing.sms_send_failed": "Η εφαρμογή «Μηνύματα» δεν άνοιξε. Μπορείς να αντιγράψεις το κείμενο.",
  "sharing.suggested": "Προτεινόμενα",
  "sharing.to_label": "Προς:",
  "sharing.vesk_thread.start": "Έναρξη νήματος",
  "sharing.vesk_thread.title": "Νέο νήμα",
  "sidebar.message_someone": "Μήνυμα σε κάποιον",
  "sidebar.new_chat": "Νέα συνομιλία",
  "sidebar.start_new_thread": "Έναρξη νέου νήματος",
  "thread_settings.visibility.label": "Ορατότητα νήματος: {state}",
  "thread_settings.visibility.private": "Ιδιωτικό",
  "thread_settings.visibility.private_description": "Μόνο όσοι έχουν πρόσκληση μπορούν να δουν αυτό το νήμα.",
  "thread_settings.visibility.private_group_description":
    "Μόνο όσοι έχουν πρόσκληση ή τον σύνδεσμο της ομάδας μπορούν να δουν αυτό το νήμα.",
  "thread_settings.visibility.public": "Δημόσιο",
  "thread_settings.visibility.public_description":
    "Όλοι στον χώρο εργασίας μπορούν να βρουν αυτό το νήμα, να το διαβάσουν και να μπουν σε αυτό.",
  "workspace.chat.list_failed":
    "Η ομάδα είναι έτοιμη, αλλά δεν ήταν δυνατή η εμφάνισή της στον χώρο εργασίας.",
  "workspace.personal_chat.confirm": "Έναρξη προσωπικής συνομιλίας",
  "workspace.personal_chat.description":
    "Κάποιος που επέλεξες δεν είναι σε αυτόν τον χώρο εργασίας, οπότε η συνομιλία θα βρίσκεται στις προσωπικές σου.",
  "workspace.personal_chat.title": "Έναρξη προσωπικής συνομιλίας;",
};
