import { createApiClient } from "@/renderer/platform/api/api-client";

export type PlayedRequest<Body> = Readonly<{
  method: string;
  /** With its query, as in `api/v1/people?query=ann`. */
  path: string;
  body: Body;
  token: string | undefined;
}>;

const BASE_URL = "https://api.test/base/";

/**
 * The real client, over a service that answers with a body, a status or a whole response. An error, or no answer, is
 * a lost connection.
 */
export function playApi<Body = unknown>(answer: (request: PlayedRequest<Body>) => unknown) {
  const requests: PlayedRequest<Body>[] = [];
  const api = createApiClient({
    baseUrl: BASE_URL,
    async fetch(url, { method = "", body, headers, signal } = {}) {
      const request = {
        method,
        path: String(url).replace(BASE_URL, ""),
        body: typeof body === "string" ? JSON.parse(body) : body,
        token: new Headers(headers).get("Authorization") ?? undefined,
      };
      requests.push(request);
      const answered = await answer(request);
      signal?.throwIfAborted();
      if (answered instanceof Error) throw answered;
      if (answered instanceof Response) return answered;
      return typeof answered === "number"
        ? new Response(null, { status: answered })
        : Response.json(answered);
    },
  });
  /** The requests so far, as in `GET api/v1/me`. */
  const asked = () => requests.map(({ method, path }) => `${method} ${path}`);
  return { api, requests, asked };
}

export function refusal(status: number, error_code?: string, more?: object): Response {
  return Response.json({ error_code, ...more }, { status });
}
