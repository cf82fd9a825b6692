/*
 * Supplies the European Portuguese text for the widget grid, with its grouping and sorting
 * choices, and for placing widgets on the home page. Some idea and topic labels share the module.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * The added and removed notices are masculine to agree with "widget". Grouping and sorting each
 * have an action label, a shorter heading and option names, so an option must make sense beneath
 * its heading: "Ordenar por" followed by "Nome".
 */
export const widgets: TranslationOf<typeof english, "pt-PT"> = {
  "ideas.explore.title": "Ideias para explorar",
  "topic_info.explore": "Explorar",
  "widget.grid.empty": "Ainda não há widgets. Pede ao Vesk, em qualquer conversa, que crie um.",
  "widget.grid.group.chat": "Por conversa",
  "widget.grid.group.none": "Todos juntos",
  "widget.grid.group.pinned": "Afixados primeiro",
  "widget.grid.group_action": "Agrupar widgets",
  "widget.grid.group_by": "Agrupar",
  "widget.grid.loading": "A carregar widgets",
  "widget.grid.others": "Outros widgets",
  "widget.grid.pinned_documents": "Documentos afixados",
  "widget.grid.sort.created": "Mais recentes primeiro",
  "widget.grid.sort.name": "Nome",
  "widget.grid.sort.updated": "Última atualização",
  "widget.grid.sort_action": "Ordenar widgets",
  "widget.grid.sort_by": "Ordenar por",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Adicionado ao Início",
  "widget.home.failed": "O Início não foi atualizado",
  "widget.home.removed": "Removido do Início",
};
