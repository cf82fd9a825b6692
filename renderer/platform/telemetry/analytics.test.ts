/*
 * Checks which calls reach a sink, in what order, and how a product event is shaped. The fake sink
 * writes events and user properties as text into one list, so their order can be compared;
 * identifying and resetting leave no trace there.
 */
import { expect, test } from "vitest";
import { createAnalytics } from "./analytics";
import { productEventOf } from "./product-events";

function setUp() {
  const sent: string[] = [];
  const analytics = createAnalytics([
    {
      track: (event, properties) => sent.push(`${event} ${Object.entries(properties).join(" ")}`.trim()),
      setUserProperties: (properties) => sent.push(JSON.stringify(properties)),
      identify() {},
      reset() {},
    },
  ]);
  return { analytics, sent };
}

test("a person's properties go out once, with that person's next event", () => {
  const { analytics, sent } = setUp();
  analytics.setUserProperties("ana", { plan: "free", groups: ["b", "a"] });
  analytics.identify("ben");
  analytics.track("Of Ben");
  analytics.identify("ana");
  analytics.reset();
  analytics.track("Of nobody");
  analytics.identify("ana");
  analytics.track("First");
  // The same groups in another order sort to the same JSON text, so nothing waits to go out before
  // "Second".
  analytics.setUserProperties("ana", { groups: ["a", "b"] });
  analytics.track("Second");
  // Only the plan is given, but the merged set goes out, groups included.
  analytics.setUserProperties("ana", { plan: "paid" });
  analytics.track("Third");
  expect(sent).toEqual([
    "Of Ben",
    "Of nobody",
    '{"groups":["a","b"],"plan":"free"}',
    "First",
    "Second",
    '{"groups":["a","b"],"plan":"paid"}',
    "Third",
  ]);
});

test("an event keeps its own name for a screen, and loses only what has no value", () => {
  const { analytics, sent } = setUp();
  // The null becomes empty text when the pair is joined, hence the bare "none," below.
  analytics.screenView({ name: "home", properties: { screen_name: "other", gone: undefined, none: null } });
  expect(sent).toEqual(["Screen View screen_name,home none,"]);
});

test("a product event has only the attributes that were given", () => {
  expect(
    productEventOf({ kind: "first_visible_token", durationMs: 12.6, trigger: "send", threadId: "t" }),
  ).toStrictEqual({
    name: "duvo.product.first_visible_token",
    attributes: {
      duvo_product_schema: 1,
      duvo_product_event: "first_visible_token",
      duvo_duration_ms: 13,
      duvo_trigger: "send",
      duvo_thread_id: "t",
    },
  });
});
