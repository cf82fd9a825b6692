/*
 * Checks which addresses count as this computer, with near misses such as a loopback name or
 * number that only begins a longer host.
 */
import { expect, it } from "vitest";
import { isLoopbackHost } from "./loopback-host";

it.each([
  ["http://localhost:3000", true],
  ["http://LOCALHOST.", true],
  ["http://tools.localhost", true],
  ["http://127.1", true],
  ["http://127.255.0.9", true],
  ["http://0.0.0.0", true],
  ["http://[0:0::1]", true],
  ["http://[::]", true],
  ["http://[::ffff:127.0.0.1]", true],
  ["http://localhost.example", false],
  ["http://notlocalhost", false],
  ["http://127.0.0.1.example", false],
  ["http://128.0.0.1", false],
  ["http://10.0.0.1", false],
  ["http://[::ffff:10.0.0.1]", false],
  ["http://[::2]", false],
])("%s is on this computer: %s", (address, isHere) => {
  expect(isLoopbackHost(new URL(address).hostname)).toBe(isHere);
});
