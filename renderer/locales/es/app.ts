/*
 * Covers the `es` text for the state of the app as a whole: connection banners, failures while
 * opening or closing a session, required updates and a few developer settings. The keys follow
 * several prefixes, which works because a message is identified by its full key and not by the
 * file it sits in.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * `auth_failed` and `profile_failed` tell the person that work resumes once the connection
 * returns, so they ask for no action. `storage_failed` instead asks them to check free space and
 * try again, and `secure_storage_failed` to grant access. "Recargar" and "Reiniciar" are separate
 * actions and should not be merged. {version} follows "la versión", so its value needs no such
 * word of its own.
 */
export const app: TranslationOf<typeof english, "es"> = {
  "app.banner.offline": "No tienes conexión.",
  "app.banner.reload": "Recargar",
  "app.banner.restart": "Reiniciar",
  "app.banner.unreachable": "Ahora mismo no se puede conectar con Vesk. Reintentando…",
  "app.banner.update": "Ya está lista una nueva versión de Vesk.",
  "app.session.auth_failed":
    "Vesk no ha podido comprobar tu sesión. Si no tienes conexión, seguirá en cuanto la recuperes.",
  "app.session.loading": "Abriendo Vesk",
  "app.session.outdated": "Una versión más reciente de Vesk ha usado los datos de este dispositivo.",
  "app.session.profile_failed":
    "Vesk no ha podido cargar tu cuenta. Si no tienes conexión, seguirá en cuanto la recuperes.",
  "app.session.reload": "Recargar",
  "app.session.restart": "Reiniciar Vesk",
  "app.session.secure_storage_failed":
    "Vesk no ha podido acceder al almacenamiento seguro que guarda tu sesión. Permite el acceso si tu ordenador te lo pide.",
  "app.session.services_failed": "Vesk no ha podido terminar de arrancar.",
  "app.session.sign_out_failed": "Vesk no ha podido terminar de cerrar tu sesión.",
  "app.session.storage_failed":
    "Vesk no ha podido abrir sus datos en este dispositivo. Comprueba que haya espacio libre e inténtalo de nuevo.",
  "app.session.teardown_failed": "Vesk no ha podido cerrar tu última sesión.",
  "app.session.unavailable": "En esta versión de Vesk no se puede iniciar sesión.",
  "app.update_required.action": "Actualizar ahora",
  "app.update_required.desc":
    "Esta versión de Vesk ya no tiene soporte. Actualízala para seguir donde lo dejaste.",
  "app.update_required.title": "Es hora de actualizar",
  "install.done": "Vesk está instalado",
  "install.updated": "Vesk se ha actualizado a la versión {version}",
  "settings.developer.active": "En uso: {url}",
  "settings.developer.reset": "Restablecer",
  "settings.developer.reset_failed": "No se ha podido restablecer el servidor. Inténtalo de nuevo.",
  "settings.developer.restart": "Reiniciar Vesk",
};
