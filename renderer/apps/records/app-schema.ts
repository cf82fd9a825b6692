/*
 * Turns the service's app records into `AppRecord`, with a schema made for each base address. The
 * identifying fields, title, status and times are required, while a description that isn't text
 * becomes empty and the manifest, pictures and operation can be missing without costing the app.
 */
import * as z from "zod/mini";
import {
  address,
  id,
  mapped,
  optionalAddress,
  optionalPart,
  perBaseUrl,
  type Schema,
  time,
} from "@/renderer/chat/wire/fields";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";
import type { AppRecord } from "./app-record";

/** Reads an app as the service sends it. Addresses of pictures may be relative to `baseUrl`. */
export const appRecordSchema = perBaseUrl((baseUrl): Schema<AppRecord> => {
  const picture = z.pipe(address(baseUrl), z.string().check(z.refine((url) => URL.canParse(url))));
  return wireRecord({
    id,
    threadId: id,
    title: z.string(),
    description: z._default(
      mapped(z.unknown(), (text) => (typeof text === "string" ? text : "")),
      "",
    ),
    status: z.string(),
    renderManifest: optionalPart(
      "app.render_manifest",
      wireRecord({ frameUrl: optionalAddress(baseUrl), clientBundleVersion: z.optional(z.string()) }),
    ),
    screenshots: optionalPart(
      "app.screenshots",
      wireRecord({ clientBundleVersion: id, squareUrl: picture, fullUrl: picture }),
    ),
    operation: optionalPart(
      "app.operation",
      wireRecord({ status: z.string(), errorMessage: z.optional(z.string()) }),
    ),
    createdAt: time,
    updatedAt: time,
  });
});
