/*
 * European Portuguese text for a small quick-message window: choosing a destination chat,
 * searching for one and writing the message. It holds data with no logic, and the English
 * catalogue is imported as a type, so this import adds no English text at run time.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { capture as english } from "@/renderer/locales/en/capture";

/**
 * Placeholders such as {chat} and {keys} are tokens to be filled in, so their names stay
 * untranslated. With {keys} filled, the placeholder reads as one sentence, which is why the token
 * sits mid-phrase after "prime".
 */
export const capture: TranslationOf<typeof english, "pt-PT"> = {
  "capture.archived": "Esta conversa está arquivada",
  "capture.destination": "Enviar para",
  "capture.destination_named": "Enviar para {chat}",
  "capture.label": "Mensagem rápida",
  "capture.no_matches": "Nenhuma conversa encontrada",
  "capture.open_vesk": "Abrir o Vesk",
  "capture.placeholder": "Escreve algo ou prime {keys} para escolher uma conversa",
  "capture.search": "Pesquisar conversas",
  "capture.setup": "Acaba de configurar o Vesk e podes escrever-lhe a partir de qualquer aplicação.",
};
