/*
 * Gives each kind of file the icon and colour that its chip is drawn with. The chip looks its kind
 * up here without a fallback, so the table has to be complete.
 */
import type { IconComponent } from "@/renderer/design/foundation/icons/icon";
import {
  ArchiveFileIcon,
  AudioFileIcon,
  CodeFileIcon,
  DocumentIcon,
  FileIcon,
  PictureIcon,
  TextFileIcon,
  VideoFileIcon,
} from "@/renderer/design/foundation/icons/icons";
import { paletteMarkColor } from "@/renderer/design/foundation/tokens/hue-palettes";
import type { FileKind } from "./file-presentation";

/**
 * The Record type makes a kind without an entry a type error. PDFs, documents, spreadsheets and
 * slides share one icon, so among these the hue alone tells them apart.
 */
export const FILE_KIND_STYLES: Record<FileKind, Readonly<{ Glyph: IconComponent; hue: string }>> = {
  text: { Glyph: TextFileIcon, hue: paletteMarkColor("sand") },
  pdf: { Glyph: DocumentIcon, hue: paletteMarkColor("coral") },
  document: { Glyph: DocumentIcon, hue: paletteMarkColor("blue") },
  spreadsheet: { Glyph: DocumentIcon, hue: paletteMarkColor("lime") },
  slides: { Glyph: DocumentIcon, hue: paletteMarkColor("amber") },
  image: { Glyph: PictureIcon, hue: paletteMarkColor("cyan") },
  audio: { Glyph: AudioFileIcon, hue: paletteMarkColor("pink") },
  video: { Glyph: VideoFileIcon, hue: paletteMarkColor("violet") },
  archive: { Glyph: ArchiveFileIcon, hue: paletteMarkColor("yellow") },
  code: { Glyph: CodeFileIcon, hue: paletteMarkColor("teal") },
  other: { Glyph: FileIcon, hue: paletteMarkColor("slate") },
};
