/*
 * Runs the agent installer in a temporary home folder that each test gets anew. For Codex, the
 * tests compare the configuration file before and after. For Claude Code, exec and launch are
 * replaced, and the tests compare the commands and environment they were given. Log entries are
 * collected in an array, so that a failure's warning can be checked as well.
 */
import { EventEmitter } from "node:events";
import {
  chmod,
  lstat,
  mkdir,
  mkdtemp,
  readdir,
  readFile,
  rm,
  stat,
  symlink,
  writeFile,
} from "node:fs/promises";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { createAgentInstaller, type InstallerOptions } from "./agent-installer";

const URL_OF_TOOLS = "https://api.vesk.example/api/v1/mcp";
const TABLE = `[mcp_servers.vesk]\nurl = "${URL_OF_TOOLS}"\n`;

let home: string;
let entries: LogEntry[];
beforeEach(async () => {
  home = await mkdtemp(join(tmpdir(), "vesk-agents-"));
  entries = [];
  configureLogging({ sinks: [{ write: (entry) => entries.push(entry) }], minimumLevel: "debug" });
});
afterEach(async () => {
  // Puts the console back, so that later entries don't end up in this test's array.
  configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
  await rm(home, { recursive: true });
});

describe("Codex", () => {
  const install = () => createAgentInstaller({ home })({ tool: "codex", url: URL_OF_TOOLS });
  const configuration = () => join(home, ".codex/config.toml");

  async function configure(text: string) {
    await mkdir(dirname(configuration()), { recursive: true });
    await writeFile(configuration(), text);
  }

  // The third column is what must remain ahead of the new table. Comments and line endings
  // survive, and exactly one blank line separates the kept text from the table, whether there were
  // more or none. An earlier server goes together with its env table, even with quotes or spaces
  // in the header, while vesk2 is another server and stays.
  it.each([
    ["an empty configuration", "", ""],
    [
      "another's tables and comments",
      '# Mine\nmodel = "o"\r\n\n[a.b] # here\nc = 1\n\n\n',
      '# Mine\nmodel = "o"\r\n\n[a.b] # here\nc = 1\n\n',
    ],
    [
      "an earlier server with its token and environment",
      '[mcp_servers."vesk"]\nbearer = "old"\n[ mcp_servers . vesk . env ]\nKEY = "old"\n[[rules]]\na = 1\n[mcp_servers.vesk2]\nurl = "x"\n',
      '[[rules]]\na = 1\n[mcp_servers.vesk2]\nurl = "x"\n\n',
    ],
  ])("gets the server after %s", async (_case, before, kept) => {
    await configure(before);
    expect(await install()).toBe("installed");
    expect(await readFile(configuration(), "utf8")).toBe(kept + TABLE);
    // A second run has to replace the table it finds, not add another.
    expect(await install()).toBe("installed");
    expect(await readFile(configuration(), "utf8")).toBe(kept + TABLE);
  });

  // Each of these has to end in a failure with the file unchanged. The last two mislead a plain
  // search for header lines: one has a table name with a comma in quotes, the other a header
  // inside a multi-line string.
  it.each([
    ["already broken", "[a\n"],
    ["with the server written in another way", '[mcp_servers]\nvesk = { url = "old" }\n'],
    [
      "with a table behind the server's that only a parser finds",
      '[mcp_servers.vesk]\nurl = "old"\n["a,b"]\nc = 1\n',
    ],
    ["with a text that looks like the server's table", 'a = """\n[mcp_servers.vesk]\n"""\nb = 1\n'],
  ])("keeps a configuration %s", async (_case, before) => {
    await configure(before);
    expect(await install()).toBe("failed");
    expect(await readFile(configuration(), "utf8")).toBe(before);
    // No temporary file may stay behind either.
    expect(await readdir(dirname(configuration()))).toEqual(["config.toml"]);
    expect(entries).toMatchObject([{ level: "warning", metadata: { tool: "codex" } }]);
  });

  it("has its configuration made for the person alone, or left as open and where it was", async () => {
    expect(await install()).toBe("installed");
    // The mask keeps the permission bits and drops those that tell the file's type.
    const modeOf = async (path: string) => (await stat(path)).mode & 0o777;
    expect([await modeOf(join(home, ".codex")), await modeOf(configuration())]).toEqual([0o700, 0o600]);

    const elsewhere = join(home, "dotfiles.toml");
    await writeFile(elsewhere, "a = 1\n");
    // Set separately, because the umask would take bits away from a mode given at creation.
    await chmod(elsewhere, 0o666);
    await rm(configuration());
    await symlink(elsewhere, configuration());
    expect(await install()).toBe("installed");
    // lstat looks at the link itself, where stat would follow it. The link must survive, and the
    // file it leads to gets the text and keeps its mode.
    expect((await lstat(configuration())).isSymbolicLink()).toBe(true);
    expect(await readFile(elsewhere, "utf8")).toBe(`a = 1\n\n${TABLE}`);
    expect(await modeOf(elsewhere)).toBe(0o666);
  });
});

describe("Claude Code", () => {
  // Puts an executable named claude into a folder of the home. The installer is told only of bin,
  // so with any other folder it finds the tool through the shell or not at all.
  async function setUp({
    folder = "bin",
    answers = {},
  }: {
    folder?: string;
    answers?: Record<string, string | Error>;
  } = {}) {
    const tool = join(home, folder, "claude");
    await mkdir(dirname(tool));
    await writeFile(tool, "", { mode: 0o755 });
    const exec = vi.fn<InstallerOptions["exec"]>(async (program, parameters) => {
      // Answers for the tool go by its subcommand, such as "remove" or "add", and those for other
      // programs by their path, such as "/bin/sh". Without an entry the command succeeds with
      // empty output.
      const answer = answers[program === tool ? (parameters[1] ?? "") : program] ?? "";
      if (answer instanceof Error) throw answer;
      // The cases are listed before the temporary home exists, so the tool's path can only be
      // filled in here.
      return answer.replace("TOOL", tool);
    });
    // A bare emitter is enough, because the test itself sends the exit event.
    const process = new EventEmitter();
    const launch = vi.fn(() => process);
    const install = createAgentInstaller({
      ...{ home, exec, shell: "/bin/sh", folders: [join(home, "bin")] },
      launch: launch as unknown as InstallerOptions["launch"],
      env: { PATH: "/opt/mine", ELECTRON_RUN_AS_NODE: "1", LANG: "de" },
    });
    return { tool, exec, launch, process, install: () => install({ tool: "claude", url: URL_OF_TOOLS }) };
  }

  it("gets the server in place of an earlier one, and goes on to sign in", async () => {
    // Removing fails when there is no earlier server, and that must not keep the new one from
    // being added.
    const { tool, exec, launch, process, install } = await setUp({
      answers: { remove: new Error("No such server") },
    });
    expect(await install()).toBe("installed");
    expect(exec.mock.calls.map(([program, parameters]) => [program, ...parameters].join(" "))).toEqual([
      `${tool} mcp remove vesk --scope user`,
      `${tool} mcp add --scope user --transport http vesk ${URL_OF_TOOLS}`,
    ]);
    // The tool's own folder comes first and the person's PATH last. ELECTRON_RUN_AS_NODE is not
    // passed on, while LANG is.
    const PATH = `${dirname(tool)}:/opt/homebrew/bin:/usr/local/bin:/usr/bin:/bin:/opt/mine`;
    const place = { cwd: home, env: { LANG: "de", PATH } };
    expect(exec.mock.lastCall?.[3]).toEqual(place);
    expect(launch.mock.calls).toEqual([
      [
        "/usr/bin/script",
        ["-q", "/dev/null", tool, "mcp", "login", "vesk"],
        { ...place, stdio: "ignore", timeout: 600_000 },
      ],
    ]);
    // The install has already resolved by now, so a sign-in that fails leaves only a log entry and
    // doesn't change the result.
    process.emit("exit", 1, null);
    expect(entries).toMatchObject([
      { message: "Claude Code's sign-in to Vesk did not finish", metadata: { exitCode: 1 } },
    ]);
  });

  // A shell's profile may print a greeting ahead of the path, and an alias is no path that could
  // be run.
  it.each([
    ["found by the person's shell", "Welcome\nTOOL\n", "installed"],
    ["that the shell only knows as an alias", "alias claude='npx claude'", "missing"],
    ["that nobody finds", new Error("1"), "missing"],
  ])("is a tool %s", async (_case, answer, result) => {
    const { exec, install } = await setUp({ folder: "own", answers: { "/bin/sh": answer } });
    expect(await install()).toBe(result);
    expect(exec.mock.calls[0]?.slice(0, 2)).toEqual(["/bin/sh", ["-lc", "command -v claude"]]);
    // Three calls are the shell's search, the removal and the adding. Without a tool it ends after
    // the search.
    expect(exec).toHaveBeenCalledTimes(result === "installed" ? 3 : 1);
  });

  it("doesn't sign in without the server", async () => {
    const { launch, install } = await setUp({ answers: { add: new Error("2") } });
    expect(await install()).toBe("failed");
    expect(launch).not.toHaveBeenCalled();
  });
});
