/*
 * Checks how the service's answers become snapshots or errors, and how an action is written for
 * the service. `formsAnswering` gives one fixed status and body to whatever is asked and keeps the
 * requests for comparison.
 */
import { expect, test } from "vitest";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createBrowserFormsApi, readBrowserFormReference } from "./browser-forms-api";

/**
 * The slash in the id has to arrive as %2F in the path, or it would split the id into two
 * segments.
 */
const WIRE = {
  ...{ interaction_id: "form/1", run_id: "run", session_id: "session", owner_id: "owner" },
  ...{ title: "", page_host: "rail.example" },
};
const SNAPSHOT = { ...WIRE, html: "<main></main>", revision: 3, status: "active" };

function formsAnswering(status: number, body: string) {
  const { api, requests } = playApi(() => new Response(body, { status }));
  return { forms: createBrowserFormsApi(api), requests };
}

/**
 * A payload that doesn't read gives undefined, so the throw also narrows the type for the tests
 * below.
 */
const form = readBrowserFormReference({ browser_form: WIRE });
if (!form) throw new Error("The reference didn’t read");

// Null counts as missing, and a list that is a string or holds a number falls back to an empty
// one. Only the status “active” makes a form active, so “paused” doesn't.
test.each([
  [
    { ...SNAPSHOT, reason: null, action_applied: null, processing: null },
    { isActive: true, processing: false },
  ],
  [
    { ...SNAPSHOT, status: "paused", errors: "none", disabled_binding_ids: [1] },
    { isActive: false, errors: [] },
  ],
])("reads a form, whatever of it is missing", async (wire, expected) => {
  const { forms } = formsAnswering(200, JSON.stringify(wire));
  const snapshot = await forms.read(form, "thread", NEVER_ABORTED);
  expect(snapshot).toMatchObject({ ...expected, disabledBindingIds: [], revision: 3 });
  expect([snapshot.reason, snapshot.actionApplied]).toEqual([undefined, undefined]);
});

test("sends an action under the service’s own names", async () => {
  const { forms, requests } = formsAnswering(200, JSON.stringify({ ...SNAPSHOT, action_applied: false }));
  const action = { actionId: "a", revision: 2, bindingId: "code", value: "123456" };
  expect(await forms.apply(form, "thread", action, NEVER_ABORTED)).toMatchObject({ actionApplied: false });
  expect(requests).toEqual([
    {
      method: "POST",
      path: "api/v1/threads/thread/computer-runs/run/forms/form%2F1/actions",
      body: { action_id: "a", revision: 2, binding_id: "code", value: "123456" },
    },
  ]);
});

test.each([
  [404, "", "The browser form is gone"],
  [410, "", "The browser form is gone"],
  [503, "", "The browser form is unavailable"],
  [200, '{"html": "hunter2', "The browser form is unavailable"],
])("an answer with status %i and the body “%s” fails, and quotes nothing", async (status, body, message) => {
  const { forms } = formsAnswering(status, body);
  // The rejection becomes the value to check. Had the read succeeded, the snapshot would lack the
  // message and the next line would fail.
  const error = await forms.read(form, "thread", NEVER_ABORTED).catch((reason: Error) => reason);
  expect(error).toMatchObject({ message });
  expect(error).not.toHaveProperty("cause");
});
