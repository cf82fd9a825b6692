/*
 * Checks that a broken connection behind the outside server reaches whoever asked as a broken
 * connection, not as an answer.
 */
import { once } from "node:events";
import { createServer } from "node:http";
import { request } from "node:https";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test, vi } from "vitest";
import { GIF_SERVICE_ORIGIN } from "@/packages/app-config/service-addresses";
import { openOutsideServer } from "./outside-server";

test("a connection that the service breaks off after it took the request breaks for the page too", async () => {
  const service = createServer(({ socket }) => void socket.destroy()).listen(0, "127.0.0.1");
  await once(service, "listening");
  vi.stubEnv("VESK_SERVICE_STAND_IN", `http://127.0.0.1:${(service.address() as AddressInfo).port}/`);
  onTestFinished(() => {
    vi.unstubAllEnvs();
    service.close();
  });

  const { hostRules } = await openOutsideServer();
  const port = hostRules[0]?.split(":").at(-1);
  // The request goes to the loopback address, so only this header tells which service is meant.
  const headers = { host: new URL(GIF_SERVICE_ORIGIN).host };
  const asked = request({ host: "127.0.0.1", port, headers, rejectUnauthorized: false }).end();
  // Any response, even an error status, would fulfil the promise and fail the test.
  await expect(once(asked, "response")).rejects.toThrow("socket hang up");
});
