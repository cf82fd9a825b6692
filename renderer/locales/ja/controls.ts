import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

export const controls: TranslationOf<typeof english, "ja"> = {
  "controls.command_list.results": "検索結果",
  "controls.emoji.failed": "絵文字を読み込めませんでした。",
  "controls.emoji.grid": "絵文字",
  "controls.emoji.search": "絵文字を検索",
  "controls.photo_editor.stage": "写真の位置。矢印キーで動かせます。",
  "controls.photo_editor.zoom": "拡大率",
  "controls.ready_to_open": "準備ができました。クリックすると開きます。",
  "controls.sidebar.resize": "サイドバーの幅を変更",
  "controls.sortable.dropped": "{title}を{total}件中{index}番目に置きました。",
  "controls.sortable.instructions":
    "移動するには、スペースキーを押します。矢印キーで場所を選び、もう一度スペースキーを押すとそこに置き、Escキーを押すと元に戻します。",
  "controls.sortable.moved": "{title}は{total}件中{index}番目です。",
  "controls.sortable.picked_up": "{title}を持ち上げました。",
  "controls.sortable.put_back": "{title}を元の場所に戻しました。",
  "controls.toast.region": "通知",
  "panel.collapse": "パネルを縮小",
  "panel.expand": "パネルを拡大",
  "panel.more_actions": "その他の操作",
  "panel.resize": "パネルの幅を変更",
  "settings.profile.edit_photo": "写真を編集",
  "thread_settings.discard": "破棄",
  "thread_settings.discard_message": "変更はまだ保存されていません。",
  "thread_settings.discard_title": "変更を破棄しますか？",
  "thread_settings.keep_editing": "編集を続ける",
  "window.back_to_app": "アプリに戻る",
};
