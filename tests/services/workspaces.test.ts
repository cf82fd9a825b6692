/*
 * Checks how the workspaces client copes with answers that are odd, late, lost or refused, and how
 * the cached queries on top of it stay right. Bodies that the service wouldn't send come from
 * playApi; the other tests run against a chat service whose faults are armed for a coming request
 * on a route. From there data goes through createWorkspacesApi into a query client, where
 * observers or fetches show what a window would see. A fault has to be armed before its request
 * reaches the service, which decides the order of many lines.
 */
import { QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink, type LogEntry } from "@/packages/log/logger";
import { followWorkspaces } from "@/renderer/account/follow-workspaces";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createPeopleApi, emailViewsQuery } from "@/renderer/platform/people/people-api";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { updateCachedWorkspace } from "@/renderer/platform/workspaces/workspace-page-queries";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { createWorkspacesApi, type WorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { clientsOf, startChatService } from "@/tests/chat/api-clients";
import { pass, ROUTES } from "@/tests/chat/chat-device";
import { createPunctualDevice } from "./punctual-device";

const LIST = "GET api/v1/workspaces";
const VIEWS = "GET api/v1/me/email-views";

/** For answers that the stand-in would never give. */
const answering = (body: object) => createWorkspacesApi(playApi(() => body).api);

test("the list reads what it can of a newer service's workspaces", async () => {
  // Logging is configured for the whole process, so the sink that collects warnings is replaced
  // again when the test ends, also if it fails.
  const logged: LogEntry[] = [];
  configureLogging({ sinks: [{ write: (entry) => logged.push(entry) }], minimumLevel: "warning" });
  onTestFinished(() => configureLogging({ sinks: [consoleSink], minimumLevel: "debug" }));
  // The least that makes a workspace readable; each entry below overrides only what it wants to
  // try.
  const wire = {
    name: "Fern",
    role: "admin",
    status: "active",
    members: [],
    base_defaults: { permissions: {} },
  };
  // Two kinds of damage are mixed here. An unknown role of the viewer makes the entire workspace
  // unusable, as their rights would be unclear, while unknown values further inside cost only the
  // field or the entry they stand in.
  const workspaces = [
    { ...wire, id: "unreadable", role: "guest" },
    {
      ...wire,
      id: "active",
      image_url: "file:///etc/hosts",
      chat_hue: "ultraviolet",
      default_sender_email: null,
      base_defaults: { mode: "boundless", permissions: { gmail: true, memory: null, fax: true } },
      members: [
        {
          user: { id: "m", username: "maya", display_name: "", avatar_url: "media/m" },
          role: "owner",
          status: "invited",
        },
        { user: { id: "j", username: "jonas" }, role: "guest", status: "active" },
        { user: { id: "p", username: "priya" }, role: "member", status: "on_leave" },
        null,
      ],
      connectors: [null, { owner_id: "m", source: "gmail", handle: "g" }],
      join_requests: [null, { id: "t", username: "theo", display_name: "Theo", request_id: "r" }],
    },
    { ...wire, id: "invited", role: "owner", status: "invited", invitation_id: "i", chat_hue: "teal" },
  ];
  const [active, invited, ...rest] = await answering({ workspaces }).list(NEVER_ABORTED);

  // Unknown values fall back to the modest choice: the mode "boundless" becomes "minimal", a null
  // permission false, and Jonas's role "guest" becomes "member". The unknown permission fax is
  // kept under others. Priya is dropped for her unknown status, as is the null entry, so two of
  // four members remain. The file: address is discarded, and the relative avatar path is resolved
  // against the api's base.
  expect(active).toMatchObject({
    isAdmin: true,
    imageUrl: undefined,
    chatHue: "original",
    defaultSenderEmail: null,
    baseDefaults: { preset: "minimal", permissions: { gmail: true, memory: false, others: { fax: true } } },
    members: [
      {
        id: "m",
        displayName: undefined,
        avatarUrl: "https://api.test/base/media/m",
        role: "owner",
        status: "invited",
      },
      { id: "j", role: "member", status: "active" },
    ],
    connectors: [{ ownerId: "m", source: "gmail", handle: "g" }],
  });
  expect(active?.joinRequests).toEqual([{ id: "t", username: "theo", displayName: "Theo", requestId: "r" }]);
  // An invited person is no admin yet, even with the role of owner. A sender missing from the
  // answer stays undefined, whereas the null above stays null, so "not said" and "none" remain
  // distinct.
  expect(invited).toMatchObject({
    isAdmin: false,
    invitationId: "i",
    chatHue: "teal",
    defaultSenderEmail: undefined,
  });
  expect(rest).toEqual([]);
  // Exactly one warning is expected, for the workspace dropped over its role. The repairs inside
  // the readable one raise none in this category.
  expect(logged.filter(({ category }) => category === "workspaces")).toMatchObject([
    { metadata: { paths: "role" } },
  ]);
});

test("a public chat keeps neither a colour that isn't one nor an unknown cover status", async () => {
  const chat = {
    id: "c",
    title: "Kitchen",
    participant_ids: [],
    main_color: "url(//x)",
    cover_status: "melting",
  };
  // toEqual counts an undefined key as absent, so the bad colour and the unknown status may be
  // left out or undefined, but not passed on.
  expect(await answering({ chats: [chat] }).chats("w", NEVER_ABORTED)).toEqual([
    { id: "c", title: "Kitchen", participantIds: [] },
  ]);
});

test("a picture is sent under a name of its type, and a service without colours changes nothing", async () => {
  // Every request is answered with 404. The uploads fail, which is why their errors are swallowed:
  // only the form that was sent matters. For the colour the same 404 resolves to undefined and
  // doesn't throw.
  const { api, requests } = playApi<FormData>(() => 404);
  const { uploadImage, setChatHue } = createWorkspacesApi(api);
  for (const type of ["image/jpeg", ""])
    await uploadImage("w", new Blob(["x"], { type }), NEVER_ABORTED).catch(() => {});
  const names = requests.map(({ body }) => (body.get("file") as File).name);
  // The name's ending comes from the type, "image/jpeg" giving jpeg; an empty type falls back to
  // png.
  expect(names).toEqual(["workspace.jpeg", "workspace.png"]);
  expect(await setChatHue("w", "teal")).toBeUndefined();
});

test("what a change answered shows at once, whatever an older read brings", async () => {
  const { service, robin } = startChatService();
  const workspaces = createWorkspacesApi(robin.api);
  const client = createQueryClient();
  const list = new QueryObserver(client, workspacesQuery(workspaces));
  // An observer fetches only while somebody is subscribed. subscribe returns the function that
  // ends it, which is handed on as the clean-up.
  onTestFinished(list.subscribe(() => {}));
  await expect.poll(() => list.getCurrentResult().data).toEqual([]);
  const fern = await workspaces.create("Fern");
  await client.refetchQueries();
  // Holds the next list answer back for 50 ms, so that the read is still under way when the rename
  // is put into the cache. It must not be awaited before that, or there would be no race.
  service.faults.next(LIST, { answerDelayMs: 50 });
  const older = client.refetchQueries();
  const renamed = await workspaces.rename(fern.id, "Moss");
  const updated = updateCachedWorkspace(client, renamed);
  // Checked before anything is awaited: the new name has to be in the cache as soon as
  // updateCachedWorkspace has been called, and still be there once the older read has settled.
  expect(list.getCurrentResult().data).toMatchObject([{ name: "Moss" }]);
  await Promise.all([older, updated]);
  expect(list.getCurrentResult().data).toMatchObject([{ name: "Moss" }]);
});

test("whoever changes a workspace hears what has become of it, though every answer is lost", async () => {
  const { service, robin, people } = startChatService();
  const robins = createWorkspacesApi(robin.api);
  const mayas = createWorkspacesApi(clientsOf(service, people.maya).api);
  const { id } = await robins.create("Fern");
  const seenBy = async (workspaces: WorkspacesApi) =>
    (await workspaces.list()).find((workspace) => workspace.id === id);
  // Arguments are evaluated first, so the change has already been called when its fault is armed.
  // This works because both happen without an await between them. The replace fills in the common
  // path at the first space: "POST /decline" becomes "POST api/v1/workspaces/:workspace/decline",
  // and "DELETE " the route of the workspace itself.
  const losing = <Result>(route: string, change: Promise<Result>): Promise<Result> => {
    service.faults.next(route.replace(" ", " api/v1/workspaces/:workspace"), { lose: "answer" });
    return change;
  };
  const share = { ownerId: people.robin, source: "drive", handle: "robin@example.com" };

  const invited = await losing("POST /invitations", robins.invite(id, [people.maya]));
  expect(invited.members).toMatchObject([{ role: "owner" }, { id: people.maya, status: "invited" }]);
  // Read before declining, but the version is used again for the second invitation below. It still
  // holds, as the defaults haven't changed in the meantime.
  const { invitationId, permissionsVersion } = (await seenBy(mayas)) ?? {};
  await losing("POST /decline", mayas.respond(id, false, { invitationId }));
  expect(await seenBy(mayas)).toBeUndefined();
  await robins.invite(id, [people.maya]);
  const primaryEmail = "maya@fern.example";
  await mayas.onboarding.sendCode({ workspaceId: id }, primaryEmail);
  await mayas.onboarding.verify({ workspaceId: id }, primaryEmail, "000000");
  // Not awaited on purpose: an await here would let the request go out before losing has armed the
  // fault.
  const accepted = mayas.respond(id, true, { permissionsVersion, primaryEmail });
  expect(await losing("POST /accept", accepted)).toMatchObject({ status: "active" });
  const version = (await seenBy(robins))?.connectorsVersion;
  expect(await losing("PUT /connectors", robins.setConnectors(id, [share], version))).toMatchObject({
    connectors: [share],
  });
  await losing("PATCH /members/:user", robins.setRole(id, people.maya, "owner"));
  expect(await seenBy(mayas)).toMatchObject({ role: "owner" });
  // Robin can leave only because ownership went to Maya just before. The route differs by role: a
  // member's own entry is deleted, while for the owner it is the workspace.
  await losing("DELETE /members/:user", robins.leave({ id, role: "member" }, people.robin));
  expect(await seenBy(robins)).toBeUndefined();
  await losing("DELETE ", mayas.leave({ id, role: "owner" }, people.maya));
  expect(await seenBy(mayas)).toBeUndefined();
});

test("a service that knows no workspaces has scoping off, and only one that denies them twice takes them away", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { service, robin, people } = startChatService();
  const client = createQueryClient();
  const workspaces = createWorkspacesApi(robin.api);
  const fresh = { staleTime: 0, retry: false };
  // Refuses the next `times` requests on both routes with the status, or none without one, and
  // then fetches both queries afresh. Retries of the query client are off, so any second request
  // comes from the queries themselves.
  const read = async (status?: number, times = 1) => {
    for (const route of [VIEWS, LIST]) if (status) service.faults.next(route, { refuse: { status }, times });
    const answers = Promise.allSettled([
      client.fetchQuery({ ...emailViewsQuery(createPeopleApi(robin.api)), ...fresh }),
      client.fetchQuery({ ...workspacesQuery(workspaces), ...fresh }),
    ]);
    // Asking again involves waiting, and the clock is faked, so time has to be moved on while the
    // fetches run. Awaiting the answers first would hang.
    await vi.advanceTimersByTimeAsync(10_000);
    return answers;
  };
  const none = [{ value: { enabled: false } }, { value: [] }];
  expect(await read(404)).toMatchObject(none);
  expect(await read(503)).toMatchObject([{ reason: { status: 503 } }, { reason: { status: 503 } }]);
  const { id } = service.chat.createWorkspace();
  const known = [{ value: { enabled: true } }, { value: [{ id }] }];
  expect(await read()).toMatchObject(known);
  // A single 404 is asked about once more, and the second answer restores what was known. Only
  // with two in a row, as in the next line, do the workspaces go.
  expect(await read(404)).toMatchObject(known);
  expect(await read(404, 2)).toMatchObject(none);
  vi.useRealTimers();

  // Nor has somebody left because nobody can say whether they are still there.
  service.faults.next("DELETE api/v1/workspaces/:workspace/members/:user", { refuse: { status: 409 } });
  // The deletion is refused and the list, which could tell whether Robin is still in it, is denied
  // as well. The caller must then get the original 409 and not a false success.
  service.faults.next(LIST, { refuse: { status: 404 } });
  const leaving = workspaces.leave({ id, role: "admin" }, people.robin);
  await expect(leaving).rejects.toMatchObject({ status: 409 });
});

// A 503 may pass, so the list is asked for a second time; a 403 is an answer, and asking again
// wouldn't change it.
test.each([
  [503, 2],
  [403, 1],
])("a list that is refused with %i is asked for %i times", async (status, times) => {
  const { service, requestsTo } = createPunctualDevice();
  service.faults.next(LIST, { refuse: { status } });
  void createQueryClient().prefetchQuery(workspacesQuery(createWorkspacesApi(clientsOf(service).api)));
  await pass(10_000);
  expect(requestsTo(LIST)).toHaveLength(times);
});

test.each(["heard", "missed"])(
  "a new workspace arrives with its chats when its event is %s",
  async (event) => {
    const { service, chat, openWindow, requestsTo } = createPunctualDevice();
    const { engine, threads, reconnect } = await openWindow();
    const { api } = clientsOf(service);
    const workspaces = createWorkspacesApi(api);
    const client = createQueryClient();
    const views = new QueryObserver(client, emailViewsQuery(createPeopleApi(api)));
    const list = new QueryObserver(client, workspacesQuery(workspaces));
    // Each of the three returns its own stop function, registered here so that nothing keeps
    // listening after the test. followWorkspaces is what links the engine's events to the query
    // client.
    for (const stop of [
      views.subscribe(() => {}),
      list.subscribe(() => {}),
      followWorkspaces(engine, client),
    ])
      onTestFinished(stop);
    await pass();
    expect(list.getCurrentResult().data).toEqual([]);

    const listReads = requestsTo(ROUTES.list).length;
    // The stream is cut before the workspace exists, so its event can't arrive, and only
    // reconnecting can bring the news.
    if (event === "missed") service.events.cut();
    const { id, threads: ids } = chat.createWorkspace();
    await (event === "missed" ? reconnect() : pass());

    expect(views.getCurrentResult().data?.enabled).toBe(true);
    expect(list.getCurrentResult().data).toMatchObject([{ id, name: "Fern Studio", isAdmin: true }]);
    const listed = threads.getSnapshot().threads.filter(({ workspaceId }) => workspaceId === id);
    expect(Object.fromEntries(listed.map((thread) => [thread.id, thread.unreadCount]))).toEqual({
      [ids.main]: 0,
      [ids.direct]: 0,
      [ids.group]: 1,
    });
    // Heard or missed, the news may cost just one more read of this route, not one for each new
    // chat.
    expect(requestsTo(ROUTES.list)).toHaveLength(listReads + 1);
    expect(await workspaces.chats(id, NEVER_ABORTED)).toMatchObject([
      { id: ids.public, title: "Studio kitchen" },
    ]);
  },
);
