/*
 * Drives the import screen in a browser against a fake service that keeps a single import record
 * in memory. Each step the screen asks for is logged, changes the record and is answered with the
 * new record, which moves the screen from search through review to the invitations. A test swaps
 * in its own answer for a route through `openImport`, whose `answers` are spread last and
 * therefore win.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { workspaceSession } from "@/renderer/pages/workspaces/testing/workspace-session";
import type { SlackImport, SlackImportRecipient } from "@/renderer/platform/workspaces/slack-import";
import { SlackImportScreen } from "./slack-import-screen";

const IMPORT = "api/v1/workspaces/fern/slack-import";

/**
 * Id and name are the same, so the "#design" on screen is "design" in a request.
 */
const CHANNELS = ["general", "design"].map((id) => ({ id, name: id, description: "", member_count: 2 }));

const recipient = (name: string, fields: Partial<SlackImportRecipient> = {}): SlackImportRecipient => ({
  ...{ id: name, name, email: `${name}@fern.example`, channels: [], excluded: null, selected: true },
  ...{ delivery: "none", reason: null, joined_by: null, invitation_url: null },
  ...fields,
});

/**
 * `collecting` without `started` is the search stage, so the first screen after preparing is the
 * directory scan.
 */
const START: SlackImport = {
  ...{ workspace_id: "fern", revision: 0, owner_id: "robin", account: "hers", expires_at: "" },
  ...{ started: false, collecting: true, pending: false, expired: false, channels: CHANNELS },
  recipients: [],
};

/**
 * What review and launch send: the ids of the chosen people, and typed addresses that aren't
 * recipients yet.
 */
type Choice = Readonly<{ people: readonly string[]; manual_emails: readonly string[] }>;

/** The import page of the workspace “fern”, with one Slack account. Slack's own page never answers. */
async function openImport(answers: Parameters<typeof workspaceSession>[0] = {}) {
  /** What the service was told to do, and with what. */
  const asked: [step: string, body: unknown][] = [];
  // Null until the first step, so the screen finds no import at first and begins with the choice
  // of channels.
  let record: SlackImport | null = null;
  // Takes a step's name and its change, and returns the handler for its route. The comma in
  // `<Body,>` keeps TSX from reading the type parameter as a tag.
  const step =
    <Body,>(name: string, change: (current: SlackImport, body: Body) => Partial<SlackImport>) =>
    (body: Body) => {
      // Logged for every request, so a step sent twice shows up twice and fails the comparison in
      // the test.
      asked.push([name, body]);
      const current: SlackImport = record ?? START;
      // The revision is set last and goes up by one per step: prepare makes it 1, scan 2, review
      // 3.
      record = { ...current, ...change(current, body), revision: current.revision + 1 };
      return { import: record };
    };
  const everyone = (
    { recipients }: SlackImport,
    change: (person: SlackImportRecipient) => Partial<SlackImportRecipient>,
  ) => recipients.map((person) => ({ ...person, ...change(person) }));
  const session = workspaceSession({
    "GET api/v1/slack/accounts": () => ({
      accounts: [{ handle: "hers", label: "Fern", email: "", permissions: [] }],
      scope_thread_id: "main",
    }),
    "GET api/v1/workspaces/fern/slack/accounts/hers/channels": () => ({ channels: CHANNELS }),
    // Reads the variable on each request, so a refetch gets the record as the latest step left it.
    [`GET ${IMPORT}`]: () => ({ import: record }),
    [`PUT ${IMPORT}`]: step("prepare", () => ({})),
    [`POST ${IMPORT}/scan`]: step("scan", () => ({
      collecting: false,
      recipients: [
        recipient("adaeze"),
        recipient("bruno"),
        recipient("chiara", { selected: false, email: null, excluded: "email_unavailable" }),
      ],
    })),
    [`POST ${IMPORT}/review`]: step("review", (current, { people, manual_emails }: Choice) => ({
      recipients: [
        ...everyone(current, ({ id }) => ({ selected: people.includes(id) })),
        ...manual_emails.map((email) => recipient(email, { email })),
      ],
    })),
    [`POST ${IMPORT}/launch`]: step("launch", () => ({ started: true, pending: true })),
    [`POST ${IMPORT}/advance`]: step("advance", (current) => ({
      recipients: everyone(current, ({ name }) => ({ delivery: "accepted", invitation_url: `/${name}` })),
      pending: false,
    })),
    [`POST ${IMPORT}/revoke`]: step("revoke", (current, { person_id }: Readonly<{ person_id: string }>) => ({
      recipients: everyone(current, ({ id }) =>
        id === person_id ? { invitation_url: null, reason: "invitation_revoked" } : {},
      ),
    })),
    ...answers,
  });
  // The provider uses the session's own query client, so the screen's hooks and the code that
  // works through the session share one cache.
  await renderScreen(
    <QueryClientProvider client={session.queryClient}>
      <main style={{ background: "var(--color-canvas)" }}>
        <SlackImportScreen
          source={{ session, reservePresenter: () => ({ present: () => new Promise(() => {}), close() {} }) }}
          workspace={sampleWorkspace("fern")}
          onDone={() => {}}
        />
      </main>
    </QueryClientProvider>,
  );
  // The array itself, not a copy, so it goes on filling while the test runs.
  return { asked };
}

/**
 * Exact, because names match by substring otherwise; the headings below do allow a partial match.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const heading = (name: string) => page.getByRole("heading", { name });

test("people of the chosen channels are invited once, and an invitation is taken back", async () => {
  const { asked } = await openImport();
  await expect.element(page.getByRole("checkbox", { name: "All channels" })).toBeChecked();
  // All channels start out chosen, so this click takes "design" out and leaves "general".
  await page.getByRole("checkbox", { name: "#design" }).click();
  // The second click of the pair must not prepare the import again.
  await button("Continue").dblClick();

  await expect.element(heading("Who’s coming along?")).toBeVisible();
  await expect.element(page.getByText("Slack doesn’t show their email")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  // The scan selected bruno, so this click leaves only adaeze chosen.
  await page.getByRole("checkbox", { name: "bruno" }).click();
  // Mixes a semicolon, a comma, a tab and a trailing space; splitting has to give three addresses
  // and no empty one at the end.
  await page.getByRole("textbox").fill("gwen@fern.example; dov@fern.example,\teun@fern.example ");
  await userEvent.keyboard("{Enter}");

  // Four is adaeze plus the three added addresses.
  await button("Send 4 invitations").dblClick();
  await expect.element(heading("Invitations to fern")).toBeVisible();
  const added = ["gwen@fern.example", "dov@fern.example", "eun@fern.example"];
  // Checks order and number of the steps at once. The added addresses are `manual_emails` in the
  // review but `people` in the launch, because the review's answer made them recipients with their
  // address as id.
  expect(asked).toEqual([
    ["prepare", { account: "hers", channels: ["general"] }],
    ["scan", undefined],
    ["review", { people: ["adaeze"], manual_emails: added }],
    ["launch", { people: ["adaeze", ...added], manual_emails: [] }],
    ["advance", undefined],
  ]);

  await button("adaeze").click();
  await page.getByRole("menuitem", { name: "Withdraw invitation" }).click();
  await expect.element(page.getByText("Withdrawn · adaeze@fern.example")).toBeVisible();
  // The focus has to move on to another person's button instead of being lost after the
  // withdrawal.
  await expect.element(button("gwen@fern.example")).toHaveFocus();
});

test("Slack can be connected again while the person comes and goes", async () => {
  let reads = 0;
  await openImport({
    "GET api/v1/workspaces/fern/slack/accounts/hers/channels"() {
      // Counts the reads of the channels and fails each one, so the screen offers to connect Slack
      // again.
      reads += 1;
      return Response.json({ error_code: "reconnect_required" }, { status: 409 });
    },
    "POST api/v1/slack/connect": () => ({ connect_url: "https://slack.example/", state: "s" }),
  });
  await button("Connect").click();
  await expect.element(button("Cancel")).toBeVisible();
  // TanStack Query listens for this event to refetch when a person returns to the window. The
  // sign-in has to go on waiting, and the channels must not be read a second time.
  window.dispatchEvent(new Event("visibilitychange"));
  await expect.element(button("Cancel")).toBeVisible();
  expect(reads).toBe(1);
});

test("nothing can be chosen while the import is prepared from the choice before", async () => {
  // Held open by the test, so the screen stays in the middle of preparing for as long as the
  // checks need.
  const preparation = Promise.withResolvers<Response>();
  await openImport({ [`PUT ${IMPORT}`]: () => preparation.promise });
  // Locators look up their element anew at each check, so the same ones serve before and after the
  // answer.
  const choices = ["#design", "All channels"].map((name) => page.getByRole("checkbox", { name }));
  choices.push(page.getByRole("radio", { name: "Fern" }));
  await button("Continue").click();
  for (const choice of choices) await expect.element(choice).toBeDisabled();
  // A refusal keeps the screen on this choice, where the boxes must become usable again.
  preparation.resolve(Response.json({ error_code: "busy" }, { status: 409 }));
  for (const choice of choices) await expect.element(choice).toBeEnabled();
});
