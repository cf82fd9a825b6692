/*
 * Italian text for first-run setup. It covers the name and photo, bringing over what another
 * assistant knows, linking mail and other sources, notifications, signing in with a passkey and
 * importing saved passwords. Several mail entries separate a link that failed from one that
 * succeeded while the account is still being prepared, so the user knows whether to connect again
 * or just wait and retry.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * passwords.saved reads zero as nothing new to add, so 0 gives «Già nella Cassaforte» rather than
 * a failure, 1 gives «1 accesso salvato» and 12 gives «12 accessi salvati». partly_saved keeps the
 * number in each form and asks for a retry, because some logins are still left over.
 * connections.more drops the number for one: 1 is «Un altro», 4 is «Altri 4». {sheet} is the name
 * of the sign-in method and follows «usare», «Configura» and «Con», so it has to work without an
 * article. The 10 MB CSV limit is fixed in the text.
 */
export const onboarding: TranslationOf<typeof english, "it"> = {
  "assistant_import.action.continue": "Continua",
  "assistant_import.action.copy_again": "Copia di nuovo",
  "assistant_import.action.copy_prompt": "Copia prompt",
  "assistant_import.confirmation.description":
    "Incolla il prompt nel tuo assistente. Quello che sa di te arriverà a Vesk da solo.",
  "assistant_import.confirmation.title": "Copiato",
  "assistant_import.copied": "Copiato",
  "assistant_import.description":
    "Copia un prompt per l’assistente che hai usato finora, e Vesk partirà da quello che sa di te.",
  "assistant_import.error.unavailable": "Impossibile copiare il prompt. Riprova.",
  "assistant_import.status.expired": "Questo prompt è scaduto. Copiane uno nuovo.",
  "assistant_import.status.received": "Vesk ha imparato a conoscerti",
  "assistant_import.title": "Porta con te quello che sa il tuo assistente",
  "connectors.status.connected": "Collegato",
  "finance.accounts.error.pending": "Il collegamento è ancora in corso. Comparirà qui tra poco.",
  "gmail.accounts.main_thread_unavailable": "Vesk non è ancora pronto. Riprova tra un momento.",
  "gmail.connect.error": "Impossibile collegare Gmail. Controlla la connessione e riprova.",
  "gmail.onboarding.action.connect_gmail": "Collega Gmail",
  "gmail.onboarding.action.connect_icloud": "Collega iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Collega Outlook",
  "gmail.onboarding.assistant_description":
    "Vesk trova nelle email quello che ti serve, segue i tuoi programmi e prepara le bozze delle risposte.",
  "gmail.onboarding.assistant_title": "Lascia che Vesk ti aiuti con le email",
  "gmail.onboarding.permissions":
    "Vesk non ha ancora il permesso di cercare nelle tue email. Collega di nuovo Gmail e consentilo.",
  "gmail.onboarding.refresh_error": "Gmail è collegato, ma il tuo account non è ancora pronto. Riprova.",
  "mail.connect.error": "Impossibile collegare la tua casella di posta. Controlla la connessione e riprova.",
  "mail.onboarding.refresh_error":
    "La tua casella di posta è collegata, ma il tuo account non è ancora pronto. Riprova.",
  "onboarding.avatar.description": "Così gli altri sanno che sei tu.",
  "onboarding.avatar.error.save": "La tua foto non è stata salvata. Controlla la connessione e riprova.",
  "onboarding.avatar.title": "Aggiungi una foto",
  "onboarding.connections.calendar": "Vede quando hai tempo e aggiunge eventi",
  "onboarding.connections.connect_failed": "Collegamento non riuscito. Riprova.",
  "onboarding.connections.contacts": "Vesk riceve una copia dei tuoi contatti e sa di chi parli",
  "onboarding.connections.description":
    "Più cose Vesk può vedere, più cose può fare. Puoi cambiare idea in qualsiasi momento.",
  "onboarding.connections.files": "Trova e legge i tuoi documenti",
  "onboarding.connections.messages":
    "Vede a chi scrivi, trova quello che è stato detto e scrive messaggi per te",
  "onboarding.connections.more": {
    zero: "Altro",
    one: "Un altro",
    many: "Altri {count}",
    other: "Altri {count}",
  },
  "onboarding.connections.notes": "Trova e aggiunge note",
  "onboarding.connections.reminders": "Legge i tuoi elenchi e li tiene aggiornati",
  "onboarding.connections.screen": "Vede quello che stai guardando e ti aiuta",
  "onboarding.connections.skip": "Salta",
  "onboarding.connections.title": "Che cosa può usare Vesk?",
  "onboarding.error.complete": "Non ha funzionato. Riprova.",
  "onboarding.error.load":
    "Vesk non è riuscito ad aprire il tuo account. Controlla la connessione e riprova.",
  "onboarding.name.error.save": "Il tuo nome non è stato salvato. Controlla la connessione e riprova.",
  "onboarding.name.placeholder": "Il tuo nome",
  "onboarding.name.title": "Come possiamo chiamarti?",
  "onboarding.next": "Avanti",
  "onboarding.notifications.description":
    "Vesk ti avvisa quando qualcuno scrive e quando ha finito qualcosa per te.",
  "onboarding.notifications.title": "Non perderti nulla",
  "onboarding.notifications.turn_on": "Attiva notifiche",
  "onboarding.passkey.add_failed": "Impossibile configurare {sheet}. Riprova.",
  "onboarding.passkey.added": "Ora puoi usare {sheet}",
  "onboarding.passkey.enable": "Configura {sheet}",
  "onboarding.passkey.title": "Accedi senza codice",
  "onboarding.passkey.use_sheet": "Con {sheet}, solo tu entri nel tuo account.",
  "onboarding.passwords.failed": "Le tue password non sono state salvate. Riprova.",
  "onboarding.passwords.from_chrome": "Conserva nella cassaforte le tue credenziali di Chrome",
  "onboarding.passwords.from_export": "Conserva nella cassaforte le credenziali esportate da un browser",
  "onboarding.passwords.imported": "Importate",
  "onboarding.passwords.invalid":
    "Questo non è un file di password. Scegli un’esportazione CSV di massimo 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} credenziali di accesso salvate. Riprova per salvare le altre.",
    one: "{count} credenziale di accesso salvata. Riprova per le altre.",
    many: "{count} credenziali di accesso salvate. Riprova per le altre.",
    other: "{count} credenziali di accesso salvate. Riprova per le altre.",
  },
  "onboarding.passwords.saved": {
    zero: "Già nella Cassaforte",
    one: "{count} accesso salvato nella Cassaforte",
    many: "{count} accessi salvati nella Cassaforte",
    other: "{count} accessi salvati nella Cassaforte",
  },
  "onboarding.progress": "Avanzamento",
};
