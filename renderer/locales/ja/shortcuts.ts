/*
 * Supplies the Japanese wording for choosing, recording and resetting keyboard shortcuts, checked
 * against the English module's type.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { shortcuts as english } from "@/renderer/locales/en/shortcuts";

/**
 * In send_option, {send} and {line} are separate keys: Enter and Shift+Enter would read
 * "Enterで送信、Shift+Enterで改行". The hint names Backspace as the key that clears a shortcut, so it has
 * to match the recorder.
 */
export const shortcuts: TranslationOf<typeof english, "ja"> = {
  "settings.shortcuts.error.taken": "{keys}は別のアプリが使っています。別のキーをお試しください。",
  "settings.shortcuts.error.unsupported": "{keys}が使えないアプリがあります。別のキーをお試しください。",
  "settings.shortcuts.group.sending": "送信",
  "settings.shortcuts.hint":
    "ショートカットを選んで、新しいキーを押してください。Backspaceキーで削除できます。",
  "settings.shortcuts.recording": "キーを押してください…",
  "settings.shortcuts.reset": "デフォルトに戻す",
  "settings.shortcuts.reset_all": "すべてのショートカットをリセット",
  "settings.shortcuts.reset_done": "ショートカットをリセットしました",
  "settings.shortcuts.send": "メッセージを送信",
  "settings.shortcuts.send_option": "{send}で送信、{line}で改行",
  "settings.shortcuts.unassigned": "なし",
};
