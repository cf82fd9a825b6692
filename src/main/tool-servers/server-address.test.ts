/*
 * Checks how typed text becomes a server address and how an address yields an id and a title. Both
 * tables run against the real functions, with a fixed set of taken ids for the naming cases.
 */
import { describe, expect, it } from "vitest";
import { onThisMac, serverName, serverUrl } from "./server-address";

describe("serverUrl", () => {
  it.each([
    [" HTTP://LocalHost:3000/mcp#top ", "http://localhost:3000/mcp"],
    ["http://127.1/mcp?key=1", "http://127.0.0.1/mcp?key=1"],
    ["https://mcp.acme.example", "https://mcp.acme.example/"],
    ["ftp://localhost/mcp", undefined],
    ["http://ada@localhost/mcp", undefined],
    ["localhost:3000", undefined],
    ["mcp", undefined],
    [`http://localhost/${"a".repeat(2031)}`, `http://localhost/${"a".repeat(2031)}`],
    [`http://localhost/${"a".repeat(2032)}`, undefined],
  ])("%s is %s", (typed, endpoint) => {
    expect(serverUrl(typed)?.href).toBe(endpoint);
  });
});

describe("serverName", () => {
  it.each([
    ["http://mcp.acme.app/", "acme", "Acme"],
    ["http://my-notes.localhost/", "my_notes", "My Notes"],
    ["http://mcp.localhost./", "mcp", "Mcp"],
    ["http://t3.localhost/", "t3_2", "T3"],
    ["http://localhost./", "local_3", "Local"],
    ["http://[::1]/", "local_3", "Local"],
    ["http://42.localhost/", "server_42", "42"],
    ["http://_.localhost/", "server_", "_.localhost"],
    [`http://${"a".repeat(40)}.localhost/`, "a".repeat(28), `A${"a".repeat(39)}`],
  ])("%s is %s, “%s”", (address, id, title) => {
    const url = new URL(address);
    // With "local" and "local_2" taken, the count goes on to "local_3". The title takes no number.
    expect(serverName(url, new Set(["t3", "local", "local_2"]))).toEqual({ id, title });
    expect(onThisMac(url)).toBe(!address.includes("acme"));
  });
});
