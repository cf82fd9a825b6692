/*
 * Simplified Chinese text for reusable controls, panels and the discard-changes prompt, including
 * spoken-style feedback for keyboard sorting.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { controls as english } from "@/renderer/locales/en/controls";

/**
 * The sortable entries follow one move: picked_up, moved, then dropped or put_back. {index} is
 * read as an ordinal, so it counts from one: title A at 2 of 5 reads “A”现在位于第 2 位，共 5 位。 The
 * instructions name Space, the arrows and Esc literally.
 */
export const controls: TranslationOf<typeof english, "zh-Hans"> = {
  "controls.command_list.results": "结果",
  "controls.emoji.failed": "无法载入表情符号。",
  "controls.emoji.grid": "表情符号",
  "controls.emoji.search": "搜索表情符号",
  "controls.photo_editor.stage": "照片位置。用方向键移动照片。",
  "controls.photo_editor.zoom": "缩放",
  "controls.ready_to_open": "准备好了，点击即可打开。",
  "controls.sidebar.resize": "调整边栏宽度",
  "controls.sortable.dropped": "已将“{title}”放到第 {index} 位，共 {total} 位。",
  "controls.sortable.instructions":
    "按空格键开始移动。用方向键选择位置，再按空格键放下，或按 Esc 键放回原处。",
  "controls.sortable.moved": "“{title}”现在位于第 {index} 位，共 {total} 位。",
  "controls.sortable.picked_up": "已拿起“{title}”。",
  "controls.sortable.put_back": "“{title}”已放回原处。",
  "controls.toast.region": "通知",
  "panel.collapse": "收起面板",
  "panel.expand": "展开面板",
  "panel.more_actions": "更多操作",
  "panel.resize": "调整面板大小",
  "settings.profile.edit_photo": "编辑照片",
  "thread_settings.discard": "放弃",
  "thread_settings.discard_message": "你的更改尚未保存。",
  "thread_settings.discard_title": "放弃更改？",
  "thread_settings.keep_editing": "继续编辑",
  "window.back_to_app": "返回应用",
};
