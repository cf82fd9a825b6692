/*
 * Holds the European Portuguese text for picking Google Drive files and Notion pages, and for
 * reading a linked document inside the app. Separate strings cover a missing connection, an empty
 * result and a failed load, because each calls for a different next step.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * The incomplete and limited messages must stay distinct: the first says a search could not reach
 * everywhere, the second that the account shares just some files with the app. {provider} follows
 * "em" with no article, so a bare service name fits: "Abrir em Notion".
 */
export const resources: TranslationOf<typeof english, "pt-PT"> = {
  "connectors.picker.account": "Conta",
  "drive.files.connect_first": "Para escolheres um ficheiro, liga o Google Drive nas definições.",
  "drive.files.empty": "Nenhum ficheiro encontrado.",
  "drive.files.error": "Não foi possível carregar os teus ficheiros.",
  "drive.files.find": "Pesquisar",
  "drive.files.incomplete":
    "O Google não conseguiu pesquisar em todo o lado, por isso podem faltar ficheiros.",
  "drive.files.limited": "Só aparecem os ficheiros que esta conta partilha com o Vesk.",
  "drive.files.more": "Mostrar mais",
  "drive.files.search": "Pesquisar nos teus ficheiros",
  "drive.files.type": "Tipo",
  "notion.pages.connect_first": "Para encontrares uma página, liga o Notion nas definições.",
  "notion.pages.empty": "Nenhuma página encontrada.",
  "notion.pages.error": "Não foi possível carregar as tuas páginas.",
  "notion.pages.find": "Pesquisar",
  "notion.pages.search": "Pesquisa ou cola um link",
  "resources.viewer.connect_first": "Para leres isto aqui, liga nas definições a conta onde está.",
  "resources.viewer.error": "Não foi possível abrir este documento.",
  "resources.viewer.no_text": "Este documento não tem texto.",
  "resources.viewer.open": "Abrir em {provider}",
  "resources.viewer.partial": "Isto é apenas o início do documento.",
};
