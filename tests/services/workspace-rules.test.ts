/*
 * Plays several people against one service to check who may do what in a workspace, and what a
 * change must know before it is accepted. Each test opens its own workspace with openPress; `as`
 * gives a person's WorkspacesApi, and `own` reads that person's entry for the workspace, undefined
 * once they have no part in it. Refusals are turned into values by failureOf, so they can be
 * compared by status or error code. Joining, answering and sharing hand back a version or id from
 * an earlier answer, and a stale one has to be refused instead of overwriting what came in
 * between.
 */
import { expect, test } from "vitest";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { AccessPermissions } from "@/renderer/platform/people/access-permissions";
import type { SlackImport } from "@/renderer/platform/workspaces/slack-import";
import { slackImportFailureKind } from "@/renderer/platform/workspaces/slack-import-api";
import type { WorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { clientsOf, present } from "@/tests/chat/api-clients";
import { failureOf } from "@/tests/chat/chat-device";
import { connectIn, openPress, type Press } from "./press";

const NO_SIGNAL = NEVER_ABORTED;
/**
 * Setting these counts as a change although they name no permission: the join test relies on that
 * to make an older permissionsVersion stale.
 */
const DEFAULTS = { preset: "minimal", permissions: {} as AccessPermissions } as const;

/**
 * The asker's own api comes first; the whole press is passed along because some rows also need the
 * ids of other people.
 */
type Ask = (api: WorkspacesApi, press: Press) => Promise<unknown>;

type Name = "theo" | "maya" | "jonas" | "priya" | "dana";

/**
 * Maya holds an open invitation, which a later test reads from her own entry, but until she
 * accepts she is refused here just like Theo.
 */
const OUTSIDERS: readonly Name[] = ["theo", "maya"];
/**
 * The order runs from the least to the most powerful, and the two slices depend on it: slice(1)
 * leaves Priya and Dana as admins, slice(2) leaves Dana alone as the owner.
 */
const MEMBERS: readonly Name[] = ["jonas", "priya", "dana"];
const ADMINS = MEMBERS.slice(1);
const OWNER = MEMBERS.slice(2);

// The middle column lists who may do it, weakest first. That order matters because only the first
// name in it is tried for success.
test.each<[string, readonly Name[], Ask]>([
  ["delete the workspace", OWNER, (api, { press }) => api.delete(press)],
  ["rename it", ADMINS, (api, { press }) => api.rename(press, "Dock Press")],
  ["set its defaults", ADMINS, (api, { press }) => api.setBaseDefaults(press, DEFAULTS)],
  [
    "change its picture",
    ADMINS,
    (api, { press }) => api.uploadImage(press, new Blob(["png"], { type: "image/png" }), NO_SIGNAL),
  ],
  ["invite", ADMINS, (api, { press, people }) => api.invite(press, [people.samir])],
  ["take an invitation back", ADMINS, (api, { press, people }) => api.removeMember(press, people.maya)],
  ["make an admin", ADMINS, (api, { press, people }) => api.setRole(press, people.maya, "admin")],
  ["share accounts", ADMINS, (api, { press }) => api.setConnectors(press, [], "1")],
  ["look into Slack", ADMINS, (api, { press }) => api.slackImport.read(press, NO_SIGNAL)],
  ["pass a link on", MEMBERS, (api, { press }) => api.joinLink(press, NO_SIGNAL)],
  ["see its chats", MEMBERS, (api, { press }) => api.chats(press, NO_SIGNAL)],
])("to %s takes one of %j", async (_, allowed, ask) => {
  // Every row gets a fresh workspace, so deleting it in one row can't disturb the next.
  const press = openPress();
  const failureFor = (name: Name) => failureOf(ask(press.as(press.people[name]), press));
  // To somebody outside, the workspace must look as if it didn't exist, hence 404 and not 403. All
  // refusals are tried before the one success, since that success may delete or alter what the
  // refusals are measured against.
  for (const name of OUTSIDERS) expect(await failureFor(name)).toMatchObject({ status: 404 });
  // Members know that the workspace exists, so they hear 403. For "invite", allowed is Priya and
  // Dana, which leaves Jonas to be refused; for "see its chats" nobody is left and the loop
  // doesn't run.
  for (const name of MEMBERS.filter((each) => !allowed.includes(each)))
    expect(await failureFor(name)).toMatchObject({ status: 403 });
  // failureOf gives undefined when the call succeeds. The weakest person allowed is enough here:
  // Priya for the admins' rows, Jonas for the members'.
  expect(await failureFor(present(allowed[0]))).toBeUndefined();
});

test("ownership is handed over to a member, and only then can the owner leave", async () => {
  const { press, people, as, own } = openPress();
  const [dana, priya] = [as(people.dana), as(people.priya)];
  // Building the array starts all five calls at once. None may succeed: the owner can neither
  // leave nor give ownership to Maya, who is only invited, and an admin can neither hand ownership
  // on nor demote or remove the owner.
  for (const refused of [
    dana.removeMember(press, people.dana),
    dana.setRole(press, people.maya, "owner"),
    priya.setRole(press, people.jonas, "owner"),
    priya.setRole(press, people.dana, "member"),
    priya.removeMember(press, people.dana),
  ])
    expect(await failureOf(refused)).toMatchObject({ name: "ApiStatusError" });

  // Handing over changes two people in one call: Jonas becomes the owner and Dana drops to admin,
  // which is what lets her remove herself next.
  await dana.setRole(press, people.jonas, "owner");
  expect(await own(dana)).toMatchObject({ role: "admin" });
  await dana.removeMember(press, people.dana);
  expect(await own(dana)).toBeUndefined();
  // toMatchObject compares the length of arrays, so three empty objects demand exactly three
  // remaining entries, whatever they hold.
  expect(await own(as(people.jonas))).toMatchObject({ role: "owner", members: [{}, {}, {}] });
});

test("a member’s link lets people ask, with a confirmed address and the present defaults", async () => {
  const { service, press, people, as, own } = openPress();
  const [theo, priya] = [as(people.theo), as(people.priya)];
  // The link's last path segment is the token that the joining calls take.
  const token = present((await as(people.jonas).joinLink(press, NO_SIGNAL)).split("/").at(-1));
  const target = { workspaceId: press, linkToken: token };
  const { permissionsVersion, ...page } = await theo.joinPage(token, NO_SIGNAL);
  expect(page).toMatchObject({ status: "none", requiresApproval: true, emailOnboarding: true });

  const EMAIL = "theo@work.example";
  // Sends the permissionsVersion read at the start each time it is called, so the same request can
  // be refused first for the address and later for the version.
  const ask = () => theo.requestJoin(token, permissionsVersion, EMAIL);
  expect(errorCodeOf(await failureOf(ask()))).toBe("workspace_email_required");
  await theo.onboarding.sendCode(target, EMAIL);
  expect(await failureOf(theo.onboarding.verify(target, EMAIL, "111111"))).toBeDefined();
  // Armed only after the wrong code has been refused, as the fault hits the next request on this
  // route. The right code must still resolve although its answer is lost.
  service.faults.next("POST api/v1/workspaces/onboarding/email/verify", { lose: "answer" });
  expect(await theo.onboarding.verify(target, EMAIL, "000000")).toEqual({ email: EMAIL });

  // New defaults between reading the page and asking make the version that Theo holds stale. He
  // has to read the page again, so nobody joins on terms they haven't seen.
  await priya.setBaseDefaults(press, DEFAULTS);
  expect(errorCodeOf(await failureOf(ask()))).toBe("workspace_permissions_changed");
  const latest = (await theo.joinPage(token, NO_SIGNAL)).permissionsVersion;
  expect(await theo.requestJoin(token, latest, EMAIL)).toMatchObject({ status: "requested" });
  // A request alone gives no access: Theo's list stays without the workspace until somebody
  // approves.
  expect(await own(theo)).toBeUndefined();

  const { joinRequests } = present(await own(priya));
  expect(joinRequests).toMatchObject([{ id: people.theo }]);
  // The requestId ties the answer to this very request of Theo's. Dana's later refusal carries the
  // same id and therefore finds it settled.
  await priya.answerJoin(press, people.theo, true, joinRequests[0]?.requestId);
  expect(await own(theo)).toMatchObject({ status: "active", role: "member", primaryEmail: EMAIL });
  // Whoever answers second hears how the first one did.
  const { members } = await as(people.dana).answerJoin(press, people.theo, false, joinRequests[0]?.requestId);
  expect(members.map(({ id }) => id)).toContain(people.theo);

  // Once Jonas is gone, so is his link.
  await priya.removeMember(press, people.jonas);
  expect(await failureOf(theo.joinPage(token, NO_SIGNAL))).toMatchObject({ status: 404 });
});

// The link's power follows the role of whoever made it: Jonas's led to a request that needs
// approval, Priya's makes Robin active in the same call.
test("an admin’s link lets people in at once, and whoever is removed loses the workspace’s chats", async () => {
  const { service, press, people, as, own } = openPress();
  const robin = as(people.robin);
  const token = present((await as(people.priya).joinLink(press, NO_SIGNAL)).split("/").at(-1));
  const { permissionsVersion } = await robin.joinPage(token, NO_SIGNAL);
  const join = robin.requestJoin(token, permissionsVersion, "studio@example.com");
  expect(await join).toMatchObject({ status: "active" });
  const chats = () => service.chat.threads().filter(({ workspace_id }) => workspace_id === press);
  expect(chats()).toMatchObject([{ kind: "main_agent" }]);

  // Listening has to begin before the removal, or its event could pass unheard.
  const { events } = await clientsOf(service).listen();
  await as(people.dana).removeMember(press, people.robin);
  const updated = expect.objectContaining({ type: "workspaces_updated" });
  await expect.poll(() => events).toContainEqual(expect.objectContaining({ event: updated }));
  expect([await own(robin), chats()]).toEqual([undefined, []]);
});

test("an invited person answers the invitation that they have seen", async () => {
  const { press, people, as, own } = openPress();
  const maya = as(people.maya);
  const { invitationId, permissionsVersion } = present(await own(maya));
  expect(invitationId).toBeDefined();
  // The parameter shadows the outer invitationId, so a call can name an invitation other than the
  // current one.
  const accept = (invitationId: string | undefined, primaryEmail?: string) =>
    maya.respond(press, true, { invitationId, permissionsVersion, primaryEmail });
  // This call lacks an address too, yet the error is about the invitation: the id is checked
  // before the address.
  expect(errorCodeOf(await failureOf(accept("older")))).toBe("invitation_changed");
  expect(errorCodeOf(await failureOf(accept(invitationId)))).toBe("workspace_email_required");
  // Declining needs only the id, neither a version nor an address. Afterwards even the right id
  // leads to 404, as the invitation is gone.
  expect(await maya.respond(press, false, { invitationId })).toBeUndefined();
  expect(await own(maya)).toBeUndefined();
  expect(await failureOf(accept(invitationId))).toMatchObject({ status: 404 });
});

test("of two admins who share accounts at once, the second reads the list again and loses nothing", async () => {
  const { press, people, as } = openPress();
  const [dana, priya] = [as(people.dana), as(people.priya)];
  const shareOf = (ownerId: string) => ({ ownerId, source: "slack", handle: "fern" });
  const [hers, his] = [shareOf(people.dana), shareOf(people.priya)];
  // The whole list is replaced by each call, guarded by the version it was based on; a new
  // workspace starts at "1". Dana's call uses that version up, so Priya's with "1" gets 409. Her
  // second call takes the version from Dana's answer and must name both shares, or Dana's would be
  // dropped.
  const { connectorsVersion } = await dana.setConnectors(press, [hers], "1");
  expect(await failureOf(priya.setConnectors(press, [his], "1"))).toMatchObject({ status: 409 });
  expect((await priya.setConnectors(press, [hers, his], connectorsVersion)).connectors).toEqual([hers, his]);
});

test("of two admins who change the defaults, neither undoes the other’s, also when an answer is lost", async () => {
  const { service, press, people, as, own } = openPress();
  const [dana, priya] = [as(people.dana), as(people.priya)];
  // The change is a function of the present defaults, not a finished value, so it can be applied
  // to newer ones. Spreading the current permissions first keeps what the other admin set.
  const change = (admin: WorkspacesApi, permissions: Partial<AccessPermissions>) =>
    admin.changeBaseDefaults(press, (now) => ({
      ...now,
      permissions: { ...now.permissions, ...permissions },
    }));
  // Dana's first request never arrives, so Priya's change lands first. Dana's answer still has to
  // show location beside calendar, which proves that her change was built on Priya's.
  service.faults.next("PUT api/v1/workspaces/:workspace/defaults", { lose: "request" });
  const late = change(dana, { calendar: true });
  await change(priya, { location: true });
  expect((await late).baseDefaults.permissions).toMatchObject({ calendar: true, location: true });
  expect((await own(priya))?.baseDefaults.permissions).toMatchObject({ calendar: true, location: true });
});

test("a sender that isn’t the person’s costs the workspace only its sender", async () => {
  const { people, as } = openPress();
  const robin = as(people.robin);
  const created = await robin.create("Fern", "stranger@example.com");
  expect(created).toMatchObject({ name: "Fern", isAdmin: true });
  // Null and a missing value both pass here; what counts is that the unusable address wasn't
  // stored and that the workspace was created all the same.
  expect(created.defaultSenderEmail ?? null).toBeNull();
  expect(await robin.create("Moss", "studio@example.com")).toMatchObject({
    defaultSenderEmail: "studio@example.com",
  });
  expect((await robin.list(NO_SIGNAL)).map(({ name }) => name)).toEqual(["Fern", "Moss"]);
});

test("an invitation to another address needs its code", async () => {
  const { service, people, studio, as } = openPress();
  const { slackImport, list } = as(people.robin);
  const token = linkIn(service.chat.messages({ thread: "links" }), "/workspace/join/");
  const { permissions_version, ...shown } = await slackImport.invitation(token, NO_SIGNAL);
  expect(shown).toMatchObject({
    workspace_id: studio,
    can_accept: false,
    email_hint: "r•••@atelier.example",
  });
  // Without a code the call fails, because the invitation went to an address that isn't confirmed
  // as Robin's; can_accept says so beforehand.
  const accept = (code?: string) => slackImport.accept(token, code, permissions_version);
  expect(await failureOf(accept())).toBeDefined();
  await slackImport.sendCode(token);
  expect(await accept("000000")).toEqual({ workspace_id: studio });
  expect(await list(NO_SIGNAL)).toMatchObject([{ id: studio, status: "active" }]);
  // Nobody else comes in by it.
  expect(await failureOf(as(people.theo).slackImport.invitation(token, NO_SIGNAL))).toMatchObject({
    status: 410,
  });
});

test("a Slack import goes on after every trouble, and invites nobody twice", async () => {
  const { service, press, people, as } = openPress();
  const { slackImport } = as(people.priya);
  const connectSlack = () => connectIn(service, people.priya, press);
  const kindOf = async (call: Promise<unknown>) => slackImportFailureKind(await failureOf(call));
  // Repeats one step until the answer says that nothing is left to do, and returns that last
  // answer. Scan is finished when collecting turns false, advance when pending does.
  const finish = async (
    call: "scan" | "advance",
    isUnfinished: (current: SlackImport) => boolean,
  ): Promise<SlackImport> => {
    const current = await slackImport[call](press, NO_SIGNAL);
    return isUnfinished(current) ? finish(call, isUnfinished) : current;
  };
  const scan = () => finish("scan", ({ collecting }) => collecting);
  const advance = () => finish("advance", ({ pending }) => pending);
  const channels = ["C01", "C03"];

  expect(await failureOf(slackImport.prepare(press, "slack-priya", channels))).toMatchObject({
    status: 404,
  });
  // Preparing before Slack is connected gave 404, so the connection comes first. After the
  // "reconnect" trouble it is made again, and the scan then goes on without another prepare.
  await connectSlack();
  await slackImport.prepare(press, "slack-priya", channels);
  service.chat.disturbSlack({ how: "rate_limit" });
  expect(await kindOf(slackImport.scan(press, NO_SIGNAL))).toBe("rate-limited");
  service.chat.disturbSlack({ how: "reconnect" });
  expect(await kindOf(slackImport.scan(press, NO_SIGNAL))).toBe("reconnect");
  await connectSlack();

  const found = await scan();
  const invited = found.recipients.filter(({ selected }) => selected).map(({ id }) => id);
  expect(found.recipients.filter(({ excluded }) => excluded)).toMatchObject([
    { excluded: "self" },
    { name: "Chiara Lupo", email: null },
    { excluded: "deactivated" },
  ]);
  await slackImport.review(press, invited, ["gwen@fern.example"], NO_SIGNAL);
  // People found in Slack are named by their id, an address typed in by hand as "email:" plus the
  // address. That extra one is why later counts are invited.length + 1.
  await slackImport.launch(press, [...invited, "email:gwen@fern.example"], [], NO_SIGNAL);
  const failed = (await advance()).recipients.filter(({ delivery }) => delivery === "failed");
  expect(failed).toMatchObject([{ name: "Bruno Silva", invitation_url: null }]);
  // Only Bruno Silva's delivery failed. After the retry everybody selected stands at "accepted",
  // once each.
  await slackImport.retry(press, NO_SIGNAL);
  const sent = await advance();
  expect(sent.recipients.filter(({ selected }) => selected).map(({ delivery }) => delivery)).toEqual(
    Array(invited.length + 1).fill("accepted"),
  );

  const tokenOf = (name: string) =>
    present(
      sent.recipients
        .find((each) => each.name === name)
        ?.invitation_url?.split("/")
        .at(-1),
    );
  const dana = as(people.dana).slackImport;
  expect((await dana.invitation(tokenOf("Adaeze Obi"), NO_SIGNAL)).channels).toEqual(["general"]);
  service.chat.disturbSlack({ how: "expire" });
  expect(await failureOf(dana.invitation(tokenOf("Adaeze Obi"), NO_SIGNAL))).toMatchObject({ status: 410 });
  expect(await slackImport.read(press, NO_SIGNAL)).toMatchObject({ expired: true });
  // Retrying renews what has expired, as the revoke's answer shows with expired false. The old
  // token stays dead all the same.
  await slackImport.retry(press, NO_SIGNAL);
  const renewed = await slackImport.revoke(press, "U02");
  expect(renewed).toMatchObject({ expired: false, pending: false });
  expect(await failureOf(dana.invitation(tokenOf("Adaeze Obi"), NO_SIGNAL))).toMatchObject({ status: 410 });

  // A second prepare names the revision it builds on, taken from the latest answer.
  await slackImport.prepare(press, "slack-priya", channels, renewed.revision);
  expect((await scan()).recipients.filter(({ excluded }) => !excluded).map(({ name }) => name)).toEqual([
    "Adaeze Obi",
  ]);
  // One entry for each person invited and one for the typed address: preparing and scanning again
  // has added nobody twice.
  expect(await slackImport.history(press, NO_SIGNAL)).toHaveLength(invited.length + 1);
});

/**
 * Cuts the 43 characters that follow the first occurrence of path in the messages' JSON. A token
 * of another length would be cut short or run on into the JSON after it.
 */
function linkIn(messages: readonly unknown[], path: string): string {
  return present(JSON.stringify(messages).split(path)[1]).slice(0, 43);
}
