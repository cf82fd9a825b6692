/*
 * Provides the Portuguese text for a grid of widgets that can be grouped, sorted and added to the
 * home screen, plus titles for exploring ideas.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

export const widgets: TranslationOf<typeof english, "pt-BR"> = {
  "ideas.explore.title": "Ideias para explorar",
  "topic_info.explore": "Explorar",
  "widget.grid.empty": "Nenhum widget ainda. Peça ao Vesk em qualquer conversa para criar um.",
  "widget.grid.group.chat": "Por conversa",
  "widget.grid.group.none": "Todos juntos",
  "widget.grid.group.pinned": "Fixados primeiro",
  "widget.grid.group_action": "Agrupar widgets",
  "widget.grid.group_by": "Agrupar",
  "widget.grid.loading": "Carregando widgets",
  "widget.grid.others": "Outros widgets",
  "widget.grid.pinned_documents": "Documentos fixados",
  "widget.grid.sort.created": "Mais novos primeiro",
  "widget.grid.sort.name": "Nome",
  "widget.grid.sort.updated": "Última atualização",
  "widget.grid.sort_action": "Ordenar widgets",
  "widget.grid.sort_by": "Ordenar por",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Adicionado ao Início",
  "widget.home.failed": "O Início não foi atualizado",
  "widget.home.removed": "Removido do Início",
};
