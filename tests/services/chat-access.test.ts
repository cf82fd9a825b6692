/*
 * Switches a chat's location permission off from a grant that was read earlier, while something
 * else happens at the service, and checks three things: how the save ends, what the service then
 * stores, and what a view shows. The order inside the test matters. The grant is read first, the
 * disturbance comes next and the save last, so the save may start from a grant that no longer
 * holds. Whatever the outcome, the view must end on the same permissions as the service.
 */
import { QueryClient, QueryObserver } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { type AccessGrant, withLocation } from "@/renderer/access/access-grant";
import { createChatAccessApi } from "@/renderer/access/chat-access-api";
import { chatAccessGrantsQuery, updateChatAccess } from "@/renderer/access/chat-access-queries";
import { createClientConfigApi } from "@/renderer/platform/account/client-config";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { startChatService } from "@/tests/chat/api-clients";

/** What a view of “Lisbon weekend” has, and what the service has. */
async function openGrant() {
  const { service, robin, ids } = startChatService();
  const chatAccess = createChatAccessApi(robin.api);
  const queryClient = new QueryClient();
  const query = chatAccessGrantsQuery(chatAccess, ids.lisbon);
  const view = new QueryObserver(queryClient, query);
  // An observer follows its query only while it has a subscriber. Without this empty one, shown()
  // would stay at the result from before the save.
  view.subscribe(() => {});
  const grant = await queryClient.fetchQuery(query);
  const needs = {
    chatAccess,
    clientConfig: createClientConfigApi(robin.api),
    queryClient,
    signal: NEVER_ABORTED,
  };
  return {
    service,
    grant,
    save: (desired: AccessGrant) => updateChatAccess(needs, ids.lisbon, grant, desired),
    shown: () => view.getCurrentResult().data,
    // Asks the service itself and not the query cache, so that the two can be compared.
    stored: () => chatAccess.load(ids.lisbon, NEVER_ABORTED),
    route: `PUT api/v1/threads/${ids.lisbon}/members/me/vesk-access`,
  };
}

type Opened = Awaited<ReturnType<typeof openGrant>>;
/**
 * Changes the grant directly at the service, past this client's query cache, as another device
 * would.
 */
const fromElsewhere = ({ service }: Opened, permissions: Record<string, unknown>) =>
  void service.chat.saveAccess({ thread: "lisbon", permissions });

// The third column is what must be stored afterwards. Where the photos were switched off
// elsewhere, the save fails and leaves the location on with only the contacts, so the old grant
// doesn't bring the photos back. The same change made elsewhere counts as saved.
test.each<[string, "saved" | "failed", { location: boolean; devices: string[] }, (opened: Opened) => void]>([
  ["nothing else happens", "saved", { location: false, devices: ["contacts", "photos"] }, () => {}],
  [
    "another device switched the photos off",
    "failed",
    { location: true, devices: ["contacts"] },
    (opened) => fromElsewhere(opened, { devices: ["contacts"] }),
  ],
  [
    "another device made the same change",
    "saved",
    { location: false, devices: ["contacts", "photos"] },
    (opened) => fromElsewhere(opened, { location: false }),
  ],
  [
    "the answer is lost",
    "saved",
    { location: false, devices: ["contacts", "photos"] },
    ({ service, route }) => service.faults.next(route, { lose: "answer" }),
  ],
  [
    "the service refuses",
    "failed",
    { location: true, devices: ["contacts", "photos"] },
    ({ service, route }) => service.faults.next(route, { refuse: { status: 500 } }),
  ],
  [
    "chat permissions are switched off",
    "failed",
    { location: true, devices: ["contacts", "photos"] },
    ({ service }) => Object.assign(service.settings.config, { chat_permissions_enabled: false }),
  ],
])("the location is switched off while %s: %s", async (_, kind, permissions, happen) => {
  const opened = await openGrant();
  happen(opened);
  expect((await opened.save(withLocation(opened.grant, false))).kind).toBe(kind);
  const stored = await opened.stored();
  // The journal's permission belongs to none of the changes, so it has to survive each of them.
  const known = { ...permissions, others: { journal: { entries: "titles" } } };
  expect(stored.permissions).toMatchObject(known);
  // Each answer may have other fields that only a later release knows.
  expect(opened.shown()).toMatchObject({ ...stored, permissions: { ...stored.permissions, ...known } });
});
