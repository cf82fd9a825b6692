/*
 * Holds the European Portuguese text for sources on the user's computer, such as contacts, files,
 * notes and the screen, and for sharing location. The blocked messages each name the access that
 * is needed, so the reader knows what to grant.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { sources as english } from "@/renderer/locales/en/sources";

/**
 * Names such as "Acesso total ao disco" and "Gravação do ecrã" refer to macOS privacy settings and
 * help only while they match the labels the system shows in Portuguese. "Partilhada" is feminine
 * to agree with "localização".
 */
export const sources: TranslationOf<typeof english, "pt-PT"> = {
  "desktop_sources.contacts.blocked": "Precisa de acesso aos teus contactos",
  "desktop_sources.files.blocked": "Precisa de acesso aos teus ficheiros",
  "desktop_sources.files.name": "Ficheiros",
  "desktop_sources.messages.blocked": "Precisa de Acesso total ao disco",
  "desktop_sources.notes.blocked": "Precisa de Automatização para Notas",
  "desktop_sources.reminders.blocked": "Precisa de acesso aos teus lembretes",
  "desktop_sources.screen.blocked": "Precisa de Gravação do ecrã. Depois, reinicia o Vesk.",
  "desktop_sources.screen.name": "Ecrã",
  "location.action.connect": "Partilhar a tua localização",
  "location.action.disconnect": "Parar de partilhar a tua localização",
  "location.status.blocked": "Precisa dos Serviços de localização",
  "location.status.failed": "Não foi possível partilhar a tua localização",
  "location.status.off": "Para o Vesk saber onde estás",
  "location.status.sharing": "Partilhada a partir deste Mac",
  "notes.title": "Notas",
  "settings.sources.disconnect": "Desligar {name}",
  "settings.sources.more": "Mais opções de {name}",
};
