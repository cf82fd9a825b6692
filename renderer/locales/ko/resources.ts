/*
 * Gives the Korean text for picking Google Drive files and Notion pages and for reading a document
 * in the app.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { resources as english } from "@/renderer/locales/en/resources";

/**
 * Drive has two notes on missing files with different causes: incomplete means Google searched
 * only part, limited means only files shared with the app are listed. Likewise, empty means
 * nothing was found and error means loading failed.
 */
export const resources: TranslationOf<typeof english, "ko"> = {
  "connectors.picker.account": "계정",
  "drive.files.connect_first": "파일을 선택하려면 설정에서 Google Drive를 연결해 주세요.",
  "drive.files.empty": "파일을 찾을 수 없어요.",
  "drive.files.error": "파일을 불러오지 못했어요.",
  "drive.files.find": "검색",
  "drive.files.incomplete": "Google에서 일부만 검색해서 빠진 파일이 있을 수 있어요.",
  "drive.files.limited": "이 계정이 Vesk와 공유한 파일만 표시돼요.",
  "drive.files.more": "더 보기",
  "drive.files.search": "내 파일 검색",
  "drive.files.type": "종류",
  "notion.pages.connect_first": "페이지를 찾으려면 설정에서 Notion을 연결해 주세요.",
  "notion.pages.empty": "페이지를 찾을 수 없어요.",
  "notion.pages.error": "페이지를 불러오지 못했어요.",
  "notion.pages.find": "검색",
  "notion.pages.search": "검색하거나 링크 붙여넣기",
  "resources.viewer.connect_first": "여기서 읽으려면 이 문서가 있는 계정을 설정에서 연결해 주세요.",
  "resources.viewer.error": "이 문서를 열지 못했어요.",
  "resources.viewer.no_text": "이 문서에는 텍스트가 없어요.",
  "resources.viewer.open": "{provider}에서 열기",
  "resources.viewer.partial": "문서의 앞부분만 표시돼요.",
};
