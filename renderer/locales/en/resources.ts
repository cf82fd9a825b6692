import type { Catalogue } from "@/renderer/locales/catalogue";

/** Documents of connected accounts beside a chat. */
export const resources = {
  "connectors.picker.account": "Account",
  "drive.files.connect_first": "To choose a file, connect Google Drive in the settings.",
  "drive.files.empty": "No files found.",
  "drive.files.error": "Your files couldn’t be loaded.",
  "drive.files.find": "Search",
  "drive.files.incomplete": "Google couldn’t search everywhere, so files may be missing.",
  "drive.files.limited": "Only the files that this account shares with Vesk are listed.",
  "drive.files.more": "Show more",
  "drive.files.search": "Search your files",
  "drive.files.type": "Type",
  "notion.pages.connect_first": "To find a page, connect Notion in the settings.",
  "notion.pages.empty": "No pages found.",
  "notion.pages.error": "Your pages couldn’t be loaded.",
  "notion.pages.find": "Search",
  "notion.pages.search": "Search, or paste a link",
  "resources.viewer.connect_first": "To read this here, connect the account that has it in the settings.",
  "resources.viewer.error": "This document couldn’t be opened.",
  "resources.viewer.no_text": "There’s no text in this document.",
  "resources.viewer.open": "Open in {provider}",
  "resources.viewer.partial": "This is only the beginning of the document.",
} as const satisfies Catalogue;
