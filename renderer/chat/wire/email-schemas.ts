import * as z from "zod/mini";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import { listOf, textOrEmpty } from "./fields";

/** It goes to all of them, so none may be missing from what the person reads. */
const addresses = z._default(z.array(z.string()), () => []);

/** What a record has as an `EmailDraft`. */
export const emailDraftShape = {
  from: textOrEmpty,
  to: addresses,
  cc: addresses,
  bcc: addresses,
  subject: textOrEmpty,
  body: textOrEmpty,
  attachments: listOf("email.attachments", wireRecord({ name: z.string() })),
};
