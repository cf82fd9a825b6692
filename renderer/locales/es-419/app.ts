/*
 * Latin American Spanish wording for the app's own state: offline and update banners, trouble
 * while opening or closing a session, forced updates, installation and the developer's choice of
 * server. It only supplies strings to the es-419 table; which of them appears is decided by the
 * code that looks them up.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * "auth_failed" and "profile_failed" promise that Vesk goes on by itself once the connection is
 * back, so their wording has to change if that behaviour does. "storage_failed" asks for free
 * space and "secure_storage_failed" for permission; they name different stores and aren't
 * interchangeable. The settings.developer keys live here despite their prefix, so look for a key
 * by its full name and not by its first words.
 */
export const app: TranslationOf<typeof english, "es-419"> = {
  "app.banner.offline": "No tienes conexión.",
  "app.banner.reload": "Volver a cargar",
  "app.banner.restart": "Reiniciar",
  "app.banner.unreachable": "No se puede contactar a Vesk en este momento. Reintentando…",
  "app.banner.update": "Ya está lista una nueva versión de Vesk.",
  "app.session.auth_failed":
    "Vesk no pudo comprobar tu inicio de sesión. Si no tienes conexión, continuará en cuanto la recuperes.",
  "app.session.loading": "Abriendo Vesk",
  "app.session.outdated": "Una versión más reciente de Vesk usó los datos de este dispositivo.",
  "app.session.profile_failed":
    "Vesk no pudo cargar tu cuenta. Si no tienes conexión, continuará en cuanto la recuperes.",
  "app.session.reload": "Volver a cargar",
  "app.session.restart": "Reiniciar Vesk",
  "app.session.secure_storage_failed":
    "Vesk no pudo acceder al almacenamiento seguro donde se guarda tu inicio de sesión. Permite el acceso si tu computadora lo pide.",
  "app.session.services_failed": "Vesk no pudo terminar de iniciarse.",
  "app.session.sign_out_failed": "Vesk no pudo terminar de cerrar tu sesión.",
  "app.session.storage_failed":
    "Vesk no pudo abrir sus datos en este dispositivo. Revisa que haya espacio libre y vuelve a intentarlo.",
  "app.session.teardown_failed": "Vesk no pudo cerrar tu última sesión.",
  "app.session.unavailable": "No es posible iniciar sesión en esta versión de Vesk.",
  "app.update_required.action": "Actualizar ahora",
  "app.update_required.desc":
    "Esta versión de Vesk ya no recibe soporte. Actualízala para seguir donde te quedaste.",
  "app.update_required.title": "Es hora de actualizar",
  "install.done": "Vesk está instalado",
  "install.updated": "Vesk se actualizó a la versión {version}",
  "settings.developer.active": "En uso: {url}",
  "settings.developer.reset": "Restablecer",
  "settings.developer.reset_failed": "No se pudo restablecer el servidor. Vuelve a intentarlo.",
  "settings.developer.restart": "Reiniciar Vesk",
};
