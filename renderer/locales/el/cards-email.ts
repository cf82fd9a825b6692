/*
 * Supplies the Greek wording for reviewing drafted emails and messages in a chat: labels for the
 * draft and its approval, failure notices, and text phrased as the user's own request.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsEmail as english } from "@/renderer/locales/en/cards-email";

/**
 * edit_prompt ends in a colon and a space so that text typed after it reads as one sentence;
 * trimming the space would glue the two together. retry_request asks for a fresh draft and says
 * not to send it yet, and dropping that clause would change what the assistant is asked to do.
 */
export const cardsEmail: TranslationOf<typeof english, "el"> = {
  "chat.email.approve": "Έγκριση",
  "chat.email.approved": "Εγκρίθηκε",
  "chat.email.draft": "Πρόχειρο",
  "chat.email.retry_request":
    "Εκείνο το email δεν στάλθηκε. Γράψε μου, σε παρακαλώ, ένα νέο πρόχειρο για να το ελέγξω και μην το στείλεις ακόμη.",
  "chat.email.review": "Έλεγχος",
  "chat.email.review_requested": "Ζητήθηκε νέο πρόχειρο",
  "chat.email.save_failed": "Οι αλλαγές σου δεν αποθηκεύτηκαν.",
  "chat.email.title": "Email",
  "chat.email.unavailable": "Αυτό το email δεν είναι διαθέσιμο",
  "chat.email.writing": "Γράφεται ένα email",
  "chat.tool.messages.edit_prompt": "Άλλαξε το μήνυμα έτσι: ",
  "chat.tool.messages.send_failed": "Το μήνυμα δεν στάλθηκε.",
  "chat.tool.messages.unavailable": "Αυτό το μήνυμα δεν είναι διαθέσιμο",
  "chat.tool.messages.writing": "Γράφεται ένα μήνυμα",
  "gmail.review.message": "Μήνυμα",
  "gmail.review.original": "Απάντηση σε",
  "gmail.review.response": "Η απάντησή σου",
  "gmail.review.subject": "Θέμα",
};
