/*
 * Ideas are turned into threads here, through the real client APIs and a chat engine on a
 * simulated service. Each test opens the ideas once, picks one by whether it has a topic, starts
 * it, and then compares the texts in the opened thread with the requests that the service
 * received.
 */
import { expect, test, vi } from "vitest";
import { type LibraryIdea, toLibraryIdea } from "@/renderer/ideas/idea-library";
import { createUseCasesApi, isRecommendationChanged } from "@/renderer/ideas/use-cases-api";
import { startIdea } from "@/renderer/pages/ideas/start-idea";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { clientsOf } from "@/tests/chat/api-clients";
import { failureOf, pass, ROUTES } from "@/tests/chat/chat-device";
import { createPunctualDevice } from "./punctual-device";

const MOVE = "PUT api/v1/threads/:thread/workspace";

async function openIdeas() {
  const device = createPunctualDevice();
  const { service, chat } = device;
  const { id: workspaceId } = chat.createWorkspace();
  const { engine } = await device.openWindow();
  const { api } = clientsOf(service);
  const session = { api, chat: engine, workspaces: createWorkspacesApi(api), signal: NEVER_ABORTED };
  const useCases = createUseCasesApi(api);
  const [library, recommended] = await Promise.all([
    useCases.library(NEVER_ABORTED),
    useCases.recommended(9, NEVER_ABORTED),
  ]);
  // Recommendations are joined to the library by slug; an idea without one gets undefined in that
  // place.
  const ideas = library.map((each) =>
    toLibraryIdea(each, recommended.get(each.slug), engine.threads.ideaArt),
  );
  const onUnsent = vi.fn();
  const onOpenThread = vi.fn<(threadId: string) => void>();
  return {
    ...device,
    engine,
    ideaWith: (isWanted: (idea: LibraryIdea) => boolean) => ideas.find(isWanted) as LibraryIdea,
    start: (idea: LibraryIdea, isPublic = false) =>
      startIdea({ session, workspaceId, onOpenThread, onUnsent }, { ideas }, idea, isPublic),
    onUnsent,
    // The latest opened thread counts, so after a second start the checks look at the second
    // thread.
    openedId: () => onOpenThread.mock.calls.at(-1)?.[0] ?? "",
  };
}

const isPlaybook = ({ topic }: LibraryIdea) => !topic;
const isPersonal = ({ topic }: LibraryIdea) => topic !== undefined;

test("the service starts a private thread, and the client does when it won't", async () => {
  const { engine, ideaWith, start, openedId, textsIn, requestsTo } = await openIdeas();
  const idea = ideaWith(isPlaybook);
  await start(idea);
  expect(textsIn(openedId())).toEqual([idea.prompt]);
  expect(requestsTo(ROUTES.create)).toEqual([]);

  // An undefined result stands for a service that won't start the thread. The client must then
  // create it itself, hence one create request where the first start made none.
  vi.spyOn(engine.threads, "startFromPrompt").mockResolvedValue(undefined);
  await start(idea);
  await pass();
  expect(requestsTo(ROUTES.create)).toHaveLength(1);
  expect(textsIn(openedId())).toEqual([expect.stringMatching(`^${idea.prompt}\n\n${idea.label}`)]);
});

test("a topic that the service has replaced is told from other failures", async () => {
  const { chat, ideaWith, start } = await openIdeas();
  // The ideas were loaded before this, so the start still names a topic that the service no longer
  // recommends.
  chat.recommend({ items: [] });
  expect(isRecommendationChanged(await failureOf(start(ideaWith(isPersonal))))).toBe(true);
});

test("a public thread says nothing before it is in its workspace, and keeps the text when it can't get there", async () => {
  const { service, engine, ideaWith, start, openedId, onUnsent, textsIn, requestsTo } = await openIdeas();
  const idea = ideaWith(isPersonal);
  service.faults.next(MOVE, { refuse: { status: 503 }, times: 2 });
  expect(await failureOf(start(idea, true))).toMatchObject({ status: 503 });
  expect(textsIn(openedId())).toEqual([]);
  // The text is handed back together with the thread it was meant for, mention included, so
  // nothing typed is lost while the thread stays empty.
  expect(onUnsent.mock.calls).toEqual([[openedId(), `@vesk ${idea.prompt}`]]);

  await start(idea, true);
  await pass();
  expect(textsIn(openedId())).toEqual([`@vesk ${idea.prompt}`]);
  expect(engine.threads.peek(openedId())).toMatchObject({ kind: "group", title: idea.label });
  // The move that succeeds also makes the thread visible in the workspace.
  expect(requestsTo(MOVE).at(-1)?.body).toMatchObject({ visible: true });
});
