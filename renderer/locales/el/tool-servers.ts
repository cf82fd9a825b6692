/*
 * Holds the Greek wording for connecting tool servers and local applications to the assistant. It
 * follows the course of a connection: entering an address and perhaps a key, the reasons why
 * adding can fail, signing in, the ready or not running state, and finally disconnecting or
 * removing. A last group of texts introduces one particular application for coding agents.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { toolServers as english } from "@/renderer/locales/en/tool-servers";

/**
 * In many sentences "η εφαρμογή" stands before {app} and carries the gender and case, so the
 * inserted name never changes and later pronouns such as "τη" stay feminine. Dropping that noun
 * would break their agreement. Disconnecting and removing have different ways back: a disconnected
 * application must be connected again, a removed one added again. needs_key means that a key is
 * required, key_refused that the given one was not accepted. The server limit comes in through
 * {count} in one plural sentence, so 20 gives "έως 20 διακομιστές εργαλείων". The sample address
 * in the input hint is not language and stays as it is.
 */
export const toolServers: TranslationOf<typeof english, "el"> = {
  "connectors.mcp.action.remove": "Αφαίρεση",
  "connectors.mcp.add.action": "Προσθήκη διακομιστή εργαλείων",
  "connectors.mcp.add.failed": "Δεν ήταν δυνατή η προσθήκη του διακομιστή. Δοκίμασε ξανά.",
  "connectors.mcp.add.hint": "Μόνο αν το ζητά ο διακομιστής.",
  "connectors.mcp.add.invalid_url": "Γράψε ολόκληρη τη διεύθυνση, με https:// ή http:// στην αρχή.",
  "connectors.mcp.add.key": "Κλειδί διακομιστή",
  "connectors.mcp.add.key_refused": "Ο διακομιστής δεν δέχεται αυτό το κλειδί.",
  "connectors.mcp.add.limit":
    "Χωρούν έως {count} διακομιστές εργαλείων. Αφαίρεσε έναν για να προσθέσεις άλλον.",
  "connectors.mcp.add.needs_key": "Αυτός ο διακομιστής χρειάζεται κλειδί.",
  "connectors.mcp.add.not_configured": "Η προσθήκη διακομιστών εργαλείων δεν είναι δυνατή αυτή τη στιγμή.",
  "connectors.mcp.add.on_this_mac":
    "Αυτή η διεύθυνση είναι στον δικό σου υπολογιστή, στον οποίο το Vesk δεν έχει πρόσβαση από εδώ.",
  "connectors.mcp.add.sign_in": "Το {host} ζητά να συνδεθείς.",
  "connectors.mcp.add.submit": "Προσθήκη",
  "connectors.mcp.add.title": "Προσθήκη διακομιστή εργαλείων",
  "connectors.mcp.add.unreachable":
    "Ο διακομιστής δεν είναι προσβάσιμος. Έλεγξε τη διεύθυνσή του και ότι λειτουργεί.",
  "connectors.mcp.add.url": "Διεύθυνση",
  "connectors.mcp.add.url_placeholder": "https://example.com/mcp",
  "connectors.mcp.add.use_connector":
    "Υπάρχει έτοιμη σύνδεση για αυτή τη διεύθυνση στους Συνδέσμους. Χρησιμοποίησε καλύτερα εκείνη.",
  "connectors.mcp.added.description":
    "Η εφαρμογή {app} λειτουργεί σε αυτό το Mac, στο {host}. Το Vesk χρησιμοποιεί τα εργαλεία της όταν βοηθούν.",
  "connectors.mcp.added.unreachable": "Η εφαρμογή {app} δεν είναι προσβάσιμη. Έλεγξε ότι λειτουργεί.",
  "connectors.mcp.connection.ready": "Έτοιμη για χρήση",
  "connectors.mcp.description": "Το Vesk χρησιμοποιεί τα εργαλεία αυτής της εφαρμογής όταν βοηθούν.",
  "connectors.mcp.dialog.disconnect_message":
    "Το Vesk δεν θα μπορεί να χρησιμοποιεί την εφαρμογή {app} μέχρι να τη συνδέσεις ξανά.",
  "connectors.mcp.dialog.disconnect_title": "Αποσύνδεση της εφαρμογής {app};",
  "connectors.mcp.dialog.remove_message":
    "Το Vesk δεν θα μπορεί να χρησιμοποιεί την εφαρμογή {app} μέχρι να την προσθέσεις ξανά.",
  "connectors.mcp.dialog.remove_title": "Αφαίρεση της εφαρμογής {app};",
  "connectors.mcp.error.sign_in_unsupported":
    "Το Vesk δεν μπορεί να συνδεθεί στην εφαρμογή {app}. Αν δέχεται κλειδί, πρόσθεσέ την ξανά με αυτό.",
  "connectors.mcp.sign_in_code_hint": "Η εφαρμογή {app} ζητά αυτόν τον κωδικό στο πρόγραμμα περιήγησής σου.",
  "connectors.mcp.status.not_running": "Η εφαρμογή {app} δεν λειτουργεί.",
  "connectors.mcp.status.open_to_connect": "Άνοιξε την εφαρμογή {app} για να τη συνδέσεις.",
  "connectors.mcp.t3.access_hint":
    "Έτσι το Vesk μπορεί να διαβάζει τα νήματά σου στο T3 Code, να ξεκινά νέα και να απαντά σε αυτά.",
  "connectors.mcp.t3.description":
    "Το Vesk παρακολουθεί τους πράκτορες προγραμματισμού σου στο T3 Code και τους δίνει δουλειά.",
  "connectors.mcp.t3.tagline": "Οι πράκτορες προγραμματισμού σου",
};
