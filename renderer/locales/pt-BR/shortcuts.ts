/*
 * Gives the Portuguese text for choosing, recording and resetting keyboard shortcuts, including
 * the errors for key combinations that can't be used.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * {keys}, {send} and {line} receive key names, so the sentences must work with any combination:
 * send "Enter" and line "Shift+Enter" read "Enter envia, Shift+Enter começa uma nova linha".
 * "Nenhum" is masculine to match "atalho".
 */
export const shortcuts: TranslationOf<typeof english, "pt-BR"> = {
  "settings.shortcuts.error.taken": "Outro app usa {keys}. Tente outras teclas.",
  "settings.shortcuts.error.unsupported": "Não é possível usar {keys} em todos os apps. Tente outras teclas.",
  "settings.shortcuts.group.sending": "Envio",
  "settings.shortcuts.hint": "Escolha um atalho e pressione as novas teclas, ou Backspace para remover.",
  "settings.shortcuts.recording": "Pressione as teclas…",
  "settings.shortcuts.reset": "Restaurar padrão",
  "settings.shortcuts.reset_all": "Restaurar todos os atalhos",
  "settings.shortcuts.reset_done": "Atalhos restaurados",
  "settings.shortcuts.send": "Enviar mensagem",
  "settings.shortcuts.send_option": "{send} envia, {line} começa uma nova linha",
  "settings.shortcuts.unassigned": "Nenhum",
};
