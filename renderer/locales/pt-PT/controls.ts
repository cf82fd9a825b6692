/*
 * European Portuguese text for reusable interface controls: lists, emoji picker, photo editor,
 * sortable items, panels and the prompt about discarding changes. Some prefixes, such as
 * thread_settings and settings.profile, name other areas.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable strings describe one keyboard move in order: picked_up, then moved as the position
 * changes, then dropped or put_back. {index} is read as a position counted from one, so the second
 * of five items gives "na posição 2 de 5". The instructions name Espaço, the arrows and Esc, so
 * they need to change together with the key handling.
 */
export const controls: TranslationOf<typeof english, "pt-PT"> = {
  "controls.command_list.results": "Resultados",
  "controls.emoji.failed": "Não foi possível carregar os emojis.",
  "controls.emoji.grid": "Emojis",
  "controls.emoji.search": "Pesquisar emojis",
  "controls.photo_editor.stage": "Posição da fotografia. Move-a com as teclas de setas.",
  "controls.photo_editor.zoom": "Zoom",
  "controls.ready_to_open": "Já está pronto. Clica para abrir.",
  "controls.sidebar.resize": "Redimensionar barra lateral",
  "controls.sortable.dropped": "{title} ficou na posição {index} de {total}.",
  "controls.sortable.instructions":
    "Prime Espaço para mover. Usa as teclas de setas para escolher a posição e prime Espaço para largar, ou Esc para repor onde estava.",
  "controls.sortable.moved": "{title} está na posição {index} de {total}.",
  "controls.sortable.picked_up": "A mover {title}.",
  "controls.sortable.put_back": "{title} voltou à sua posição.",
  "controls.toast.region": "Notificações",
  "panel.collapse": "Recolher painel",
  "panel.expand": "Expandir painel",
  "panel.more_actions": "Mais ações",
  "panel.resize": "Redimensionar painel",
  "settings.profile.edit_photo": "Editar fotografia",
  "thread_settings.discard": "Descartar",
  "thread_settings.discard_message": "As tuas alterações não foram guardadas.",
  "thread_settings.discard_title": "Descartar alterações?",
  "thread_settings.keep_editing": "Continuar a editar",
  "window.back_to_app": "Voltar à aplicação",
};
