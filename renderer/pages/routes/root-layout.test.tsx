/*
 * Renders the root layout behind a memory router, with fake calls, sessions and update requirement
 * in the route context. `openWindow` hands those stores to the tests, which change them and then
 * look at what the layout shows. One test covers when a required update may take over the page,
 * the other what is said after a sign-out.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from "@tanstack/react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession, Sessions } from "@/renderer/account/account-session";
import { connectedCall } from "@/renderer/calls/testing/fake-group-call";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createUnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { RootLayout } from "./root-layout";

/**
 * Resolves in the second animation frame from now, which gives a render caused by a store change
 * time to happen. A check that something has not appeared needs this, since it would pass at once
 * if made straight after the change.
 */
const nextFrames = () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));

async function openWindow() {
  const { call, groupCalls } = createFakeSessionCalls();
  const unsavedForms = createUnsavedForms(NEVER_ABORTED);
  const form = unsavedForms.of<string>("sign-in", "browser form");
  // Only these two members exist. The cast hides that from the type checker, so a layout that
  // reads more of the session gets undefined here.
  const session = { groupCalls, unsavedForms } as unknown as AccountSession;
  const ready = { kind: "ready", session, gate: "application" } as const;
  const sessions = createObservableValue<ReturnType<Sessions["getSnapshot"]>>(ready);
  const requirement = { ...createObservableValue(false), update: async () => {} };
  const context = { sessions, host: { system: { updateRequirement: requirement } } };
  // There is no child route, so the not-found text stands in for the page inside the layout.
  const routeTree = createRootRoute({ component: RootLayout, notFoundComponent: () => "The page" });
  const router = createRouter({ routeTree, history: createMemoryHistory(), context });
  await renderScreen(<RouterProvider router={router} />);
  await expect.element(page.getByText("The page")).toBeVisible();
  return { call, form, sessions, ready, requirement };
}

test("a required update waits for a call and a half-filled form", async () => {
  const { call, form, requirement } = await openWindow();
  const takesPage = async () => {
    await nextFrames();
    return page.getByRole("heading", { name: "Time for an update" }).elements().length > 0;
  };
  call.set(connectedCall());
  requirement.set(true);
  expect(await takesPage()).toBe(false);
  form.set("robin@harbour.example");
  // The form already has a value when the call ends, so this shows that either reason to wait is
  // enough by itself.
  call.set({ phase: "ended" });
  expect(await takesPage()).toBe(false);

  form.set(undefined);
  expect(await takesPage()).toBe(true);
  // What was being saved comes back with its failure.
  form.set("robin@harbour.example");
  expect(await takesPage()).toBe(false);
});

test("whoever is signed out from elsewhere reads of it until they are back, and of a half-filled form", async () => {
  const { form, sessions, ready } = await openWindow();
  const notice = page.getByText("You’ve been signed out. Sign in again to continue.");
  const loss = page.getByText("Your changes haven’t been saved.");
  // Sets both states in one go, without waiting between them. A `forGood` of false is the sign-out
  // that leaves a notice behind; with true, none is expected.
  const signOut = (forGood: boolean) => {
    sessions.set({ kind: "stopping", reason: "sign-out" });
    sessions.set({ kind: "signed-out", forGood });
  };
  form.set("robin@harbour.example");
  signOut(false);
  await expect.element(notice).toBeVisible();
  await expect.element(loss).toBeVisible();
  sessions.set({ ...ready });
  await expect.element(notice).not.toBeInTheDocument();

  // The form is empty now, so the same sign-out must show its notice without the line about
  // unsaved changes.
  form.set(undefined);
  signOut(false);
  await expect.element(notice).toBeVisible();
  await expect.element(loss).not.toBeInTheDocument();
  sessions.set({ ...ready });
  await expect.element(notice).not.toBeInTheDocument();
  signOut(true);
  await expect.element(notice).not.toBeInTheDocument();
});
