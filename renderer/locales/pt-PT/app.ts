/*
 * Gives the European Portuguese text for the app's overall condition: connection and update
 * banners, startup and session failures, a required update, and installation. It also holds a few
 * settings.developer entries about the server in use, so that prefix does not mean the text
 * belongs to another group. The banner separates two situations that look alike to a person: being
 * offline, and being unable to reach the service, where the text says a retry is under way.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * The failure texts promise different things, so they are not interchangeable. auth_failed and
 * profile_failed say that startup continues by itself once the connection returns, whereas
 * storage_failed asks the person to check free space and try again, and secure_storage_failed asks
 * them to allow access if the computer prompts. Changing what happens after one of these failures
 * means revisiting its sentence. "Recarregar" and "Reiniciar" are kept apart because reloading and
 * restarting are different actions, even though both appear in the banner and session entries.
 */
export const app: TranslationOf<typeof english, "pt-PT"> = {
  "app.banner.offline": "Estás sem ligação à Internet.",
  "app.banner.reload": "Recarregar",
  "app.banner.restart": "Reiniciar",
  "app.banner.unreachable": "De momento, não é possível contactar o Vesk. A tentar novamente…",
  "app.banner.update": "Está pronta uma nova versão do Vesk.",
  "app.session.auth_failed":
    "O Vesk não conseguiu verificar o teu início de sessão. Se estiveres sem Internet, o arranque continua assim que a ligação voltar.",
  "app.session.loading": "A abrir o Vesk",
  "app.session.outdated": "Uma versão mais recente do Vesk usou os dados deste dispositivo.",
  "app.session.profile_failed":
    "O Vesk não conseguiu carregar a tua conta. Se estiveres sem Internet, o arranque continua assim que a ligação voltar.",
  "app.session.reload": "Recarregar",
  "app.session.restart": "Reiniciar o Vesk",
  "app.session.secure_storage_failed":
    "O Vesk não conseguiu aceder ao armazenamento seguro que guarda o teu início de sessão. Se o computador pedir, permite o acesso.",
  "app.session.services_failed": "O Vesk não conseguiu acabar de arrancar.",
  "app.session.sign_out_failed": "O Vesk não conseguiu terminar completamente a tua sessão.",
  "app.session.storage_failed":
    "O Vesk não conseguiu abrir os seus dados neste dispositivo. Verifica se há espaço livre e tenta novamente.",
  "app.session.teardown_failed": "O Vesk não conseguiu fechar a tua última sessão.",
  "app.session.unavailable": "Não é possível iniciar sessão nesta versão do Vesk.",
  "app.update_required.action": "Atualizar agora",
  "app.update_required.desc":
    "Esta versão do Vesk já não é suportada. Atualiza para continuares onde ficaste.",
  "app.update_required.title": "Está na hora de atualizar",
  "install.done": "O Vesk está instalado",
  "install.updated": "O Vesk foi atualizado para a versão {version}",
  "settings.developer.active": "Em uso: {url}",
  "settings.developer.reset": "Repor",
  "settings.developer.reset_failed": "Não foi possível repor o servidor. Tenta novamente.",
  "settings.developer.restart": "Reiniciar o Vesk",
};
