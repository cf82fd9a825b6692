import * as z from "zod/mini";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import { listOf, textOrEmpty, texts } from "./fields";

/** What a record has as an `EmailDraft`. */
export const emailDraftShape = {
  from: textOrEmpty,
  to: texts,
  cc: texts,
  bcc: texts,
  subject: textOrEmpty,
  body: textOrEmpty,
  attachments: listOf("email.attachments", wireRecord({ name: z.string() })),
};
