/*
 * Contains the text of the quick-message window, where a person writes to Vesk or picks another
 * conversation as the destination.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * `{keys}` is filled in by the caller, so the shortcut isn't spelled out in the translation.
 */
export const capture: TranslationOf<typeof english, "pt-BR"> = {
  "capture.archived": "Esta conversa está arquivada",
  "capture.destination": "Enviar para",
  "capture.destination_named": "Enviar para {chat}",
  "capture.label": "Mensagem rápida",
  "capture.no_matches": "Nenhuma conversa encontrada",
  "capture.open_vesk": "Abrir o Vesk",
  "capture.placeholder": "Escreva algo ou pressione {keys} para escolher uma conversa",
  "capture.search": "Buscar conversas",
  "capture.setup": "Termine de configurar o Vesk para escrever para ele de qualquer app.",
};
