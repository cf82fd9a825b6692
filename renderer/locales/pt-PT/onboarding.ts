/*
 * European Portuguese text for first-time setup: name, photo, notifications, passkey, passwords,
 * connected services and bringing over what another assistant knows. Mail errors separate a
 * connection that failed from a mailbox that is connected while the account is not yet ready.
 * Several keys carry prefixes such as gmail, mail, finance and connectors, so searching for
 * "onboarding" alone will miss them. Text about access says what the assistant can see or do,
 * because the user decides on that basis what to connect.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * passwords.saved treats zero as its own case: 0 gives "Já estão no teu Cofre", meaning there was
 * nothing new to store, while 1 and 12 state how many logins were saved. partly_saved keeps the
 * number at zero, because the user still has to retry for the rest. connections.more gives a bare
 * "Mais" at zero and "Mais 4" for 4. "Importadas" agrees with "palavras-passe". The 10 MB limit is
 * part of the sentence in passwords.invalid, so it has to follow the limit in force. {sheet}
 * follows "Com" and "usar" with no article, so its value should read well without one.
 */
export const onboarding: TranslationOf<typeof english, "pt-PT"> = {
  "assistant_import.action.continue": "Continuar",
  "assistant_import.action.copy_again": "Copiar novamente",
  "assistant_import.action.copy_prompt": "Copiar prompt",
  "assistant_import.confirmation.description":
    "Cola o prompt no teu assistente. O que ele sabe sobre ti chega depois sozinho ao Vesk.",
  "assistant_import.confirmation.title": "Copiado",
  "assistant_import.copied": "Copiado",
  "assistant_import.description":
    "Copia um prompt para o assistente que tens usado, e o Vesk começa já com o que ele sabe sobre ti.",
  "assistant_import.error.unavailable": "Não foi possível copiar o prompt. Tenta novamente.",
  "assistant_import.status.expired": "Este prompt expirou. Copia um novo.",
  "assistant_import.status.received": "O Vesk já te conhece",
  "assistant_import.title": "Traz o que o teu assistente sabe",
  "connectors.status.connected": "Ligado",
  "finance.accounts.error.pending": "Ainda a ligar. Aparece aqui em breve.",
  "gmail.accounts.main_thread_unavailable": "O Vesk ainda não está pronto. Tenta novamente daqui a pouco.",
  "gmail.connect.error":
    "Não foi possível ligar o Gmail. Verifica a tua ligação à Internet e tenta novamente.",
  "gmail.onboarding.action.connect_gmail": "Ligar o Gmail",
  "gmail.onboarding.action.connect_icloud": "Ligar o iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Ligar o Outlook",
  "gmail.onboarding.assistant_description":
    "O Vesk encontra nele aquilo de que precisas, acompanha os teus planos e prepara rascunhos das tuas respostas.",
  "gmail.onboarding.assistant_title": "Deixa o Vesk ajudar com o teu e-mail",
  "gmail.onboarding.permissions":
    "O Vesk ainda não tem autorização para pesquisar o teu e-mail. Volta a ligar o Gmail e autoriza-o.",
  "gmail.onboarding.refresh_error":
    "O Gmail está ligado, mas a tua conta ainda não está pronta. Tenta novamente.",
  "mail.connect.error":
    "Não foi possível ligar a tua caixa de correio. Verifica a tua ligação à Internet e tenta novamente.",
  "mail.onboarding.refresh_error":
    "A tua caixa de correio está ligada, mas a tua conta ainda não está pronta. Tenta novamente.",
  "onboarding.avatar.description": "Para que as pessoas saibam que és tu.",
  "onboarding.avatar.error.save":
    "A tua fotografia não foi guardada. Verifica a tua ligação à Internet e tenta novamente.",
  "onboarding.avatar.title": "Adiciona uma fotografia",
  "onboarding.connections.calendar": "O Vesk vê quando tens tempo livre e adiciona eventos",
  "onboarding.connections.connect_failed": "Não foi possível ligar. Tenta novamente.",
  "onboarding.connections.contacts": "O Vesk recebe uma cópia dos teus contactos e sabe de quem falas",
  "onboarding.connections.description":
    "Quanto mais o Vesk puder ver, mais pode fazer. Podes mudar isto em qualquer altura.",
  "onboarding.connections.files": "O Vesk encontra e lê os teus documentos",
  "onboarding.connections.messages":
    "O Vesk vê a quem escreves, encontra o que foi dito e envia mensagens por ti",
  "onboarding.connections.more": {
    zero: "Mais",
    one: "Mais {count}",
    many: "Mais {count}",
    other: "Mais {count}",
  },
  "onboarding.connections.notes": "O Vesk encontra e adiciona notas",
  "onboarding.connections.reminders": "O Vesk lê as tuas listas e mantém-nas em dia",
  "onboarding.connections.screen": "O Vesk vê o que estás a ver e ajuda-te com isso",
  "onboarding.connections.skip": "Saltar",
  "onboarding.connections.title": "O que pode o Vesk usar?",
  "onboarding.error.complete": "Isso não funcionou. Tenta novamente.",
  "onboarding.error.load":
    "O Vesk não conseguiu abrir a tua conta. Verifica a tua ligação à Internet e tenta novamente.",
  "onboarding.name.error.save":
    "O teu nome não foi guardado. Verifica a tua ligação à Internet e tenta novamente.",
  "onboarding.name.placeholder": "O teu nome",
  "onboarding.name.title": "Como queres que te chamemos?",
  "onboarding.next": "Seguinte",
  "onboarding.notifications.description":
    "O Vesk avisa-te quando alguém escreve e quando termina algo que lhe pediste.",
  "onboarding.notifications.title": "Não percas nada",
  "onboarding.notifications.turn_on": "Ativar notificações",
  "onboarding.passkey.add_failed": "Não foi possível configurar {sheet}. Tenta novamente.",
  "onboarding.passkey.added": "Já podes usar {sheet}",
  "onboarding.passkey.enable": "Configurar {sheet}",
  "onboarding.passkey.title": "Inicia sessão sem código",
  "onboarding.passkey.use_sheet": "Com {sheet}, só tu entras na tua conta.",
  "onboarding.passwords.failed": "As tuas palavras-passe não foram guardadas. Tenta novamente.",
  "onboarding.passwords.from_chrome": "O Vesk guarda no teu Cofre os inícios de sessão do Chrome",
  "onboarding.passwords.from_export":
    "O Vesk guarda no teu Cofre os inícios de sessão exportados de um navegador",
  "onboarding.passwords.imported": "Importadas",
  "onboarding.passwords.invalid":
    "Isso não é um ficheiro de palavras-passe. Escolhe uma exportação CSV com um máximo de 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} inícios de sessão guardados. Tenta novamente para guardar os restantes.",
    one: "{count} início de sessão guardado. Tenta novamente para guardar os restantes.",
    many: "{count} inícios de sessão guardados. Tenta novamente para guardar os restantes.",
    other: "{count} inícios de sessão guardados. Tenta novamente para guardar os restantes.",
  },
  "onboarding.passwords.saved": {
    zero: "Já estão no teu Cofre",
    one: "{count} início de sessão guardado no teu Cofre",
    many: "{count} inícios de sessão guardados no teu Cofre",
    other: "{count} inícios de sessão guardados no teu Cofre",
  },
  "onboarding.progress": "Progresso",
};
