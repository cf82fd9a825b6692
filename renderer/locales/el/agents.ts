/*
 * Supplies the Greek wording for linking a coding agent to Vesk, from setup to withdrawal. The
 * texts follow that path: a command or address to copy, a consent request that is approved,
 * denied, already answered or expired, a list of linked agents, and finally revoking one. Some
 * list lines are built from others' output through placeholders, so a change to one text can alter
 * how a longer line reads. The object is plain data typed against the English agents section.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { agents as english } from "@/renderer/locales/en/agents";

/**
 * List lines can nest: if detail holds "Τελευταία χρήση: χθες", the read-only line becomes "Μόνο
 * ανάγνωση · Τελευταία χρήση: χθες". Sentences put a neuter article before {name} ("Το {name}
 * συνδέθηκε"), whereas the revoke message says "τον" because it refers to πράκτορας. The consent
 * scopes start with "Να" since they are clauses listing what is permitted; "consent.write" covers
 * reading and writing in the agent's own conversation, "consent.every_chat" does so in all of
 * them. In the sign-in instructions, /mcp is typed literally by the user and must not be
 * translated.
 */
export const agents: TranslationOf<typeof english, "el"> = {
  "settings.agents.connect.sign_in":
    "Πρόσθεσε αυτή τη διεύθυνση στον πράκτορά σου ως διακομιστή MCP. Ο πράκτορας θα σου ζητήσει μετά να συνδεθείς.",
  "settings.agents.connect.title": "Σύνδεση πράκτορα",
  "settings.agents.consent.answered": "Αυτό το αίτημα έχει ήδη απαντηθεί",
  "settings.agents.consent.approve": "Σύνδεση",
  "settings.agents.consent.approved": "Το {name} συνδέθηκε",
  "settings.agents.consent.denied": "Το {name} δεν συνδέθηκε",
  "settings.agents.consent.deny": "Να μη συνδεθεί",
  "settings.agents.consent.every_chat": "Να διαβάζει και να γράφει σε κάθε συνομιλία",
  "settings.agents.consent.expired.description": "Ξεκίνα ξανά από τον πράκτορα.",
  "settings.agents.consent.expired.title": "Αυτό το αίτημα έληξε",
  "settings.agents.consent.failed": "Δεν ήταν δυνατή η απάντηση στο αίτημα του πράκτορα. Δοκίμασε ξανά.",
  "settings.agents.consent.returns": "Το πρόγραμμα περιήγησής σου επιστρέφει μετά στο {host}.",
  "settings.agents.consent.title": "Το {name} ζητά να συνδεθεί",
  "settings.agents.consent.write": "Να διαβάζει και να γράφει στη δική του συνομιλία",
  "settings.agents.intro":
    "Ένας πράκτορας προγραμματισμού που συνδέεις μπορεί να ρωτά το Vesk όσο δουλεύει και να σου γράφει εδώ.",
  "settings.agents.list.client": "{client} · {dates}",
  "settings.agents.list.every_chat": "Κάθε συνομιλία · {detail}",
  "settings.agents.list.read_only": "Μόνο ανάγνωση · {detail}",
  "settings.agents.list.unavailable": "Δεν ήταν δυνατή η φόρτωση των πρακτόρων σου.",
  "settings.agents.list.unused": "Σύνδεση: {connected}, χωρίς χρήση ακόμη",
  "settings.agents.list.used": "Τελευταία χρήση: {used}",
  "settings.agents.other": "Σύνδεση άλλου πράκτορα",
  "settings.agents.preset.added.claude":
    "Το Vesk προστέθηκε στο Claude Code. Συνέχισε στο πρόγραμμα περιήγησής σου για να συνδεθείς.",
  "settings.agents.preset.added.codex":
    "Το Vesk προστέθηκε στο Codex, που θα σου ζητήσει να συνδεθείς την επόμενη φορά που θα το χρησιμοποιήσεις.",
  "settings.agents.preset.failed":
    "Δεν ήταν δυνατή η προσθήκη του Vesk στο {name}. Μπορείς να την κάνεις εσύ.",
  "settings.agents.preset.missing": "Το {name} δεν βρέθηκε σε αυτόν τον υπολογιστή.",
  "settings.agents.preset.tagline": "Συνδέεται με ένα βήμα",
  "settings.agents.privacy":
    "Βλέπει τις συνομιλίες που επιτρέπεις εδώ. Μπορείς να ανακαλέσεις την πρόσβαση στις ρυθμίσεις.",
  "settings.agents.read_only": "Μόνο ανάγνωση",
  "settings.agents.revoke.action": "Ανάκληση",
  "settings.agents.revoke.failed": "Δεν ήταν δυνατή η ανάκληση της πρόσβασης του πράκτορα. Δοκίμασε ξανά.",
  "settings.agents.revoke.message": "Δεν θα έχει πρόσβαση στις συνομιλίες σου μέχρι να τον συνδέσεις ξανά.",
  "settings.agents.revoke.named": "Ανάκληση πρόσβασης: {name}",
  "settings.agents.revoke.title": "Ανάκληση πρόσβασης του {name};",
  "settings.agents.setup.claude_code": "Εντολή για το Claude Code",
  "settings.agents.setup.codex": "Εντολή για το Codex",
  "settings.agents.setup.copy_claude_code": "Αντιγραφή της εντολής για το Claude Code",
  "settings.agents.setup.copy_codex": "Αντιγραφή της εντολής για το Codex",
  "settings.agents.setup.copy_url": "Αντιγραφή της διεύθυνσης",
  "settings.agents.setup.sign_in.claude":
    "Εκτέλεσε αυτή την εντολή σε ένα τερματικό. Μετά γράψε /mcp στο Claude Code και συνδέσου στο Vesk.",
  "settings.agents.setup.sign_in.codex":
    "Εκτέλεσε αυτή την εντολή σε ένα τερματικό. Το Codex ανοίγει μετά το πρόγραμμα περιήγησής σου για να συνδεθείς.",
  "settings.agents.setup.title": "Ρύθμιση του {name}",
  "settings.agents.setup.url": "Διεύθυνση",
  "settings.agents.title": "Πράκτορες προγραμματισμού",
};
