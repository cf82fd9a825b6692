import { mkdir, readFile, realpath, stat } from "node:fs/promises";
import { join } from "node:path";
import { isDeepStrictEqual } from "node:util";
import type { TomlTable } from "smol-toml";
import { writeFileAtomically } from "@/src/main/files/write-file-atomically";

const SERVER = "vesk";

/**
 * Puts the server into Codex's configuration. Codex's own tool would go on to sign in and wait for the person; this
 * way it signs in when it first uses the server.
 */
export async function addToCodex(url: string, home: string): Promise<void> {
  const folder = join(home, ".codex");
  await mkdir(folder, { recursive: true, mode: 0o700 });
  const path = join(folder, "config.toml");
  // People keep such files elsewhere and link to them.
  const file = await realpath(path).catch(() => path);
  const before = await readFile(file, "utf8").catch((error: NodeJS.ErrnoException) => {
    if (error.code !== "ENOENT") throw error;
    return "";
  });
  const after = withServer(before, url);
  await requireSameSettings(before, after, url);
  const mode = await stat(file).then(
    (found) => found.mode & 0o777,
    () => 0o600,
  );
  await writeFileAtomically(file, after, { mode });
}

/** The header of any table. */
const TABLE_HEADER = /^\s*\[{1,2}[^[\]=,]+\]{1,2}\s*(?:#.*)?$/;
/** The header of the server's own table, or of one inside it. */
const SERVER_HEADER = /^\s*\[\s*mcp_servers\s*\.\s*(?:vesk|"vesk")\s*[\].]/;

/** Works on lines, since a parser would lose the person's comments and layout. */
function withServer(text: string, url: string): string {
  let isServer = false;
  const others = text.split(/(?<=\n)/).filter((line) => {
    if (TABLE_HEADER.test(line.trimEnd())) isServer = SERVER_HEADER.test(line);
    return !isServer;
  });
  const kept = others.join("").replace(/[\r\n]+$/, "");
  return `${kept && `${kept}\n\n`}[mcp_servers.${SERVER}]\nurl = ${JSON.stringify(url)}\n`;
}

/** Lines can mislead: a header may be part of a longer text, or written in a way that the patterns don't know. */
async function requireSameSettings(before: string, after: string, url: string): Promise<void> {
  const { parse } = await import("smol-toml");
  const [old, edited] = [before, after].map((text) => splitServer(parse(text, { integersAsBigInt: true })));
  if (!isDeepStrictEqual(old?.others, edited?.others) || !isDeepStrictEqual(edited?.server, { url })) {
    throw new Error("The configuration would change elsewhere");
  }
}

function splitServer({ mcp_servers: servers, ...settings }: TomlTable) {
  const { [SERVER]: server, ...others } = (servers ?? {}) as TomlTable;
  return { others: { ...settings, mcp_servers: others }, server: { ...(server as TomlTable | undefined) } };
}
