export type Picture = Readonly<{ url: string; width: number; height: number }>;

export type MessageAttachment = Readonly<{
  id: string;
  url?: string;
  downloadUrl?: string;
  previews?: readonly Picture[];
  filename: string;
  mimeType: string;
  sizeBytes: number;
  width?: number;
  height?: number;
  archiveFileCount?: number;
  document?: ChatDocument;
}>;

export type ChatDocument = Readonly<{
  format: "vesk-markdown-v1";
  title: string;
  excerpt?: string;
  tags: readonly string[];
  cover?: Readonly<{ src: string; alt: string }>;
  /** On the notes of a call. `startedAt` stays the service's text, with the offset of the call's place. */
  call?: Readonly<{
    startedAt: string;
    timeZone: string;
    people: readonly Readonly<{ name: string; avatar?: string }>[];
  }>;
  readerUrl: string;
  revision?: number;
}>;

export type DocumentContent = Readonly<{ markdown: string; revision: number }>;

/** Ticks or clears the box on one line. It travels as it is. */
export type DocumentEdit = Readonly<{ line: number; checked: boolean; revision: number; request_id: string }>;
