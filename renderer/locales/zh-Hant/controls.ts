/*
 * Gives the Traditional Chinese text for general controls: emoji search, photo editing, panels,
 * keyboard sorting and discarding changes.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable entries narrate one keyboard move: picked up, moved, then dropped or put back.
 * `{index}` fills an ordinal, so it must count from 1: the first of three reads 在第 1 位，共 3 位. The
 * instructions name the space, arrow and Escape keys, so they must change along with the key
 * handling.
 */
export const controls: TranslationOf<typeof english, "zh-Hant"> = {
  "controls.command_list.results": "結果",
  "controls.emoji.failed": "無法載入表情符號。",
  "controls.emoji.grid": "表情符號",
  "controls.emoji.search": "搜尋表情符號",
  "controls.photo_editor.stage": "照片位置。用方向鍵移動。",
  "controls.photo_editor.zoom": "縮放",
  "controls.ready_to_open": "準備好了，點一下即可打開。",
  "controls.sidebar.resize": "調整側邊欄大小",
  "controls.sortable.dropped": "{title} 已放到第 {index} 位，共 {total} 位。",
  "controls.sortable.instructions":
    "按空白鍵開始移動。用方向鍵選擇位置，再按空白鍵放下，或按 Escape 鍵放回原處。",
  "controls.sortable.moved": "{title} 在第 {index} 位，共 {total} 位。",
  "controls.sortable.picked_up": "已拿起 {title}。",
  "controls.sortable.put_back": "{title} 已放回原處。",
  "controls.toast.region": "通知",
  "panel.collapse": "收合面板",
  "panel.expand": "展開面板",
  "panel.more_actions": "更多動作",
  "panel.resize": "調整面板大小",
  "settings.profile.edit_photo": "編輯照片",
  "thread_settings.discard": "捨棄",
  "thread_settings.discard_message": "你的更改還沒有儲存。",
  "thread_settings.discard_title": "要捨棄更改嗎？",
  "thread_settings.keep_editing": "繼續編輯",
  "window.back_to_app": "回到 App",
};
