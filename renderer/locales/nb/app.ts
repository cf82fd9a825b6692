/*
 * Holds the Bokmål text for the app's own condition: connection and update banners, session start
 * and sign-out problems, required updates, install notices and the developer server setting. It is
 * a constant map typed from the English group. The "settings.developer." keys sit here although
 * the catalogue also has a developer group, so search by key before adding one.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * Each session failure has its own message because the advice differs: the storage text asks for
 * free space, while the secure storage text asks the user to grant access. The banner says "Start
 * på nytt" and the session text "Start Vesk på nytt", so they are separate keys. {version} and
 * {url} are inserted as given.
 */
export const app: TranslationOf<typeof english, "nb"> = {
  "app.banner.offline": "Du er ikke på nett.",
  "app.banner.reload": "Last inn på nytt",
  "app.banner.restart": "Start på nytt",
  "app.banner.unreachable": "Får ikke kontakt med Vesk akkurat nå. Prøver igjen …",
  "app.banner.update": "En ny versjon av Vesk er klar.",
  "app.session.auth_failed":
    "Kunne ikke kontrollere innloggingen din. Hvis du ikke er på nett, fortsetter Vesk så snart du er tilbake.",
  "app.session.loading": "Åpner Vesk",
  "app.session.outdated": "En nyere versjon av Vesk har brukt dataene på denne enheten.",
  "app.session.profile_failed":
    "Kunne ikke laste inn kontoen din. Hvis du ikke er på nett, fortsetter Vesk så snart du er tilbake.",
  "app.session.reload": "Last inn på nytt",
  "app.session.restart": "Start Vesk på nytt",
  "app.session.secure_storage_failed":
    "Kunne ikke åpne den sikre lagringen som tar vare på innloggingen din. Gi tilgang hvis datamaskinen spør.",
  "app.session.services_failed": "Kunne ikke fullføre oppstarten av Vesk.",
  "app.session.sign_out_failed": "Kunne ikke fullføre utloggingen.",
  "app.session.storage_failed":
    "Kunne ikke åpne dataene til Vesk på denne enheten. Sjekk at det er ledig plass, og prøv igjen.",
  "app.session.teardown_failed": "Kunne ikke avslutte den forrige økten din.",
  "app.session.unavailable": "Innlogging er ikke tilgjengelig i denne versjonen av Vesk.",
  "app.update_required.action": "Oppdater nå",
  "app.update_required.desc":
    "Denne versjonen av Vesk støttes ikke lenger. Oppdater for å fortsette der du slapp.",
  "app.update_required.title": "På tide med en oppdatering",
  "install.done": "Vesk er installert",
  "install.updated": "Vesk er oppdatert til versjon {version}",
  "settings.developer.active": "Bruker {url}",
  "settings.developer.reset": "Tilbakestill",
  "settings.developer.reset_failed": "Kunne ikke tilbakestille serveren. Prøv igjen.",
  "settings.developer.restart": "Start Vesk på nytt",
};
