import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

/**
 * Inside a template string the returned array turns into text joined by commas, which is how the
 * service reads exclude.
 */
const slugs = ({ items }: { items: { slug: string }[] }) => items.map(({ slug }) => slug);

test("recommendations come a few at a time, without those that the client has, and can be off", async () => {
  const { ask, answerTo, chat, people } = askService();
  const first = await ask("GET use-cases/recommended?limit=9");
  // A limit of 9 still yields three, because the service caps what it gives at once.
  expect([first.enabled, slugs(first)]).toEqual([true, ["packing-list", "reading-list", "language-buddy"]]);
  expect(slugs(await ask(`GET use-cases/recommended?limit=6&exclude=${slugs(first)}`))).toEqual([
    "calm-inbox",
    "weekend-away",
  ]);

  const { id } = chat.createWorkspace();
  const inWorkspace = `GET workspaces/${id}/use-cases/recommended?limit=2`;
  // Without the personal ones, packing-list and language-buddy, these are the first two left.
  expect(slugs(await ask(inWorkspace))).toEqual(["reading-list", "calm-inbox"]);
  // Maya has no role in this workspace, so for her it counts as not found.
  expect((await answerTo(inWorkspace, undefined, people.maya)).status).toBe(404);
  chat.recommend({ enabled: false });
  expect((await ask("GET use-cases/recommended?limit=9")).enabled).toBe(false);
});

test("a use case is found by its slug and by its older id", async () => {
  const { ask, answerTo } = askService();
  const bySlug = await ask("GET use-cases/packing-list");
  expect(bySlug).toMatchObject({ slug: "packing-list", message: expect.stringContaining("Pack for a trip") });
  expect(await ask(`GET use-cases/${bySlug.id}`)).toEqual(bySlug);
  expect((await answerTo("GET use-cases/flying")).status).toBe(404);
});

test("a thread starts from a use case or its topic, unless that is recommended no longer", async () => {
  const { ask, answerTo, chat } = askService();
  const { items } = await ask("GET use-cases/recommended?limit=1");
  const recommendation = { title: items[0].title, summary: items[0].topic_summary };
  const start = (request_id: string, more = {}) =>
    answerTo("POST threads/from-prompt", { request_id, use_case: "packing-list", ...more });
  // Reads the last block of the first message, since without a topic the pasted instructions come
  // before the request itself.
  const opened = async (answer: ReturnType<typeof start>) => {
    const thread = (await answer).body.thread_id;
    return [chat.thread({ thread }).title, chat.messages({ thread })[0]?.blocks.at(-1)?.text];
  };

  expect(await opened(start("r1"))).toEqual(["Pack for a trip", "Help me pack for a trip."]);
  expect(await opened(start("r2", { recommendation }))).toEqual([
    recommendation.title,
    `${recommendation.title}\n\n${recommendation.summary}`,
  ]);
  chat.recommend({ items: [] });
  expect(await start("r3", { recommendation })).toEqual({
    status: 409,
    body: { error_code: "recommendation_changed" },
  });
});
