import * as z from "zod/mini";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import { textOrEmpty } from "./fields";

const addresses = z._default(z.array(z.string()), () => []);

/**
 * What a record has as an `EmailDraft`. It goes to all addresses with all attachments, so none may be missing from
 * what the person reads.
 */
export const emailDraftShape = {
  from: textOrEmpty,
  to: addresses,
  cc: addresses,
  bcc: addresses,
  subject: textOrEmpty,
  body: textOrEmpty,
  attachments: z._default(z.array(wireRecord({ name: z.string() })), () => []),
};
