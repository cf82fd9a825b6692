/*
 * Supplies the Greek wording for adding things to a message: photos and files, their upload state,
 * and requests for images, videos, polls and widgets. Ready-made suggestions come in pairs, a
 * short label to show and a prompt that spells out the same request as a full instruction, so both
 * halves must be edited together. Other entries are sentence openings for the user to finish.
 * Where a number affects the grammar, the entry is an object of zero, one and other forms instead
 * of a string, and a reader of this section has to handle both shapes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { attachments as english } from "@/renderer/locales/en/attachments";

/**
 * The confirm entries change construction as well as ending: count 0 gives "Επισύναψη 0
 * φωτογραφιών", a noun with a genitive, while 1 gives "Επισύναψε 1 φωτογραφία" and 3 gives
 * "Επισύναψε 3 φωτογραφίες". Standard Greek plural rules know just one and other, and put 0 under
 * other, so the zero form needs an explicit test for 0. In the video messages, count is the
 * permitted maximum in minutes, not the length of the chosen video. The request openings end in
 * "με", "για" or "που" so that the user's words complete the sentence; a full stop there would
 * break them.
 */
export const attachments: TranslationOf<typeof english, "el"> = {
  "attachment.action.files": "Επισύναψη αρχείων",
  "chat.attach.all_photos": "Όλες οι φωτογραφίες",
  "chat.attach.allow_photo_access": "Να επιτρέπεται η πρόσβαση στις φωτογραφίες",
  "chat.attach.confirm_media": {
    zero: "Επισύναψη {count} στοιχείων",
    one: "Επισύναψε {count} στοιχείο",
    other: "Επισύναψε {count} στοιχεία",
  },
  "chat.attach.confirm_photos": {
    zero: "Επισύναψη {count} φωτογραφιών",
    one: "Επισύναψε {count} φωτογραφία",
    other: "Επισύναψε {count} φωτογραφίες",
  },
  "chat.attach.drop_hint": "Άφησε εδώ αρχεία για να τα επισυνάψεις",
  "chat.attach.folder": "Ένας φάκελος δεν μπορεί να επισυναφθεί. Επίλεξε τα αρχεία του ή συμπίεσέ τον πρώτα.",
  "chat.attach.media": "Δημιουργία εικόνας",
  "chat.attach.photo": "Φωτογραφία",
  "chat.attach.poll": "Έναρξη ψηφοφορίας",
  "chat.attach.recent_photos": "Πρόσφατες φωτογραφίες",
  "chat.attach.sources_error": "Δεν ήταν δυνατή η φόρτωση των συνδέσεών σου",
  "chat.attach.starter": "{starter}…",
  "chat.attach.suggestion.image_meme.label": "Ένα meme για αυτή τη συνομιλία",
  "chat.attach.suggestion.image_meme.prompt": "Φτιάξε μου ένα meme για αυτή τη συνομιλία",
  "chat.attach.suggestion.image_poster.label": "Μια αφίσα ταινίας",
  "chat.attach.suggestion.image_poster.prompt": "Φτιάξε μια αφίσα ταινίας για αυτή τη συνομιλία",
  "chat.attach.suggestion.image_wallpaper.label": "Μια ήρεμη ταπετσαρία",
  "chat.attach.suggestion.image_wallpaper.prompt":
    "Φτιάξε μια ήρεμη ταπετσαρία για την επιφάνεια εργασίας μου",
  "chat.attach.suggestion.poll_date.label": "Εύρεση ημερομηνίας",
  "chat.attach.suggestion.poll_date.prompt":
    "Ξεκίνα μια ψηφοφορία για να βρούμε μια ημερομηνία που βολεύει όλους",
  "chat.attach.suggestion.poll_dinner.label": "Πού θα φάμε",
  "chat.attach.suggestion.poll_dinner.prompt": "Ξεκίνα μια ψηφοφορία για το πού θα φάμε το βράδυ",
  "chat.attach.suggestion.poll_movie.label": "Τι θα δούμε",
  "chat.attach.suggestion.poll_movie.prompt": "Ξεκίνα μια ψηφοφορία για το ποια ταινία θα δούμε",
  "chat.attach.suggestion.video_cat.label": "Μια γάτα σε περιπέτεια",
  "chat.attach.suggestion.video_cat.prompt": "Φτιάξε ένα βίντεο με μια γάτα σε περιπέτεια",
  "chat.attach.suggestion.video_sunrise.label": "Μια ανατολή",
  "chat.attach.suggestion.video_sunrise.prompt":
    "Φτιάξε ένα βίντεο με τον ήλιο να ανατέλλει πάνω από τα βουνά",
  "chat.attach.suggestion.video_trailer.label": "Ένα τρέιλερ για αυτή τη συνομιλία",
  "chat.attach.suggestion.video_trailer.prompt": "Φτιάξε ένα τρέιλερ ταινίας για αυτή τη συνομιλία",
  "chat.attach.suggestion.widget_countdown.label": "Μια αντίστροφη μέτρηση",
  "chat.attach.suggestion.widget_countdown.prompt":
    "Φτιάξε ένα γραφικό στοιχείο που μετρά αντίστροφα ως την επόμενη μεγάλη μου μέρα",
  "chat.attach.suggestion.widget_habit.label": "Παρακολούθηση συνηθειών",
  "chat.attach.suggestion.widget_habit.prompt":
    "Φτιάξε ένα γραφικό στοιχείο που παρακολουθεί τις καθημερινές μου συνήθειες",
  "chat.attach.suggestion.widget_todo.label": "Μια λίστα εκκρεμοτήτων",
  "chat.attach.suggestion.widget_todo.prompt": "Φτιάξε ένα γραφικό στοιχείο με μια λίστα εκκρεμοτήτων",
  "chat.attach.title": "Επισύναψη",
  "chat.attach.tray": "Συνημμένα",
  "chat.attach.upload_failed": "{filename}, δεν ανέβηκε",
  "chat.attach.video": "Δημιουργία βίντεο",
  "chat.attach.video_too_long.message": {
    zero: "Τα βίντεο μπορούν να διαρκούν έως {count} λεπτά. Επίλεξε ένα πιο σύντομο.",
    one: "Τα βίντεο μπορούν να διαρκούν έως {count} λεπτό. Επίλεξε ένα πιο σύντομο.",
    other: "Τα βίντεο μπορούν να διαρκούν έως {count} λεπτά. Επίλεξε ένα πιο σύντομο.",
  },
  "chat.attach.video_too_long.trim": {
    zero: "Τα βίντεο μπορούν να διαρκούν έως {count} λεπτά. Κόψε το δικό σου στις Φωτογραφίες και δοκίμασε ξανά.",
    one: "Τα βίντεο μπορούν να διαρκούν έως {count} λεπτό. Κόψε το δικό σου στην εφαρμογή Photos και δοκίμασε ξανά.",
    other:
      "Τα βίντεο μπορούν να διαρκούν έως {count} λεπτά. Κόψε το δικό σου στην εφαρμογή Photos και δοκίμασε ξανά.",
  },
  "chat.attach.widgets": "Δημιουργία γραφικού στοιχείου",
  "chat.composer.media_request": "Φτιάξε μια εικόνα με",
  "chat.composer.pasted_text.edit": "Επεξεργασία επικολλημένου κειμένου",
  "chat.composer.pasted_text.remove": "Αφαίρεση επικολλημένου κειμένου",
  "chat.composer.poll_request": "Ξεκίνα μια ψηφοφορία για",
  "chat.composer.remove_attachment": "Αφαίρεση συνημμένου",
  "chat.composer.retry_upload": "Ανέβασμα ξανά",
  "chat.composer.video_request": "Φτιάξε ένα βίντεο με",
  "chat.composer.widget_request": "Φτιάξε ένα γραφικό στοιχείο που",
};
