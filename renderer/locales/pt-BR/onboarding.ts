/*
 * Carries the Portuguese text for a new user's first steps: name, photo, notifications, passkey,
 * connections and password import, plus bringing over what another assistant knows. Most entries
 * are single strings, some with slots in braces; entries that depend on a number are objects with
 * one string per plural category. Failure messages tend to name what wasn't saved or connected and
 * then ask for another try, so the user knows which step to repeat. Keys from mail, finance and
 * connector areas sit here too, which means a key's prefix doesn't by itself tell you which
 * catalogue file holds it.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { onboarding as english } from "@/renderer/locales/en/onboarding";

/**
 * Plural objects need care at zero. CLDR rules for Portuguese put both 0 and 1 in "one" and keep
 * "many" for whole millions such as 1000000, so a text meant just for 0 has to come from the
 * separate "zero" entry. In "passwords.saved", 0 reads "Já está no Cofre" with no number, 1 gives
 * "1 login salvo no Cofre" and 3 gives "3 logins salvos no Cofre". "connections.more" likewise
 * drops the number at zero. "Importadas" is feminine plural to agree with "senhas", and the 10 MB
 * limit is literal text that must be kept in step by hand.
 */
export const onboarding: TranslationOf<typeof english, "pt-BR"> = {
  "assistant_import.action.continue": "Continuar",
  "assistant_import.action.copy_again": "Copiar novamente",
  "assistant_import.action.copy_prompt": "Copiar prompt",
  "assistant_import.confirmation.description":
    "Cole o prompt no seu assistente. O que ele sabe sobre você chega sozinho ao Vesk.",
  "assistant_import.confirmation.title": "Copiado",
  "assistant_import.copied": "Copiado",
  "assistant_import.description":
    "Copie um prompt para o assistente que você usou até agora, e o Vesk já começa com o que ele sabe sobre você.",
  "assistant_import.error.unavailable": "Não foi possível copiar o prompt. Tente novamente.",
  "assistant_import.status.expired": "Este prompt expirou. Copie um novo.",
  "assistant_import.status.received": "O Vesk já conhece você",
  "assistant_import.title": "Traga o que seu assistente sabe",
  "connectors.status.connected": "Conectado",
  "finance.accounts.error.pending": "Ainda conectando. Logo vai aparecer aqui.",
  "gmail.accounts.main_thread_unavailable": "O Vesk ainda não está pronto. Tente novamente daqui a pouco.",
  "gmail.connect.error": "Não foi possível conectar o Gmail. Verifique sua conexão e tente novamente.",
  "gmail.onboarding.action.connect_gmail": "Conectar o Gmail",
  "gmail.onboarding.action.connect_icloud": "Conectar o iCloud Mail",
  "gmail.onboarding.action.connect_outlook": "Conectar o Outlook",
  "gmail.onboarding.assistant_description":
    "O Vesk encontra neles o que você precisa, acompanha seus planos e escreve rascunhos das suas respostas.",
  "gmail.onboarding.assistant_title": "Deixe o Vesk ajudar com seus e-mails",
  "gmail.onboarding.permissions":
    "O Vesk ainda não tem permissão para buscar nos seus e-mails. Conecte o Gmail novamente e permita.",
  "gmail.onboarding.refresh_error":
    "O Gmail está conectado, mas sua conta ainda não está pronta. Tente novamente.",
  "mail.connect.error":
    "Não foi possível conectar sua caixa de e-mail. Verifique sua conexão e tente novamente.",
  "mail.onboarding.refresh_error":
    "Sua caixa de e-mail está conectada, mas sua conta ainda não está pronta. Tente novamente.",
  "onboarding.avatar.description": "Para que as pessoas saibam que é você.",
  "onboarding.avatar.error.save": "Sua foto não foi salva. Verifique sua conexão e tente novamente.",
  "onboarding.avatar.title": "Adicione uma foto",
  "onboarding.connections.calendar": "Vê quando você tem tempo livre e adiciona eventos",
  "onboarding.connections.connect_failed": "Não foi possível conectar. Tente novamente.",
  "onboarding.connections.contacts": "O Vesk recebe uma cópia dos seus contatos e sabe de quem você fala",
  "onboarding.connections.description":
    "Quanto mais o Vesk vê, mais ele pode fazer. Você pode mudar isso quando quiser.",
  "onboarding.connections.files": "Encontra e lê seus documentos",
  "onboarding.connections.messages":
    "Vê para quem você escreve, encontra o que foi dito e manda mensagens por você",
  "onboarding.connections.more": {
    zero: "Mais",
    one: "Mais {count}",
    many: "Mais {count}",
    other: "Mais {count}",
  },
  "onboarding.connections.notes": "Encontra e adiciona notas",
  "onboarding.connections.reminders": "Lê suas listas e as mantém em dia",
  "onboarding.connections.screen": "Vê o que você está vendo e ajuda com isso",
  "onboarding.connections.skip": "Pular",
  "onboarding.connections.title": "O que o Vesk pode usar?",
  "onboarding.error.complete": "Isso não funcionou. Tente novamente.",
  "onboarding.error.load": "O Vesk não conseguiu abrir sua conta. Verifique sua conexão e tente novamente.",
  "onboarding.name.error.save": "Seu nome não foi salvo. Verifique sua conexão e tente novamente.",
  "onboarding.name.placeholder": "Seu nome",
  "onboarding.name.title": "Como devemos chamar você?",
  "onboarding.next": "Avançar",
  "onboarding.notifications.description":
    "O Vesk avisa quando alguém escreve e quando termina algo para você.",
  "onboarding.notifications.title": "Não perca nada",
  "onboarding.notifications.turn_on": "Ativar notificações",
  "onboarding.passkey.add_failed": "Não foi possível configurar {sheet}. Tente novamente.",
  "onboarding.passkey.added": "{sheet} configurado",
  "onboarding.passkey.enable": "Configurar {sheet}",
  "onboarding.passkey.title": "Entre sem código",
  "onboarding.passkey.use_sheet": "Com {sheet}, só você entra na sua conta.",
  "onboarding.passwords.failed": "Suas senhas não foram salvas. Tente novamente.",
  "onboarding.passwords.from_chrome": "Guarda seus logins do Chrome no seu Cofre",
  "onboarding.passwords.from_export": "Guarda no seu Cofre os logins exportados de um navegador",
  "onboarding.passwords.imported": "Importadas",
  "onboarding.passwords.invalid": "Esse arquivo não é de senhas. Escolha um CSV exportado de até 10 MB.",
  "onboarding.passwords.partly_saved": {
    zero: "{count} logins salvos. Tente novamente para salvar os demais.",
    one: "{count} acesso salvo. Tente novamente para salvar o restante.",
    many: "{count} acessos salvos. Tente novamente para salvar o restante.",
    other: "{count} acessos salvos. Tente novamente para salvar o restante.",
  },
  "onboarding.passwords.saved": {
    zero: "Já está no Cofre",
    one: "{count} login salvo no Cofre",
    many: "{count} logins salvos no Cofre",
    other: "{count} logins salvos no Cofre",
  },
  "onboarding.progress": "Progresso",
};
