/*
 * Takes one Slack import from the choice of channels to the last invitation, and disturbs it on
 * the way with limits, failures, a lost answer and a restart. The steps run strictly in order, as
 * each starts from what the one before left at the service and in the query cache. After a step,
 * the cached record and any failure become one phrase, which is compared with the expected one.
 */
import { expect, onTestFinished, test } from "vitest";
import {
  canInviteMoreFromSlack,
  selectedIds,
  slackImportRemedy,
  slackImportStage,
} from "@/renderer/pages/workspaces/slack/slack-import-rules";
import { createSlackImportWork } from "@/renderer/pages/workspaces/slack/slack-import-work";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import { slackImportFailureKind } from "@/renderer/platform/workspaces/slack-import-api";
import { slackImportQuery } from "@/renderer/platform/workspaces/workspace-page-queries";
import { clientsOf, present } from "@/tests/chat/api-clients";
import { failureOf } from "@/tests/chat/chat-device";
import { connectIn, openPress } from "./press";

const ADVANCE = "POST api/v1/workspaces/:workspace/slack-import/advance";
/**
 * Two refusals in a row, so that a run which asks a second time still fails.
 */
const BROKEN = { refuse: { status: 500 }, times: 2 };

test("an import goes on from wherever it stopped", async () => {
  const { service, press, people, as } = openPress();
  // The new query client starts empty, so whatever an import still knows after a restart has to
  // come from the service.
  const slackWork = () => {
    const session = { api: clientsOf(service, people.priya).api, queryClient: createQueryClient() };
    onTestFinished(() => session.queryClient.clear());
    const query = slackImportQuery(as(people.priya), press);
    return {
      ...createSlackImportWork(session, press),
      read: () => session.queryClient.fetchQuery(query),
      /** What screens show, without asking the service. */
      shown: () => present(session.queryClient.getQueryData<SlackImport>(query.queryKey)),
    };
  };
  let work = slackWork();
  // The steps look up `work` when they run, so later ones use the new client. It reads at once
  // because `shown` needs a record in the cache.
  const restart = () => {
    work = slackWork();
    return work.read();
  };
  const connect = () => connectIn(service, people.priya, press);
  const disturb = (how: "rate_limit" | "reconnect" | "expire") => service.chat.disturbSlack({ how });
  const general = { account: "slack-priya", channels: ["C01", "C03"] };

  // A row without an event goes on from the row above. Disturbances touch the service and not the
  // cache, so they expect an unchanged phrase: after "rate_limit" it is still "search", and the
  // next search makes it "search rate-limited".
  const steps: [string, () => unknown, string][] = [
    ["channels are chosen", () => connect().then(() => work.prepare(general)), "search"],
    ["Slack is asked too often", () => disturb("rate_limit"), "search"],
    ["", () => work.search(NEVER_ABORTED), "search rate-limited"],
    ["Slack wants to see the person again", () => disturb("reconnect"), "search"],
    ["", () => work.search(NEVER_ABORTED), "search reconnect"],
    ["the client starts again", restart, "search"],
    ["", () => connect().then(() => work.search(NEVER_ABORTED)), "review"],
    ["an address is no address", () => work.review([], ["gwen@"], NEVER_ABORTED), "review other"],
    ["", () => work.review(selectedIds(work.shown()), ["gwen@fern.example"], NEVER_ABORTED), "review"],
    ["", () => work.launch(selectedIds(work.shown()), NEVER_ABORTED), "work resume"],
    ["the service fails", () => service.faults.next(ADVANCE, BROKEN), "work resume"],
    ["", () => work.run({ retry: false }, NEVER_ABORTED), "work resume other"],
    ["an answer is lost", () => service.faults.next(ADVANCE, { lose: "answer" }), "work resume"],
    ["", () => work.run({ retry: false }, NEVER_ABORTED), "work retry, or more"],
    ["", () => work.run({ retry: true }, NEVER_ABORTED), "work finished, or more"],
    ["the invitations expire", () => disturb("expire"), "work finished, or more"],
    ["", () => work.run({ retry: false }, NEVER_ABORTED), "work renew, or more"],
    ["", () => work.run({ retry: true }, NEVER_ABORTED), "work finished, or more"],
  ];
  const links = new Map<string, string>();
  for (const [event, act, expected] of steps) {
    const failure = await failureOf(Promise.resolve(act()));
    const kind = failure ? ` ${slackImportFailureKind(failure)}` : "";
    expect(`${describe(work.shown())}${kind}`, event).toBe(expected);
    // At first sight of a link, `??` compares it with itself and passes. Later steps compare with
    // the link noted then, so a retry that invited somebody anew would fail here.
    for (const { id, invitation_url } of work.shown().recipients) {
      // Whoever was invited keeps that invitation.
      if (invitation_url) expect(links.get(id) ?? invitation_url).toBe(invitation_url);
      if (invitation_url) links.set(id, invitation_url);
    }
  }
  expect(links.size).toBe(selectedIds(work.shown()).length);
});

/**
 * Gives the stage alone unless it is "work". Then a missing remedy reads as finished, so with room
 * for more people the phrase is "work finished, or more".
 */
function describe(record: SlackImport): string {
  const stage = slackImportStage(record);
  if (stage !== "work") return stage;
  const remedy = slackImportRemedy(record) ?? "finished";
  return `${stage} ${remedy}${canInviteMoreFromSlack(record) ? ", or more" : ""}`;
}
