/*
 * Holds the Portuguese text for account and privacy settings: deleting the account, the backup
 * email, online visibility, passkeys, signing out everywhere and texting the assistant.
 * Destructive actions come as small sets of keys, with a title that asks, a message that states
 * the consequence, an action label and a failure text. Those sets are read together on one
 * decision, so a change to one string should be checked against its siblings. The backup email
 * wording is shared with the security catalogue, which holds the steps for confirming identity and
 * the code errors under the same "settings.backup_email" prefix.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { privacy as english } from "@/renderer/locales/en/privacy";

/**
 * Several strings state rules the user relies on, so they must change along with the behaviour:
 * hiding online status also hides other people's, signing out everywhere includes the current
 * device, and removing a passkey needs one on this device. {workspaces} takes the names of the
 * workspaces whose ownership should be handed over before deletion. "Adicionada" and "Usada" are
 * feminine because they describe "chave de acesso"; a different noun would need new endings. Some
 * texts repeat under different keys, such as the delete button and its confirmation, so editing
 * one leaves the other as it was.
 */
export const privacy: TranslationOf<typeof english, "pt-BR"> = {
  "app.account.delete.action": "Excluir conta",
  "app.account.delete.confirm_action": "Excluir conta",
  "app.account.delete.confirmation_message":
    "Isso exclui seu perfil, suas conversas e tudo o que o Vesk lembra sobre você. Não é possível desfazer.",
  "app.account.delete.confirmation_title": "Excluir sua conta?",
  "app.account.delete.failed": "Sua conta não foi excluída. Tente novamente.",
  "app.account.delete.irreversible": "Não é possível desfazer isso.",
  "app.account.delete.shared_workspaces":
    "Se outras pessoas ainda precisarem de {workspaces}, transfira a propriedade antes.",
  "email_suggestions.detail": "O Vesk sugere o que fazer a partir dos seus e-mails.",
  "email_suggestions.error": "Não é possível acessar as sugestões de e-mail agora. Tente novamente.",
  "email_suggestions.title": "Sugestões de e-mail",
  "extension.share.continue_in_vesk": "Continuar no Vesk",
  "settings.backup_email.add.message":
    "Com um endereço reserva, você pode confirmar que é você até quando não consegue acessar seu e-mail de sempre.",
  "settings.backup_email.add.send_code": "Enviar código",
  "settings.backup_email.add.title": "Adicionar e-mail reserva",
  "settings.backup_email.remove.action": "Remover",
  "settings.backup_email.remove.failed": "Seu e-mail reserva não foi removido. Tente novamente.",
  "settings.backup_email.remove.label": "Remover e-mail reserva",
  "settings.backup_email.remove.message": "Você não poderá mais confirmar que é você com {email}.",
  "settings.backup_email.remove.title": "Remover seu e-mail reserva?",
  "settings.copy_row.copy": "Copiar {title}",
  "settings.last_seen_online.off":
    "Ninguém vê quando você está online, e você não vê quando os outros estão.",
  "settings.last_seen_online.on":
    "Os outros veem quando você está ou esteve online, e você vê o mesmo sobre eles.",
  "settings.last_seen_online.title": "Visto por último e online",
  "settings.last_seen_online.toggle": "Mostrar quando estou online",
  "settings.passkeys.add": "Adicionar",
  "settings.passkeys.added": "Adicionada em {date}",
  "settings.passkeys.checking": "Procurando suas chaves de acesso…",
  "settings.passkeys.last_used": "Usada pela última vez em {date}",
  "settings.passkeys.load_failed": "Não foi possível carregar suas chaves de acesso.",
  "settings.passkeys.needs_pin":
    "A chave de acesso não foi adicionada. É preciso um Mac com uma senha, ou o Windows 11 com um PIN.",
  "settings.passkeys.not_added":
    "A chave de acesso não foi adicionada. Talvez este dispositivo já tenha uma.",
  "settings.passkeys.removal_needs_own":
    "Para remover, é preciso uma chave de acesso neste dispositivo. Se ainda não houver, adicione uma primeiro.",
  "settings.passkeys.remove": "Remover",
  "settings.passkeys.remove_all": "Remover todas as chaves de acesso",
  "settings.passkeys.remove_all_action": "Remover todas",
  "settings.passkeys.remove_all_title": "Remover todas as chaves de acesso?",
  "settings.passkeys.remove_named": "Remover {name}",
  "settings.passkeys.remove_title": "Remover esta chave de acesso?",
  "settings.passkeys.title": "Chaves de acesso",
  "settings.passkeys.touch_id": "Chave de acesso neste dispositivo",
  "settings.passkeys.touch_id_detail": "Entre do mesmo jeito que desbloqueia este dispositivo.",
  "settings.privacy.connectors_detail": "As contas e fontes que o Vesk pode usar",
  "settings.privacy.phone_number": "Número de telefone",
  "settings.privacy.sign_in_email": "E-mail",
  "settings.privacy.sign_in_group": "Acesso à conta",
  "settings.privacy.your_data": "Seus dados",
  "settings.profile.backup_email": "E-mail reserva",
  "settings.profile.backup_email_failed": "Não foi possível carregar",
  "settings.profile.email": "E-mail",
  "settings.profile.email_not_set": "Não definido",
  "settings.profile.passkey_remove.action": "Remover",
  "settings.profile.passkey_remove.failed": "Nada foi removido. Tente novamente.",
  "settings.profile.passkey_remove.message":
    "Você vai sair do Vesk agora e precisará de outra forma de entrar novamente.",
  "settings.profile.passkey_setup.failed": "A chave de acesso não foi adicionada. Tente novamente.",
  "settings.profile.phone_not_set": "Não definido",
  "settings.sign_out_everywhere.action": "Sair em todos os dispositivos",
  "settings.sign_out_everywhere.detail": "Em todos os seus dispositivos, inclusive neste",
  "settings.sign_out_everywhere.failed":
    "O Vesk não conseguiu sair da sua conta em todos os dispositivos. Tente novamente.",
  "text_vesk.finish_setup": "Termine de configurar o Vesk primeiro. Depois você volta para cá.",
  "text_vesk.open_chat": "Abrir conversa",
  "text_vesk.ready": "Agora você pode mandar mensagens para o Vesk",
  "text_vesk.ready_detail": "O que você mandar por mensagem do celular aparece na sua conversa.",
};
