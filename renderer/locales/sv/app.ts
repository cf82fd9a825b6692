/*
 * Holds the Swedish text for starting the app, losing the connection, updating and restarting,
 * plus a few developer server settings. The session messages name the stage that failed, such as
 * checking the sign-in, fetching the account or opening local data.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The two storage failures need different help: secure storage asks the user to allow access,
 * local data asks for free space. The update banner announces a ready version, while the
 * required-update text says this one is no longer supported, so the tone differs on purpose in
 * meaning. The sign-in and account errors promise that Vesk continues once online, so no retry
 * step is given.
 */
export const app: TranslationOf<typeof english, "sv"> = {
  "app.banner.offline": "Du är offline.",
  "app.banner.reload": "Läs in igen",
  "app.banner.restart": "Starta om",
  "app.banner.unreachable": "Det går inte att nå Vesk just nu. Försöker igen…",
  "app.banner.update": "En ny version av Vesk är klar.",
  "app.session.auth_failed":
    "Det gick inte att kontrollera din inloggning. Om du är offline fortsätter Vesk så fort du är online igen.",
  "app.session.loading": "Öppnar Vesk",
  "app.session.outdated": "En nyare version av Vesk har använt dina data på den här enheten.",
  "app.session.profile_failed":
    "Det gick inte att hämta ditt konto. Om du är offline fortsätter Vesk så fort du är online igen.",
  "app.session.reload": "Läs in igen",
  "app.session.restart": "Starta om Vesk",
  "app.session.secure_storage_failed":
    "Det gick inte att nå den säkra lagringen där din inloggning finns. Tillåt åtkomst om datorn frågar.",
  "app.session.services_failed": "Det gick inte att starta Vesk helt.",
  "app.session.sign_out_failed": "Det gick inte att logga ut dig helt.",
  "app.session.storage_failed":
    "Det gick inte att öppna Vesks data på den här enheten. Se till att det finns ledigt utrymme och försök igen.",
  "app.session.teardown_failed": "Det gick inte att avsluta din förra session.",
  "app.session.unavailable": "Det går inte att logga in i den här versionen av Vesk.",
  "app.update_required.action": "Uppdatera nu",
  "app.update_required.desc":
    "Den här versionen av Vesk stöds inte längre. Uppdatera och fortsätt där du var.",
  "app.update_required.title": "Dags att uppdatera",
  "install.done": "Vesk är installerat",
  "install.updated": "Vesk är uppdaterat till version {version}",
  "settings.developer.active": "Använder {url}",
  "settings.developer.reset": "Återställ",
  "settings.developer.reset_failed": "Det gick inte att återställa servern. Försök igen.",
  "settings.developer.restart": "Starta om Vesk",
};
