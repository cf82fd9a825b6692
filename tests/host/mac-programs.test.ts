/*
 * Runs the client's file search, Notes access and coding agent installer against the programs that
 * `findMacProgram` supplies. The tests share one user data folder, which has to be set before they
 * start and is removed after the last. Each goes through the client's own interface and then reads
 * back what came of it, from a file's text, a note or the agent's settings.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtemp, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from "vitest";
import { createAgentInstaller } from "@/src/main/coding-agents/agent-installer";
import { createFiles } from "@/src/main/sources/files";
import { createNotes } from "@/src/main/sources/notes";
import { folderOf, setFolder } from "@/stand-ins/desktop/app-folders";
import { privacy } from "@/stand-ins/desktop/privacy";
import { findMacProgram } from "@/stand-ins/desktop/programs/mac-programs";
import { playPrograms, startReally } from "@/stand-ins/desktop/programs/play-programs";
import { documents } from "@/stand-ins/desktop/sources/pdf-text";
import { answerConsent } from "@/stand-ins/tool-servers/answer-consent";
import { startToolServers } from "@/stand-ins/tool-servers/tool-servers";

// The person, in their browser.
vi.mock("@/stand-ins/desktop/system-browser", () => ({
  // The agent's sign-in opens a consent page, and this answers it with “allow” without a browser.
  showInBrowser: (address: string) => answerConsent(address, "allow"),
}));

let folder: string;

beforeAll(async () => {
  folder = await mkdtemp(join(tmpdir(), "vesk-programs-"));
  setFolder("userData", folder);
  playPrograms(findMacProgram);
});

afterAll(() => rm(folder, { recursive: true }));

test("the system's search and converters give the person's own files, and nothing hidden or from outside", async () => {
  const files = createFiles({ home: folderOf("home"), documents });
  const found = await Promise.all(["lisbon", "rental contract"].map((query) => files.search(query, 25)));
  // Each hit is read by its id and gives its name with the second line of its text, so one list
  // checks the search and the conversion together.
  const texts = found.flatMap((search) =>
    search.files.map(async ({ id, name }) => [name, (await files.read(id)).text?.split("\n")[1]]),
  );
  // Sorted because the two searches and the reads finish in no fixed order. The comparison is
  // exact, so one file too many fails it as well.
  expect((await Promise.all(texts)).sort()).toEqual([
    ["Budget.csv", "Lisbon flights,184"],
    ["Packing list.rtf", "Plug adapter"],
    ["Plan.md", ""],
    ["Rental contract.pdf", "Between Oliver Hughes and the tenant."],
  ]);
});

test("Notes is searched, read and written by its script, once the person allows it", async () => {
  const notes = createNotes();
  privacy.setAccess("denied", "notes");
  expect([await notes.call({ op: "search", query: "a", limit: 5 }), await notes.access(false)]).toEqual([
    { access: "denied" },
    "denied",
  ]);

  privacy.setAccess("allowed", "notes");
  const { notes: locked } = (await notes.call({ op: "search", query: "wifi", limit: 5 })) as Found;
  // A locked note is found by its title but shows nothing of its text, and the addition below
  // comes back without a note.
  expect(locked).toMatchObject([{ title: "Wifi and doors", snippet: "" }]);
  const [{ id = "" } = {}] = locked;
  expect(await notes.call({ op: "append", id, text: "x" })).toEqual({ access: "allowed", note: null });

  // The title has characters that mean something in HTML and must come back unchanged. A folder
  // that doesn't exist leads to “Notes”.
  const draft = { op: "create", title: "Tea & <b>", body: "one\n\ntwo", folder: "No such folder" } as const;
  const { note } = (await notes.call(draft)) as Written;
  expect(note).toMatchObject({ title: "Tea & <b>", folder: "Notes" });
  // Both additions start before either has finished. The text read afterwards must hold “three”
  // and then “four”, so neither may overwrite or overtake the other.
  const additions = ["three", "four"].map((text) => notes.call({ op: "append", id: note.id, text }));
  await Promise.all(additions);
  expect(await notes.call({ op: "read", id: note.id })).toMatchObject({
    note: { text: "Tea & <b>\none\n\ntwo\nthree\nfour", truncated: false },
  });

  // An addition would cost a note what is attached to it.
  const { notes: planned } = (await notes.call({ op: "search", query: "beds", limit: 5 })) as Found;
  const [{ id: plan = "" } = {}] = planned;
  expect(await notes.call({ op: "append", id: plan, text: "4: peas" })).toMatchObject({ note: null });
  // Reading the note again shows that the refused addition left its text as it was.
  expect(await notes.call({ op: "read", id: plan })).toMatchObject({
    note: { text: "Beds\n1: beans\n2: chard & kale\n3: nothing yet" },
  });
});

test("a coding agent gets the service's tools beside its own, and signs in by itself", async () => {
  const { guarded, stop } = await startReally(() => startToolServers());
  onTestFinished(stop);
  const home = folderOf("home");
  let signIn: Promise<unknown> | undefined;
  // Starts the agent as usual but listens for its exit in the same step, so that even a very quick
  // end isn't missed.
  const launch = (...start: Parameters<typeof spawn>) => {
    const agent = spawn(...start);
    signIn = once(agent, "exit");
    return agent;
  };
  const install = createAgentInstaller({ home, launch: launch as typeof spawn });
  expect(await install({ tool: "claude", url: guarded })).toBe("installed");
  // The theme and the `weather` server have to be there beside the new entry: installing adds to
  // the settings and doesn't replace them.
  expect(JSON.parse(await readFile(join(home, ".claude.json"), "utf8"))).toMatchObject({
    theme: "dark",
    mcpServers: { weather: {}, vesk: { url: guarded } },
  });
  // An exit gives its code and its signal, so this means the agent ended by itself and without an
  // error.
  expect(await signIn).toEqual([0, null]);
});

type Found = Readonly<{ notes: readonly { id: string }[] }>;
type Written = Readonly<{ note: { id: string } }>;
