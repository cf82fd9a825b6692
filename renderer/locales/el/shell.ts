/*
 * Holds the Greek text for the frame around the conversations: banners about notifications and
 * local data, replies sent from a notification, the sidebar toggle, and the workspace switcher
 * with its invitations. The notification banners follow a permission through its states, from the
 * request and the wait for the computer's answer to a refusal, a failed check or a message already
 * missed.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shell as english } from "@/renderer/locales/en/shell";

/**
 * Certainty differs between the two reply texts: notifications.reply_failed states that the reply
 * was not sent, while push.reply.may_not_be_sent says that it perhaps was not. Using the firm text
 * for an unclear outcome could lead a user to send the reply twice. The same care applies to
 * denied, where permission is off, and error, where it could not be checked. An invitation's
 * notification title leaves the workspace unnamed, whereas workspace.invitation.title needs
 * {name}. push.summary.line is punctuation around two slots, so it has nothing to translate.
 */
export const shell: TranslationOf<typeof english, "el"> = {
  "app.banner.lost_work": "Το Vesk έκλεισε πριν αποθηκευτούν όλα. Έλεγξε τι έκανες τελευταία.",
  "app.banner.notifications": "Ενεργοποίησε τις ειδοποιήσεις για να μαθαίνεις για τα νέα μηνύματα.",
  "app.banner.notifications_denied":
    "Οι ειδοποιήσεις του Vesk είναι απενεργοποιημένες στις ρυθμίσεις του υπολογιστή σου.",
  "app.banner.notifications_enable": "Ενεργοποίηση",
  "app.banner.notifications_error":
    "Το Vesk δεν μπόρεσε να ελέγξει αν έχει άδεια να σου στέλνει ειδοποιήσεις.",
  "app.banner.notifications_missed": "Έχασες ένα μήνυμα, επειδή οι ειδοποιήσεις είναι απενεργοποιημένες.",
  "app.banner.notifications_pending": "Αναμονή για την απάντηση του υπολογιστή σου…",
  "app.banner.outdated": "Μια νεότερη έκδοση του Vesk χρησιμοποιεί τα δεδομένα αυτής της συσκευής.",
  "notifications.reply_failed": "Η απάντησή σου δεν στάλθηκε",
  "public_profile.more": "Περισσότερα",
  "push.reply.action": "Απάντηση",
  "push.reply.may_not_be_sent": "Αυτή η απάντηση ίσως δεν στάλθηκε",
  "push.summary.line": "{title}: {message}",
  "sidebar.action.collapse": "Σύμπτυξη πλαϊνής στήλης",
  "sidebar.action.expand": "Ανάπτυξη πλαϊνής στήλης",
  "workspace.invitation.notification": "Απάντησε στην πρόσκληση στο Vesk.",
  "workspace.invitation.notification_body": "Άνοιξε το Vesk για να δεις ποιος σε προσκαλεί.",
  "workspace.invitation.notification_title": "Έχεις πρόσκληση σε έναν χώρο εργασίας",
  "workspace.invitation.title": "Έχεις πρόσκληση στον χώρο {name}",
  "workspace.personal": "Προσωπικός χώρος",
  "workspace.switcher.current": "Χώροι εργασίας: {name}",
  "workspace.switcher.title": "Χώροι εργασίας",
  "workspace.switcher.waiting": "Μη αναγνωσμένα νέα από χώρους εργασίας",
};
