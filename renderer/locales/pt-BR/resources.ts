/*
 * Contains the Portuguese text for finding files and pages in connected services and for reading a
 * document inside the app. Separate messages keep apart an empty result, a failed load, a search
 * that covered just part of the files and an account that isn't connected yet.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * "incomplete" and "limited" explain why a file may be absent although the search worked, so they
 * shouldn't be merged with "empty" or "error". "Nenhum" and "Nenhuma" follow the gender of
 * "arquivo" and "página".
 */
export const resources: TranslationOf<typeof english, "pt-BR"> = {
  "connectors.picker.account": "Conta",
  "drive.files.connect_first": "Para escolher um arquivo, conecte o Google Drive nos ajustes.",
  "drive.files.empty": "Nenhum arquivo encontrado.",
  "drive.files.error": "Não foi possível carregar seus arquivos.",
  "drive.files.find": "Buscar",
  "drive.files.incomplete": "O Google não conseguiu buscar em tudo, então podem faltar arquivos.",
  "drive.files.limited": "Só aparecem os arquivos que esta conta compartilha com o Vesk.",
  "drive.files.more": "Mostrar mais",
  "drive.files.search": "Buscar nos seus arquivos",
  "drive.files.type": "Tipo",
  "notion.pages.connect_first": "Para encontrar uma página, conecte o Notion nos ajustes.",
  "notion.pages.empty": "Nenhuma página encontrada.",
  "notion.pages.error": "Não foi possível carregar suas páginas.",
  "notion.pages.find": "Buscar",
  "notion.pages.search": "Busque ou cole um link",
  "resources.viewer.connect_first":
    "Para ler este documento aqui, conecte nos ajustes a conta em que ele está.",
  "resources.viewer.error": "Não foi possível abrir este documento.",
  "resources.viewer.no_text": "Não há texto neste documento.",
  "resources.viewer.open": "Abrir em {provider}",
  "resources.viewer.partial": "Este é só o começo do documento.",
};
