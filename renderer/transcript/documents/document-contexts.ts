import { createContext } from "react";
import type { DocumentContent, DocumentEdit, MessageAttachment } from "@/renderer/chat/model/attachment";

/** Shows a file beside the conversation. Without it, files open in dialogs of their own. */
export const DocumentOpenerContext = createContext<((file: MessageAttachment) => void) | undefined>(
  undefined,
);

export type DocumentRequest = (attachmentId: string, edit?: DocumentEdit) => Promise<DocumentContent>;

/** Reads and ticks a document for its reader, which has no way to the service. */
export const DocumentRequestContext = createContext<DocumentRequest | undefined>(undefined);
