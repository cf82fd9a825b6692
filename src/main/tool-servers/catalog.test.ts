/*
 * Checks catalogOf from listed tools to catalog and hash. The tests cover which tools and fields
 * are reported, how texts are repaired, and which changes move the hash.
 */
import { expect, it } from "vitest";
import { catalogOf } from "./catalog";

const SERVER = { hidden: (tool: string) => tool.startsWith("secret_") };
const SCHEMA = { type: "object" };

// The description is 4001 UTF-16 units long, as the emoji takes two. A cut at 4000 would split it,
// so the lone half goes too and 3999 remain.
it("reports what the service takes of each tool, under a hash of exactly that", () => {
  const tools = [
    { name: "bad name", inputSchema: SCHEMA },
    { name: "secret_door", inputSchema: SCHEMA },
    {
      name: "search",
      description: `${"x".repeat(3999)}😀`,
      inputSchema: { type: "object", properties: { b: {}, a: {} } },
      outputSchema: SCHEMA,
      annotations: { title: "Search", openWorldHint: true, readOnlyHint: false, other: 1 },
    },
  ];
  const catalog = catalogOf(SERVER, tools);
  expect(catalog.tools).toEqual([
    {
      name: "search",
      title: "Search",
      description: "x".repeat(3999),
      inputSchema: { type: "object", properties: { b: {}, a: {} } },
      annotations: { readOnlyHint: false, openWorldHint: true },
    },
  ]);
  const [, , search] = tools;
  const reordered = {
    ...search,
    name: "search",
    inputSchema: { properties: { a: {}, b: {} }, type: "object" },
  };
  // Key order alone must not change the hash, as canonical sorts keys at each depth.
  expect(catalogOf(SERVER, [reordered]).hash).toBe(catalog.hash);
  // A tool's own title wins over the one in its annotations, so the reported title changes here.
  expect(catalogOf(SERVER, [{ ...reordered, title: "Find" }]).hash).not.toBe(catalog.hash);
});

it("makes texts whole that a server cut inside an emoji, since the service refuses them", () => {
  const half = "Smile \ud83d";
  const inputSchema = { type: "object", properties: { [half]: { enum: [half] } } };
  const catalog = catalogOf(SERVER, [{ name: "smile", title: half, description: half, inputSchema }]);
  const text = JSON.stringify(catalog);
  expect(text).toContain("Smile \ufffd");
  // JSON.stringify writes a lone surrogate as an escape, hence the doubled backslash.
  expect(text).not.toContain("\\ud83d");
});

it("has a place for 300 tools, and a known hash for none", () => {
  const many = Array.from({ length: 301 }, (_, index) => ({ name: `tool_${index}`, inputSchema: SCHEMA }));
  expect(catalogOf(SERVER, many).tools).toHaveLength(300);
  // Without tools the canonical text is [], and this is its SHA-256.
  expect(catalogOf(SERVER, []).hash).toBe("4f53cda18c2baa0c0354bb5f9a3ecbe5ed12ab4d8e11ba873c2f11161202b945");
});
