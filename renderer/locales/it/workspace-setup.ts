/*
 * Gives the Italian text for creating a workspace and setting it up. The strings run from joining
 * or naming a workspace and choosing its email, through connectors, chat defaults, memory, models
 * and people, to a review of the choices. Separate messages cover leaving the setup early and the
 * failures that can occur on the way. All but one of the values are plain strings; the count of
 * chosen tools is an object of plural forms.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { workspaceSetup as english } from "@/renderer/locales/en/workspace-setup";

/**
 * In the stop dialog the key names refer to the dialog, not to the setup:
 * `workspace.setup.stop.cancel` keeps the setup going, and `workspace.setup.stop.confirm` abandons
 * it. The description there says the workspace has already been created, so abandoning the setup
 * must not be presented as deleting it. In `tools_chosen`, 1 takes the `one` form, "1 scelto",
 * while 3 takes `other`, "3 scelti". Italian plural rules also have a `many` category, used for
 * numbers such as 1,000,000, and `zero` is an extra form beyond those rules. A change to the
 * plural wording has to be made in `zero`, `many` and `other` alike.
 */
export const workspaceSetup: TranslationOf<typeof english, "it"> = {
  "workspace.invitation.joined": "Ora ne fai parte",
  "workspace.invitation.open_failed": "Impossibile aprire lo spazio di lavoro. Riprova.",
  "workspace.new.create_failed":
    "Il tuo spazio di lavoro non è stato creato. Controlla il nome, la tua email e la connessione, poi riprova.",
  "workspace.new.email_detail":
    "Vesk invia da questo indirizzo, a meno che tu non ne scelga un altro. Può essere una casella di posta che hai collegato, e puoi aggiungerne altre in Connettori.",
  "workspace.new.email_title": "Quale email usi per il lavoro?",
  "workspace.new.name_placeholder": "La tua azienda o il tuo team",
  "workspace.new.name_title": "Dai un nome al tuo spazio di lavoro",
  "workspace.new.picture_save_failed": "L’immagine non è stata salvata. Riprova.",
  "workspace.new.picture_unusable": "Impossibile usare questa immagine. Scegline un’altra.",
  "workspace.new.sender_unavailable":
    "Il tuo spazio di lavoro è pronto, ma non può ancora avere un mittente predefinito.",
  "workspace.onboarding.tools.done": "Apri spazio di lavoro",
  "workspace.onboarding.tools.stay": "Quello che colleghi qui resta in {name}.",
  "workspace.onboarding.tools.title": "Collega i tuoi strumenti di lavoro",
  "workspace.setup.cancel": "Annulla configurazione",
  "workspace.setup.catalog.failed": "Impossibile caricare altri connettori.",
  "workspace.setup.code.title": "Vesk Code",
  "workspace.setup.connectors": "Connettori",
  "workspace.setup.defaults_step.detail":
    "Le nuove chat in {name} partono con queste impostazioni. Ognuno può cambiarle in ogni chat.",
  "workspace.setup.defaults_step.save_failed": "Le impostazioni non sono state salvate. Riprova.",
  "workspace.setup.defaults_step.title": "Che cosa può usare Vesk nelle chat?",
  "workspace.setup.memory": "La memoria di Vesk",
  "workspace.setup.memory.description":
    "Quello che Vesk ricorda dello spazio di lavoro, per tutti i membri. La tua memoria personale resta tua.",
  "workspace.setup.models.coding": "Modello per la programmazione",
  "workspace.setup.models.coding_detail": "Per revisioni del codice e pull request",
  "workspace.setup.people.detail": "Invita persone con il nome utente o condividi il tuo link.",
  "workspace.setup.resume.failed": "Impossibile caricare il tuo spazio di lavoro. Riprova.",
  "workspace.setup.review.connect": "Completa e collega gli account",
  "workspace.setup.review.minimal": "Di norma non si condivide nulla",
  "workspace.setup.review.nobody": "Ancora nessuno",
  "workspace.setup.review.none": "Ancora nessuno",
  "workspace.setup.review.open": "Apri spazio di lavoro",
  "workspace.setup.review.people": "Persone invitate",
  "workspace.setup.review.personalized": "Di norma si condivide qualcosa",
  "workspace.setup.review.preview": "Strumenti scelti",
  "workspace.setup.review.sharing": "Dati personali",
  "workspace.setup.review.title": "Rivedi {name}",
  "workspace.setup.review.tools": "Strumenti",
  "workspace.setup.review.tools_chosen": {
    zero: "{count} scelti",
    one: "{count} scelto",
    many: "{count} scelti",
    other: "{count} scelti",
  },
  "workspace.setup.stop.cancel": "Continua la configurazione",
  "workspace.setup.stop.confirm": "Annulla configurazione",
  "workspace.setup.stop.description":
    "{name} è già stato creato. Puoi completarne la configurazione nelle sue impostazioni.",
  "workspace.setup.stop.title": "Annullare la configurazione di {name}?",
  "workspace.setup.tools.enabled": "Scelti: {names}",
  "workspace.setup.vesk.title": "Che cosa può fare Vesk qui?",
};
