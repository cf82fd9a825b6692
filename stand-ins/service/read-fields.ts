import * as z from "zod/mini";
import { ServiceRefusal, type ServiceRequest } from "./routes";

/** The request's JSON body. One that doesn't fit is refused, so that a client's mistake shows as its own. */
export function readFields<Shape extends z.core.$ZodShape>({ body }: ServiceRequest, shape: Shape) {
  const result = z.object(shape).safeParse(body ?? {});
  if (result.success) return result.data;
  const fields = result.error.issues.map(({ path }) => path.join("."));
  throw new ServiceRefusal(422, { error_code: "invalid_request", fields });
}
