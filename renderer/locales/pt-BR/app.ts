/*
 * Covers app-wide states: connection and update banners, failures while a session starts or ends,
 * required upgrades, installation results and the developer server setting. The session failures
 * have separate messages because the user's next step differs from one to another.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { app as english } from "@/renderer/locales/en/app";

/**
 * `secure_storage_failed` asks the user to grant access to the store that holds the sign-in, while
 * `storage_failed` asks them to check free space, so merging the two would send people to the
 * wrong remedy. `auth_failed` and `profile_failed` say that Vesk continues once the connection
 * returns; that promise has to match how the app behaves. The `settings.developer.*` keys live
 * here even though a separate `developer` module exists in the catalogue.
 */
export const app: TranslationOf<typeof english, "pt-BR"> = {
  "app.banner.offline": "Você está offline.",
  "app.banner.reload": "Recarregar",
  "app.banner.restart": "Reiniciar",
  "app.banner.unreachable": "Não dá para acessar o Vesk agora. Tentando novamente…",
  "app.banner.update": "Há uma nova versão do Vesk pronta.",
  "app.session.auth_failed":
    "O Vesk não conseguiu verificar seu acesso. Se você estiver offline, ele continua assim que a conexão voltar.",
  "app.session.loading": "Abrindo o Vesk",
  "app.session.outdated": "Uma versão mais nova do Vesk usou os dados deste dispositivo.",
  "app.session.profile_failed":
    "O Vesk não conseguiu carregar sua conta. Se você estiver offline, ele continua assim que a conexão voltar.",
  "app.session.reload": "Recarregar",
  "app.session.restart": "Reiniciar o Vesk",
  "app.session.secure_storage_failed":
    "O Vesk não conseguiu acessar o armazenamento seguro que guarda seu acesso. Permita o acesso se o computador pedir.",
  "app.session.services_failed": "O Vesk não conseguiu terminar de iniciar.",
  "app.session.sign_out_failed": "O Vesk não conseguiu terminar de sair da sua conta.",
  "app.session.storage_failed":
    "O Vesk não conseguiu abrir os dados dele neste dispositivo. Veja se há espaço livre e tente novamente.",
  "app.session.teardown_failed": "O Vesk não conseguiu encerrar sua última sessão.",
  "app.session.unavailable": "Não é possível entrar com esta versão do Vesk.",
  "app.update_required.action": "Atualizar agora",
  "app.update_required.desc":
    "Esta versão do Vesk não é mais compatível. Atualize para continuar de onde parou.",
  "app.update_required.title": "Hora de atualizar",
  "install.done": "O Vesk está instalado",
  "install.updated": "O Vesk foi atualizado para a versão {version}",
  "settings.developer.active": "Usando {url}",
  "settings.developer.reset": "Redefinir",
  "settings.developer.reset_failed": "Não foi possível redefinir o servidor. Tente novamente.",
  "settings.developer.restart": "Reiniciar o Vesk",
};
