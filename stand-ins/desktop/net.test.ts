/*
 * Checks that a dropped connection reaches the caller as the runtime's network error, using a
 * local server that destroys each socket.
 */
import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test } from "vitest";
import { net } from "./net";

test("a request that loses its connection says so in the runtime's words", async () => {
  const server = createServer(({ socket }) => void socket.destroy()).listen(0, "127.0.0.1");
  onTestFinished(() => void server.close());
  // Port 0 lets the system pick a free one, which address() knows only after this event.
  await once(server, "listening");
  const request = net.request({ url: `http://127.0.0.1:${(server.address() as AddressInfo).port}` });
  const failed = new Promise<Error>((resolve) => request.on("error", resolve));
  request.end();
  expect(await failed).toMatchObject({ message: "net::ERR_CONNECTION_RESET" });
});
