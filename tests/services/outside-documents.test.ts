/*
 * Calls the connector services of a session and compares their answers with what the session's
 * service holds. One test goes from a drive listing through a file's link to its content; the
 * other finds a page by search and reads it, then lists channels and device sources. A queued
 * fault is set right before the call that is to meet it.
 */
import { expect, test } from "vitest";
import { parseConnectedResourceUrl } from "@/renderer/connectors/connected-resource";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { present } from "@/tests/chat/api-clients";
import { startConnectorSession } from "./connector-session";

test("files are listed page by page, and one opens by its own link", async () => {
  const { service, session, ids } = startConnectorSession();
  const { driveFiles, resources } = connectorServices(session);
  const account = "robin@example.com";
  const names: string[] = [];
  let pageToken: string | undefined;
  // The first request carries no token and each later one the token of the page before; a page
  // without a next token ends the loop.
  do {
    const request = { kind: "docs", query: "newsletter", pageToken } as const;
    const page = await driveFiles.list(account, request, NEVER_ABORTED);
    names.push(...page.files.map(({ name }) => name));
    pageToken = page.nextPageToken;
  } while (pageToken);
  expect(names).toHaveLength(6);
  // Six names could still hold one file twice and miss another, so they must also be distinct.
  expect(new Set(names).size).toBe(6);

  const { files } = await driveFiles.list(account, { kind: "sheets", query: "" }, NEVER_ABORTED);
  // The id is taken from the link and not from the listing, so the read below also depends on the
  // parser understanding the listing's links.
  const { resourceId } = present(parseConnectedResourceUrl(present(files[0]).url));
  const file = { provider: "drive", account, resourceId } as const;
  expect(await resources.read(ids.main, file, NEVER_ABORTED)).toMatchObject({
    kind: "sheets",
    title: "Printing costs",
  });
  // The account belongs to the person's own chats.
  const { threads } = service.chat.createWorkspace();
  await expect(resources.read(threads.main, file, NEVER_ABORTED)).rejects.toMatchObject({ status: 404 });
});

test("pages, channels and the phone's sources are read where the service has them", async () => {
  const { service, session } = startConnectorSession();
  const { notionPages, slackChannels, phoneSources } = connectorServices(session);
  const [page] = await notionPages.search("notion-robin", "packing", NEVER_ABORTED);
  const { id } = present(page);
  const read = await notionPages.read("notion-robin", id, NEVER_ABORTED);
  expect(read).toMatchObject({ title: "Lisbon packing list", partial: false });

  const channels = () => slackChannels.list("fern-studio", NEVER_ABORTED);
  expect(await channels()).toContainEqual({ id: "C03", name: "salaries", isPrivate: true });
  const missing = { refuse: { status: 404 } };
  service.faults.next("GET api/v1/slack/accounts/:handle/channels", missing);
  // A 404 gives undefined here, which a caller can tell from an empty list; the same 404 for the
  // phone's sources below gives an empty set.
  expect(await channels()).toBeUndefined();

  expect(await phoneSources.connected(NEVER_ABORTED)).toEqual(new Set(["photos", "health"]));
  service.faults.next("GET api/v1/me/device-sources", missing);
  expect(await phoneSources.connected(NEVER_ABORTED)).toEqual(new Set());
});
