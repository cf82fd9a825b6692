/*
 * Holds the Greek wording for the widget grid, with its grouping, sorting, empty and loading
 * states, and for the results of adding a widget to the home view or removing it. A few texts for
 * exploring ideas and topics sit beside them.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The option named none reads "Όλα μαζί", everything together, because it describes the resulting
 * grid; a literal "none" would suggest that nothing is shown. "Ταξινόμηση κατά" ends in a
 * preposition, so it needs a choice after it, while the longer sort_action names the whole action
 * and stands alone. The sort option for creation also states its direction, newest first. "Αρχική"
 * has a capital because it is the name of a screen, and it should be spelled alike in the three
 * home messages.
 */
export const widgets: TranslationOf<typeof english, "el"> = {
  "ideas.explore.title": "Ιδέες για εξερεύνηση",
  "topic_info.explore": "Εξερεύνηση",
  "widget.grid.empty":
    "Κανένα γραφικό στοιχείο ακόμη. Ζήτησε από το Vesk σε οποιαδήποτε συνομιλία να φτιάξει ένα.",
  "widget.grid.group.chat": "Ανά συνομιλία",
  "widget.grid.group.none": "Όλα μαζί",
  "widget.grid.group.pinned": "Πρώτα τα καρφιτσωμένα",
  "widget.grid.group_action": "Ομαδοποίηση γραφικών στοιχείων",
  "widget.grid.group_by": "Ομαδοποίηση",
  "widget.grid.loading": "Φόρτωση γραφικών στοιχείων",
  "widget.grid.others": "Άλλα γραφικά στοιχεία",
  "widget.grid.pinned_documents": "Καρφιτσωμένα έγγραφα",
  "widget.grid.sort.created": "Πρώτα τα νεότερα",
  "widget.grid.sort.name": "Όνομα",
  "widget.grid.sort.updated": "Τελευταία ενημέρωση",
  "widget.grid.sort_action": "Ταξινόμηση γραφικών στοιχείων",
  "widget.grid.sort_by": "Ταξινόμηση κατά",
  "widget.grid.title": "Γραφικά στοιχεία",
  "widget.home.added": "Προστέθηκε στην Αρχική",
  "widget.home.failed": "Η Αρχική δεν ενημερώθηκε",
  "widget.home.removed": "Αφαιρέθηκε από την Αρχική",
};
