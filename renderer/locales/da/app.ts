/*
 * Supplies the Danish texts for the state of the application as a whole: the connection and update
 * banners, failures while a session opens or closes, a forced update, installation notices and the
 * developer server setting. The session failures have separate texts because the remedy differs,
 * such as waiting for a connection, granting access to secure storage or freeing disk space.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The sign-in and profile failures tell the person that Vesk carries on once it is online again,
 * whereas the storage failure asks them to check the free space and retry. Keep that difference
 * when rewording. {version} and {url} are filled in by the caller.
 */
export const app: TranslationOf<typeof english, "da"> = {
  "app.banner.offline": "Du er offline.",
  "app.banner.reload": "Indlæs igen",
  "app.banner.restart": "Genstart",
  "app.banner.unreachable": "Vesk kan ikke nås lige nu. Prøver igen…",
  "app.banner.update": "En ny version af Vesk er klar.",
  "app.session.auth_failed":
    "Vesk kunne ikke tjekke dit login. Hvis du er offline, fortsætter Vesk, så snart du er online igen.",
  "app.session.loading": "Åbner Vesk",
  "app.session.outdated": "En nyere version af Vesk har brugt dataene på denne enhed.",
  "app.session.profile_failed":
    "Vesk kunne ikke indlæse din konto. Hvis du er offline, fortsætter Vesk, så snart du er online igen.",
  "app.session.reload": "Indlæs igen",
  "app.session.restart": "Genstart Vesk",
  "app.session.secure_storage_failed":
    "Vesk kunne ikke få fat i det sikre lager, hvor dit login ligger. Giv adgang, hvis din computer spørger.",
  "app.session.services_failed": "Vesk kunne ikke starte helt op.",
  "app.session.sign_out_failed": "Vesk kunne ikke logge dig helt ud.",
  "app.session.storage_failed":
    "Vesk kunne ikke åbne sine data på denne enhed. Tjek, at der er ledig plads, og prøv igen.",
  "app.session.teardown_failed": "Vesk kunne ikke lukke din seneste session.",
  "app.session.unavailable": "Du kan ikke logge ind i denne version af Vesk.",
  "app.update_required.action": "Opdater nu",
  "app.update_required.desc":
    "Denne version af Vesk understøttes ikke længere. Opdater, og fortsæt, hvor du slap.",
  "app.update_required.title": "Tid til en opdatering",
  "install.done": "Vesk er installeret",
  "install.updated": "Vesk er opdateret til version {version}",
  "settings.developer.active": "Bruger {url}",
  "settings.developer.reset": "Nulstil",
  "settings.developer.reset_failed": "Serveren kunne ikke nulstilles. Prøv igen.",
  "settings.developer.restart": "Genstart Vesk",
};
