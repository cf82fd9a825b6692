import { access, constants } from "node:fs/promises";
import { dirname, join } from "node:path";
import type { AgentInstallResult } from "@/packages/desktop-contract/agent-install";
import { createLogger } from "@/packages/log/logger";
import type { InstallerOptions } from "./agent-installer";

const log = createLogger("agent-install");
const SERVER = "vesk";
const TIMEOUT_MS = 30_000;
const SIGN_IN_TIMEOUT_MS = 600_000;
/** Gives a program the terminal without which the agent doesn't sign in. */
const SCRIPT = "/usr/bin/script";
const SYSTEM_PATH = ["/opt/homebrew/bin", "/usr/local/bin", "/usr/bin", "/bin"];

export async function addToClaudeCode(url: string, options: InstallerOptions): Promise<AgentInstallResult> {
  const tool = await findTool(options);
  if (!tool) return "missing";
  const { home, env, exec } = options;
  // With the runtime's own variable, an agent that is built on the same runtime wouldn't start as itself.
  const { ELECTRON_RUN_AS_NODE: _runtimeOnly, ...inherited } = env;
  const PATH = [dirname(tool), ...SYSTEM_PATH, env.PATH].filter(Boolean).join(":");
  const place = { cwd: home, env: { ...inherited, PATH } };
  const run = (...parameters: string[]) => exec(tool, ["mcp", ...parameters], TIMEOUT_MS, place);

  // An earlier one would be in the way. Mostly there is none, which the agent calls a failure.
  await run("remove", SERVER, "--scope", "user").catch(() => {});
  await run("add", "--scope", "user", "--transport", "http", SERVER, url);
  signIn(tool, place, options);
  return "installed";
}

async function findTool({ folders, shell, home, env, exec }: InstallerOptions): Promise<string | undefined> {
  for (const folder of folders) {
    const file = join(folder, "claude");
    if (await isExecutable(file)) return file;
  }
  const asked = ["-lc", "command -v claude"];
  // A shell that doesn't find it ends as one that fails.
  const answer = await exec(shell, asked, TIMEOUT_MS, { cwd: home, env }).catch(() => "");
  // Before it there may be what the person's own profile writes.
  const file = answer.trim().split("\n").at(-1) ?? "";
  return file.startsWith("/") && (await isExecutable(file)) ? file : undefined;
}

const isExecutable = (file: string) =>
  access(file, constants.X_OK).then(
    () => true,
    () => false,
  );

/** Opens the browser, where the person signs the agent in whenever they like. */
function signIn(
  tool: string,
  place: Readonly<{ cwd: string; env: NodeJS.ProcessEnv }>,
  { launch }: InstallerOptions,
): void {
  launch(SCRIPT, ["-q", "/dev/null", tool, "mcp", "login", SERVER], {
    ...place,
    stdio: "ignore",
    timeout: SIGN_IN_TIMEOUT_MS,
  })
    .on("error", (error) => log.warning("Claude Code's sign-in did not start", { error }))
    .on("exit", (exitCode, signal) => {
      if (exitCode === 0) return;
      const metadata = { exitCode: exitCode ?? undefined, signal: signal ?? undefined };
      log.warning("Claude Code's sign-in to Vesk did not finish", { metadata });
    });
}
