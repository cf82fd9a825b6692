/*
 * Supplies the Japanese wording for the widget grid, its grouping and sorting menus, and the
 * results of changing Home, checked against the English module's type.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { widgets as english } from "@/renderer/locales/en/widgets";

/**
 * Group and sort labels are menu choices, so each must make sense alone. widget.home.failed says
 * only that Home was not updated, which stays true whether a widget was being added or removed.
 */
export const widgets: TranslationOf<typeof english, "ja"> = {
  "ideas.explore.title": "試してみたいアイデア",
  "topic_info.explore": "見つける",
  "widget.grid.empty": "ウィジェットはまだありません。どのチャットでも、Veskに頼めば作れます。",
  "widget.grid.group.chat": "チャットごと",
  "widget.grid.group.none": "すべてまとめて",
  "widget.grid.group.pinned": "ピン留めを先頭に",
  "widget.grid.group_action": "ウィジェットをグループ分け",
  "widget.grid.group_by": "グループ分け",
  "widget.grid.loading": "ウィジェットを読み込み中",
  "widget.grid.others": "その他のウィジェット",
  "widget.grid.pinned_documents": "ピン留めした書類",
  "widget.grid.sort.created": "新しい順",
  "widget.grid.sort.name": "名前",
  "widget.grid.sort.updated": "最終更新",
  "widget.grid.sort_action": "ウィジェットを並べ替え",
  "widget.grid.sort_by": "並べ替え",
  "widget.grid.title": "ウィジェット",
  "widget.home.added": "ホームに追加しました",
  "widget.home.failed": "ホームは更新されませんでした",
  "widget.home.removed": "ホームから削除しました",
};
