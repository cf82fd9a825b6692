/*
 * Gives the Traditional Chinese text for picking Google Drive files and Notion pages and for
 * reading a document.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Two notes explain a short Drive list for different reasons: incomplete means Google couldn't
 * search everywhere, and limited means the account shares just some files with Vesk. The partial
 * note tells the reader that a document continues past what is shown.
 */
export const resources: TranslationOf<typeof english, "zh-Hant"> = {
  "connectors.picker.account": "帳號",
  "drive.files.connect_first": "如果要選擇檔案，請在設定中連接 Google Drive。",
  "drive.files.empty": "找不到檔案。",
  "drive.files.error": "無法載入你的檔案。",
  "drive.files.find": "搜尋",
  "drive.files.incomplete": "Google 無法搜尋所有位置，所以可能會缺少一些檔案。",
  "drive.files.limited": "只列出這個帳號與 Vesk 分享的檔案。",
  "drive.files.more": "顯示更多",
  "drive.files.search": "搜尋你的檔案",
  "drive.files.type": "類型",
  "notion.pages.connect_first": "如果要尋找頁面，請在設定中連接 Notion。",
  "notion.pages.empty": "找不到頁面。",
  "notion.pages.error": "無法載入你的頁面。",
  "notion.pages.find": "搜尋",
  "notion.pages.search": "搜尋，或貼上連結",
  "resources.viewer.connect_first": "如果要在這裡閱讀，請在設定中連接存放這份文件的帳號。",
  "resources.viewer.error": "無法打開這份文件。",
  "resources.viewer.no_text": "這份文件中沒有文字。",
  "resources.viewer.open": "在 {provider} 中打開",
  "resources.viewer.partial": "這只是文件的開頭。",
};
