import { onAbort } from "@/renderer/platform/async/abort";

type Request = Readonly<{
  method: string;
  headers: Readonly<Record<string, string>>;
  body?: XMLHttpRequestBodyInit;
  signal: AbortSignal;
}>;

const BODILESS = [204, 205, 304];

/** Like `fetch`, which doesn't tell how far a body has come. `onProgress` hears of each part that the line takes. */
export function fetchHeard(url: URL, request: Request, onProgress: () => void): Promise<Response> {
  const { method, headers, body, signal } = request;
  return new Promise((resolve, reject) => {
    const exchange = new XMLHttpRequest();
    exchange.open(method, url);
    for (const [name, value] of Object.entries(headers)) exchange.setRequestHeader(name, value);
    exchange.upload.onprogress = onProgress;
    exchange.onload = () => {
      const { status, responseText, responseURL } = exchange;
      // The engine follows a redirect, though without the token, and what answers there isn't the service.
      if (responseURL !== url.href) reject(new TypeError("The request was redirected"));
      else
        resolve(
          new Response(BODILESS.includes(status) ? null : responseText, {
            status,
            headers: headersOf(exchange),
          }),
        );
    };
    exchange.onerror = () => reject(new TypeError("The request found no answer"));
    exchange.onabort = () => reject(signal.reason);
    const stopListening = onAbort(signal, () => exchange.abort());
    exchange.onloadend = stopListening;
    exchange.send(body);
  });
}

function headersOf(exchange: XMLHttpRequest): [string, string][] {
  return exchange
    .getAllResponseHeaders()
    .split("\r\n")
    .flatMap((line) => {
      const end = line.indexOf(":");
      return end > 0 ? [[line.slice(0, end), line.slice(end + 1).trim()]] : [];
    });
}
