import type { IncomingHttpHeaders } from "node:http";

export type ServiceRequest = Readonly<{
  method: string;
  /** Without the leading slash, as the client's own paths are written. */
  path: string;
  parameters: Readonly<Record<string, string>>;
  query: URLSearchParams;
  headers: IncomingHttpHeaders;
  /** The parsed JSON, the bytes of any other body, or undefined without one. */
  body: unknown;
}>;

/** What the service answers in the failure case, in the service's own words. */
export class ServiceRefusal extends Error {
  constructor(
    readonly status: number,
    readonly envelope: Readonly<{
      error_code?: string;
      retry_after_seconds?: number;
      [detail: string]: unknown;
    }> = {},
  ) {
    super(envelope.error_code ?? String(status));
  }
}

export function refuse(status: number, error_code: string): never {
  throw new ServiceRefusal(status, { error_code });
}

/** An answer that isn't JSON, such as a page or a picture. */
export class ServiceFile {
  constructor(
    readonly contentType: string,
    readonly contents: string | Uint8Array<ArrayBuffer>,
    readonly headers: Readonly<Record<string, string>> = {},
  ) {}
}

export class ServiceRedirect {
  constructor(readonly address: string) {}
}

export type StreamConnection = Readonly<{
  write(text: string): void;
  end(): void;
  /** Breaks it, as a lost network does. */
  destroy(): void;
}>;

/** An answer that stays open, as an event stream. `connect` returns what to do once it has closed. */
export class ServiceStream {
  constructor(readonly connect: (connection: StreamConnection) => () => void) {}
}

/** Its value is sent as JSON, unless it is a `ServiceFile` or a `ServiceStream`; nothing gives an empty 204. */
type Handler = (request: ServiceRequest) => unknown;

export type Routes = Readonly<{
  /** Takes a method and a path with `:name` for one segment, as in `GET api/v1/threads/:thread`. */
  on(route: string, handler: Handler): void;
  find(method: string, path: string): { handler: Handler; parameters: Record<string, string> } | undefined;
}>;

export function createRoutes(): Routes {
  const routes: { method: string; pattern: RegExp; handler: Handler }[] = [];
  return {
    on(route, handler) {
      const { method, pattern } = parseRoute(route);
      routes.push({ method, pattern, handler });
    },
    find(method, path) {
      for (const route of routes) {
        const match = route.method === method && route.pattern.exec(path);
        if (!match) continue;
        const segments = Object.entries(match.groups ?? {});
        const parameters = segments.map(([name, value]) => [name, decodeURIComponent(value)]);
        return { handler: route.handler, parameters: Object.fromEntries(parameters) };
      }
      return undefined;
    },
  };
}

export function parseRoute(route: string): { method: string; pattern: RegExp } {
  const [method = "", path = ""] = route.split(" ");
  const pattern = path.replace(/[.*+?^${}()|[\]\\]/g, "\\$&").replace(/(?<=\/):(\w+)/g, "(?<$1>[^/]+)");
  return { method, pattern: new RegExp(`^${pattern}$`) };
}
