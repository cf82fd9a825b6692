/*
 * Provides the European Portuguese text for recording, resetting and clearing keyboard shortcuts,
 * and for choosing which keys send a message.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * The send option takes two key names whose order matters: with Enter as {send} and Shift+Enter as
 * {line} it reads "Enter envia, Shift+Enter muda de linha". Swapping the slots would describe the
 * opposite behaviour.
 */
export const shortcuts: TranslationOf<typeof english, "pt-PT"> = {
  "settings.shortcuts.error.taken": "Outra aplicação usa {keys}. Experimenta outras teclas.",
  "settings.shortcuts.error.unsupported":
    "Não é possível usar {keys} em todas as aplicações. Experimenta outras teclas.",
  "settings.shortcuts.group.sending": "Envio",
  "settings.shortcuts.hint": "Escolhe um atalho e prime novas teclas, ou Backspace para o remover.",
  "settings.shortcuts.recording": "Prime as teclas…",
  "settings.shortcuts.reset": "Repor predefinição",
  "settings.shortcuts.reset_all": "Repor todos os atalhos",
  "settings.shortcuts.reset_done": "Atalhos repostos",
  "settings.shortcuts.send": "Enviar mensagem",
  "settings.shortcuts.send_option": "{send} envia, {line} muda de linha",
  "settings.shortcuts.unassigned": "Nenhum",
};
