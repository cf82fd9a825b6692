/*
 * Supplies the Latin American Spanish text for the widget grid, its grouping and sorting choices,
 * and the notices about Home, as a flat lookup object.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * "Ordenar por" leads into a choice such as "Nombre", whereas "Ordenar widgets" stands alone as an
 * action. "Inicio" is capitalised as a place name in the three Home notices, so renaming that
 * place means changing them together.
 */
export const widgets: TranslationOf<typeof english, "es-419"> = {
  "ideas.explore.title": "Ideas para explorar",
  "topic_info.explore": "Explorar",
  "widget.grid.empty": "Todavía no hay widgets. Pídele a Vesk en cualquier chat que cree uno.",
  "widget.grid.group.chat": "Por chat",
  "widget.grid.group.none": "Todos juntos",
  "widget.grid.group.pinned": "Fijados primero",
  "widget.grid.group_action": "Agrupar widgets",
  "widget.grid.group_by": "Agrupar",
  "widget.grid.loading": "Cargando widgets",
  "widget.grid.others": "Otros widgets",
  "widget.grid.pinned_documents": "Documentos fijados",
  "widget.grid.sort.created": "Más recientes primero",
  "widget.grid.sort.name": "Nombre",
  "widget.grid.sort.updated": "Última actualización",
  "widget.grid.sort_action": "Ordenar widgets",
  "widget.grid.sort_by": "Ordenar por",
  "widget.grid.title": "Widgets",
  "widget.home.added": "Se agregó a Inicio",
  "widget.home.failed": "Inicio no se actualizó",
  "widget.home.removed": "Se quitó de Inicio",
};
