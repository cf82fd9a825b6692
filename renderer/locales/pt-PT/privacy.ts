/*
 * Holds the European Portuguese text for account deletion, e-mail suggestions, the backup e-mail,
 * online visibility, passkeys, signing out everywhere and texting the app. The object is a flat
 * map from dotted message keys to strings, checked against a type derived from the English privacy
 * messages. Key prefixes do not map one to one onto modules: other settings.backup_email messages
 * live in the security catalogue, and other settings.profile messages in the profile catalogue.
 * Someone rewording either topic has to read both places to keep the terms alike. Failure messages
 * generally state what did not happen and then invite another attempt.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { privacy as english } from "@/renderer/locales/en/privacy";

/**
 * Words in braces are slots for runtime values, so their names must survive any rewording. The
 * sentence around a slot also limits its value: {date} follows the preposition "a", so "3 de maio"
 * gives "Adicionada a 3 de maio". That participle is feminine because it agrees with "chave de
 * acesso"; a different term for passkey would mean changing it too. {workspaces} sits where
 * nothing agrees with it in number, so one name or a joined list both fit. The online visibility
 * texts describe a two-way rule: hiding your own status also hides other people's from you, and
 * both strings must keep saying so.
 */
export const privacy: TranslationOf<typeof english, "pt-PT"> = {
  "app.account.delete.action": "Eliminar conta",
  "app.account.delete.confirm_action": "Eliminar conta",
  "app.account.delete.confirmation_message":
    "Isto elimina o teu perfil, as tuas conversas e tudo o que o Vesk sabe sobre ti. Não pode ser desfeito.",
  "app.account.delete.confirmation_title": "Eliminar a tua conta?",
  "app.account.delete.failed": "A tua conta não foi eliminada. Tenta novamente.",
  "app.account.delete.irreversible": "Isto não pode ser desfeito.",
  "app.account.delete.shared_workspaces":
    "Se outras pessoas ainda precisarem de {workspaces}, transfere primeiro a titularidade.",
  "email_suggestions.detail": "O Vesk sugere coisas a fazer a partir do teu e-mail.",
  "email_suggestions.error": "De momento, as sugestões do e-mail não estão acessíveis. Tenta novamente.",
  "email_suggestions.title": "Sugestões do e-mail",
  "extension.share.continue_in_vesk": "Continuar no Vesk",
  "settings.backup_email.add.message":
    "Com um endereço alternativo, podes confirmar a tua identidade até quando não consegues aceder ao teu e-mail habitual.",
  "settings.backup_email.add.send_code": "Enviar código",
  "settings.backup_email.add.title": "Adicionar e-mail alternativo",
  "settings.backup_email.remove.action": "Remover",
  "settings.backup_email.remove.failed": "O teu e-mail alternativo não foi removido. Tenta novamente.",
  "settings.backup_email.remove.label": "Remover e-mail alternativo",
  "settings.backup_email.remove.message": "Deixas de poder confirmar com {email} que és tu.",
  "settings.backup_email.remove.title": "Remover o teu e-mail alternativo?",
  "settings.copy_row.copy": "Copiar {title}",
  "settings.last_seen_online.off":
    "Ninguém vê quando estás online, e tu não vês quando as outras pessoas estão.",
  "settings.last_seen_online.on":
    "As outras pessoas veem se estás online ou quando estiveste pela última vez, e tu vês o mesmo sobre elas.",
  "settings.last_seen_online.title": "Última atividade e online",
  "settings.last_seen_online.toggle": "Mostrar quando estou online",
  "settings.passkeys.add": "Adicionar",
  "settings.passkeys.added": "Adicionada a {date}",
  "settings.passkeys.checking": "A procurar as tuas chaves de acesso…",
  "settings.passkeys.last_used": "Última utilização a {date}",
  "settings.passkeys.load_failed": "Não foi possível carregar as tuas chaves de acesso.",
  "settings.passkeys.needs_pin":
    "A chave de acesso não foi adicionada. É preciso um Mac com uma palavra-passe, ou o Windows 11 com um PIN.",
  "settings.passkeys.not_added":
    "A chave de acesso não foi adicionada. Talvez este dispositivo já tenha uma.",
  "settings.passkeys.removal_needs_own":
    "Para remover, é precisa uma chave de acesso neste dispositivo. Se ainda não houver, adiciona uma primeiro.",
  "settings.passkeys.remove": "Remover",
  "settings.passkeys.remove_all": "Remover todas as chaves de acesso",
  "settings.passkeys.remove_all_action": "Remover todas",
  "settings.passkeys.remove_all_title": "Remover todas as chaves de acesso?",
  "settings.passkeys.remove_named": "Remover {name}",
  "settings.passkeys.remove_title": "Remover esta chave de acesso?",
  "settings.passkeys.title": "Chaves de acesso",
  "settings.passkeys.touch_id": "Chave de acesso neste dispositivo",
  "settings.passkeys.touch_id_detail": "Inicia sessão da mesma forma que desbloqueias este dispositivo.",
  "settings.privacy.connectors_detail": "As contas e fontes que o Vesk pode usar",
  "settings.privacy.phone_number": "Número de telefone",
  "settings.privacy.sign_in_email": "E-mail",
  "settings.privacy.sign_in_group": "Início de sessão",
  "settings.privacy.your_data": "Os teus dados",
  "settings.profile.backup_email": "E-mail alternativo",
  "settings.profile.backup_email_failed": "Não foi possível carregar",
  "settings.profile.email": "E-mail",
  "settings.profile.email_not_set": "Não definido",
  "settings.profile.passkey_remove.action": "Remover",
  "settings.profile.passkey_remove.failed": "Nada foi removido. Tenta novamente.",
  "settings.profile.passkey_remove.message":
    "A tua sessão no Vesk termina agora, e precisas de outra forma de a iniciar novamente.",
  "settings.profile.passkey_setup.failed": "A chave de acesso não foi adicionada. Tenta novamente.",
  "settings.profile.phone_not_set": "Não definido",
  "settings.sign_out_everywhere.action": "Terminar sessão em todo o lado",
  "settings.sign_out_everywhere.detail": "Em todos os teus dispositivos, incluindo este",
  "settings.sign_out_everywhere.failed":
    "O Vesk não conseguiu terminar a tua sessão em todo o lado. Tenta novamente.",
  "text_vesk.finish_setup": "Primeiro, acaba de configurar o Vesk. Depois, voltas aqui.",
  "text_vesk.open_chat": "Abrir conversa",
  "text_vesk.ready": "Já podes enviar SMS ao Vesk",
  "text_vesk.ready_detail": "O que envias por SMS do teu telemóvel aparece na tua conversa.",
};
