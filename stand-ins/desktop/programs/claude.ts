/*
 * Keeps tool servers under `mcpServers` in the home folder's `.claude.json`, and signs in to one
 * of them when asked. Each run reads the file anew, so nothing is remembered between runs but what
 * was written. A change writes the whole file again, with the settings that aren't about servers
 * carried over.
 */
import { readFileSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { folderOf } from "@/stand-ins/desktop/app-folders";
import { signAgentIn } from "./agent-sign-in";
import { type Program, ProgramFailure } from "./play-programs";

type Settings = { mcpServers?: Record<string, { type: string; url: string }> } & Record<string, unknown>;

/** The command-line tool of Claude Code, as far as it keeps tool servers. */
export const claude: Program = async ({ parameters: [area, action, ...parameters], signal }) => {
  if (area !== "mcp") throw new ProgramFailure("The stand-in only keeps tool servers");
  // This comes before the action is looked at, so a file that is missing or isn't JSON makes every
  // action fail.
  const settings = readSettings();
  const servers = settings.mcpServers ?? {};
  const save = (changed: typeof servers) => writeSettings({ ...settings, mcpServers: changed });
  switch (action) {
    case "remove": {
      const [name = "", ...scope] = parameters;
      if (scope.join(" ") !== "--scope user" || !servers[name]) {
        throw new ProgramFailure(`No user-scoped MCP server found with name: ${name}`);
      }
      // Copies all servers but the named one, and leaves `servers` as it was read.
      const { [name]: _removed, ...others } = servers;
      save(others);
      return `Removed MCP server ${name} from user config\n`;
    }
    case "add": {
      // Four words of options come first, then the name and the address. A seventh word lands in
      // `others` and has the call refused, as does another order of the options.
      const [name = "", url = "", ...others] = parameters.slice(4);
      const isUnderstood = parameters.slice(0, 4).join(" ") === "--scope user --transport http";
      if (!isUnderstood || !URL.canParse(url) || others.length > 0)
        throw new ProgramFailure("error: unknown option");
      // A name that is taken is refused, not overwritten: to change an address, the server is
      // removed first.
      if (servers[name]) throw new ProgramFailure(`MCP server ${name} already exists in user config`);
      save({ ...servers, [name]: { type: "http", url } });
      return `Added HTTP MCP server ${name} with URL: ${url} to user config\n`;
    }
    case "login": {
      const server = servers[parameters[0] ?? ""];
      if (!server) throw new ProgramFailure(`No MCP server found with name: ${parameters[0]}`);
      await signAgentIn("Claude Code", server.url, signal);
      return "Authentication successful\n";
    }
    default:
      throw new ProgramFailure(`error: unknown command '${action}'`);
  }
};

const file = () => join(folderOf("home"), ".claude.json");
const readSettings = (): Settings => JSON.parse(readFileSync(file(), "utf8"));
const writeSettings = (settings: Settings) => writeFileSync(file(), JSON.stringify(settings, null, 2));
