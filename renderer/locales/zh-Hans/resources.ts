/*
 * Simplified Chinese text for finding Google Drive files and Notion pages and reading documents in
 * the app.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * empty means nothing was found, while error means loading failed. For Drive, limited says the
 * list covers files shared with the app, and incomplete says Google could not search everywhere,
 * so a missing file has a different explanation in each.
 */
export const resources: TranslationOf<typeof english, "zh-Hans"> = {
  "connectors.picker.account": "账号",
  "drive.files.connect_first": "要选择文件，请在设置中连接 Google Drive。",
  "drive.files.empty": "未找到文件。",
  "drive.files.error": "无法载入你的文件。",
  "drive.files.find": "搜索",
  "drive.files.incomplete": "Google 未能搜索所有位置，因此可能缺少部分文件。",
  "drive.files.limited": "仅列出这个账号与 Vesk 共享的文件。",
  "drive.files.more": "显示更多",
  "drive.files.search": "搜索你的文件",
  "drive.files.type": "类型",
  "notion.pages.connect_first": "要查找页面，请在设置中连接 Notion。",
  "notion.pages.empty": "未找到页面。",
  "notion.pages.error": "无法载入你的页面。",
  "notion.pages.find": "搜索",
  "notion.pages.search": "搜索，或粘贴链接",
  "resources.viewer.connect_first": "要在这里阅读，请在设置中连接包含这份文档的账号。",
  "resources.viewer.error": "无法打开这份文档。",
  "resources.viewer.no_text": "这份文档中没有文字。",
  "resources.viewer.open": "在 {provider} 中打开",
  "resources.viewer.partial": "这只是文档的开头部分。",
};
