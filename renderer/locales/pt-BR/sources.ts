/*
 * Supplies the Portuguese text for sources on the user's computer, such as files, contacts, notes
 * and the screen, and for sharing location. The "blocked" strings each name the access that is
 * lacking.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Permission names such as "Acesso Total ao Disco" should match the label in the system settings,
 * because the user has to find it there. The screen entry also asks for a restart after access is
 * given. "Compartilhada" agrees with "localização".
 */
export const sources: TranslationOf<typeof english, "pt-BR"> = {
  "desktop_sources.contacts.blocked": "Precisa de acesso aos seus contatos",
  "desktop_sources.files.blocked": "Precisa de acesso aos seus arquivos",
  "desktop_sources.files.name": "Arquivos",
  "desktop_sources.messages.blocked": "Precisa de Acesso Total ao Disco",
  "desktop_sources.notes.blocked": "Precisa de Automação para o Notas",
  "desktop_sources.reminders.blocked": "Precisa de acesso aos seus lembretes",
  "desktop_sources.screen.blocked": "Precisa de Gravação da Tela. Depois, reinicie o Vesk.",
  "desktop_sources.screen.name": "Tela",
  "location.action.connect": "Compartilhar sua localização",
  "location.action.disconnect": "Parar de compartilhar sua localização",
  "location.status.blocked": "Precisa dos Serviços de Localização",
  "location.status.failed": "Não foi possível compartilhar sua localização",
  "location.status.off": "Diz ao Vesk onde você está",
  "location.status.sharing": "Compartilhada deste Mac",
  "notes.title": "Notas",
  "settings.sources.disconnect": "Desconectar {name}",
  "settings.sources.more": "Mais opções para {name}",
};
