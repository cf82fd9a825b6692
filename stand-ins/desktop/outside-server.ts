import { once } from "node:events";
import { type IncomingMessage, request, type ServerResponse } from "node:http";
import { type AddressInfo, createServer } from "node:net";
import { pipeline } from "node:stream";
import { ASKED_BY_PAGES, playedAddress } from "./outside-addresses";
import { type Certificate, issueCertificate } from "./own-certificate";

export type OutsideServer = Readonly<{
  /** How the browser finds it under the services' own addresses. */
  hostRules: readonly string[];
  keyHash: string;
}>;

/** Leads what pages ask of outside services to the service stand-in. They do so over https, as the real ones want. */
export async function openOutsideServer(): Promise<OutsideServer> {
  const certificate = await issueCertificate();
  let encrypted: ReturnType<typeof createEncryptedServer> | undefined;
  // What it read of a connection itself, the encrypted one would miss.
  const server = createServer({ pauseOnConnect: true }, (socket) => {
    encrypted ??= createEncryptedServer(certificate);
    void encrypted.then((each) => each.emit("connection", socket));
  });
  server.listen(0, "127.0.0.1").unref();
  await once(server, "listening");
  const { port } = server.address() as AddressInfo;
  return {
    hostRules: ASKED_BY_PAGES.map((origin) => `MAP ${new URL(origin).host}:443 127.0.0.1:${port}`),
    keyHash: certificate.keyHash,
  };
}

async function createEncryptedServer(certificate: Certificate) {
  // It takes 10 ms to load, which no start should wait for.
  const https = await import("node:https");
  return https.createServer(certificate, leadOn);
}

function leadOn(incoming: IncomingMessage, outgoing: ServerResponse): void {
  const { method, url, headers } = incoming;
  const address = playedAddress(`https://${headers.host}${url}`);
  if (!address) {
    outgoing.writeHead(404).end();
    return;
  }
  const onward = request(address, { method, headers }, (answer) => {
    outgoing.writeHead(answer.statusCode ?? 502, answer.headers);
    pipeline(answer, outgoing, () => {});
  });
  // A connection that breaks there breaks here, also once the whole request has gone out.
  onward.on("error", () => outgoing.destroy());
  pipeline(incoming, onward, () => {});
}
