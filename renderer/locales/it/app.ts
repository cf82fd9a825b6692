/*
 * Supplies the Italian wording for the app's own state: connection and update banners, failures
 * while opening or closing a session, a required update, installation results and the developer
 * server setting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The session failures give different advice. The auth_failed and profile_failed texts say work
 * resumes once the connection returns, so they suit only failures that are retried; storage_failed
 * asks for free space, and secure_storage_failed asks the user to grant permission. Merging them
 * would lose the remedy. The install.updated text needs {version}, while install.done stands
 * alone.
 */
export const app: TranslationOf<typeof english, "it"> = {
  "app.banner.offline": "Sei offline.",
  "app.banner.reload": "Ricarica",
  "app.banner.restart": "Riavvia",
  "app.banner.unreachable": "Al momento Vesk non è raggiungibile. Nuovo tentativo in corso…",
  "app.banner.update": "È pronta una nuova versione di Vesk.",
  "app.session.auth_failed":
    "Vesk non è riuscito a verificare il tuo accesso. Se sei offline, riprenderà appena torna la connessione.",
  "app.session.loading": "Apertura di Vesk",
  "app.session.outdated": "Una versione più recente di Vesk ha usato i dati su questo dispositivo.",
  "app.session.profile_failed":
    "Vesk non è riuscito a caricare il tuo account. Se sei offline, riprenderà appena torna la connessione.",
  "app.session.reload": "Ricarica",
  "app.session.restart": "Riavvia Vesk",
  "app.session.secure_storage_failed":
    "Vesk non è riuscito ad aprire l'archivio protetto che custodisce il tuo accesso. Se il computer te lo chiede, dai l'autorizzazione.",
  "app.session.services_failed": "Vesk non è riuscito a completare l’avvio.",
  "app.session.sign_out_failed": "Vesk non è riuscito a completare l’uscita dal tuo account.",
  "app.session.storage_failed":
    "Vesk non è riuscito ad aprire i suoi dati su questo dispositivo. Controlla che ci sia spazio libero, poi riprova.",
  "app.session.teardown_failed": "Vesk non è riuscito a chiudere la sessione precedente.",
  "app.session.unavailable": "In questa versione di Vesk non è possibile accedere.",
  "app.update_required.action": "Aggiorna ora",
  "app.update_required.desc":
    "Questa versione di Vesk non è più supportata. Aggiorna per riprendere da dove avevi interrotto.",
  "app.update_required.title": "È disponibile un nuovo aggiornamento",
  "install.done": "Vesk è installato",
  "install.updated": "Vesk è aggiornato alla versione {version}",
  "settings.developer.active": "In uso: {url}",
  "settings.developer.reset": "Ripristina",
  "settings.developer.reset_failed": "Impossibile ripristinare il server. Riprova.",
  "settings.developer.restart": "Riavvia Vesk",
};
