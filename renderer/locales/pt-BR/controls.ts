/*
 * Supplies the Brazilian Portuguese text for shared interface controls such as the emoji picker,
 * photo editor, sortable lists, panels and the discard prompt. The object is plain data looked up
 * by key, and its type is built from the English catalogue's type. Both imports are type-only, so
 * they are erased on compile and the English strings aren't loaded through this module.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable strings follow one keyboard move: Space picks up, arrows change the place, Space
 * drops and Esc puts back, so a changed key must also change in the instructions. {index} has to
 * count from one to read correctly: title "Notas", index 2 and total 5 give "Notas está na posição
 * 2 de 5."
 */
export const controls: TranslationOf<typeof english, "pt-BR"> = {
  "controls.command_list.results": "Resultados",
  "controls.emoji.failed": "Não foi possível carregar os emojis.",
  "controls.emoji.grid": "Emojis",
  "controls.emoji.search": "Buscar emojis",
  "controls.photo_editor.stage": "Posição da foto. Mova com as setas do teclado.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Já está pronto. Clique para abrir.",
  "controls.sidebar.resize": "Redimensionar barra lateral",
  "controls.sortable.dropped": "Você soltou {title} na posição {index} de {total}.",
  "controls.sortable.instructions":
    "Pressione Espaço para mover. Use as setas para escolher o lugar e pressione Espaço para soltar, ou Esc para devolver ao lugar de antes.",
  "controls.sortable.moved": "{title} está na posição {index} de {total}.",
  "controls.sortable.picked_up": "Você pegou {title}.",
  "controls.sortable.put_back": "{title} voltou ao lugar de antes.",
  "controls.toast.region": "Notificações",
  "panel.collapse": "Recolher painel",
  "panel.expand": "Expandir painel",
  "panel.more_actions": "Mais ações",
  "panel.resize": "Redimensionar painel",
  "settings.profile.edit_photo": "Editar foto",
  "thread_settings.discard": "Descartar",
  "thread_settings.discard_message": "Suas alterações não foram salvas.",
  "thread_settings.discard_title": "Descartar alterações?",
  "thread_settings.keep_editing": "Continuar editando",
  "window.back_to_app": "Voltar ao app",
};
