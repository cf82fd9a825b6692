import * as z from "zod/mini";
import { refuse, ServiceRefusal, type ServiceRequest } from "./routes";

/** The request's JSON body. One that doesn't fit is refused, so that a client's mistake shows as its own. */
export function readFields<Shape extends z.core.$ZodShape>({ body }: ServiceRequest, shape: Shape) {
  const result = z.object(shape).safeParse(body ?? {});
  if (result.success) return result.data;
  const fields = result.error.issues.map(({ path }) => path.join("."));
  throw new ServiceRefusal(422, { error_code: "invalid_request", fields });
}

/** The text, if it is a number that a code can be sent to. */
export function asPhoneNumber(text: string): string {
  return /^\+[1-9]\d{6,14}$/.test(text) ? text : refuse(400, "invalid_phone_number");
}

/** The `file` part of the request's form, or nothing when it has none. */
export async function readFile({ body, headers }: ServiceRequest): Promise<File | undefined> {
  const type = headers["content-type"] ?? "";
  if (!type.startsWith("multipart/form-data") || !(body instanceof Uint8Array)) return undefined;
  const form = await new Response(new Uint8Array(body), { headers: { "content-type": type } }).formData();
  const file = form.get("file");
  return file instanceof Blob ? file : undefined;
}
