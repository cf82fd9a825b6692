/*
 * Opens a chat page inside HoldOpenPage and tries to leave it through the router's history. The
 * page stacks two dialog pages, each with a field that reports itself unsaved while it has text.
 * One test leaves both fields filled and answers the questions that follow, and the other empties
 * its field first and expects no question. Both read the outcome from the location in a memory
 * history.
 */
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  Outlet,
  RouterProvider,
} from "@tanstack/react-router";
import { useState } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { NavStack } from "@/renderer/design/composites/dialogs/nav-stack";
import { useNavStackModel } from "@/renderer/design/composites/dialogs/use-nav-stack-model";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { HoldOpenPage } from "./hold-open-page";

/**
 * Looked up anew at each use, so it also finds the second question after the first is answered.
 */
const question = page.getByRole("alertdialog");
const answer = (name: string) => question.getByRole("button", { name }).click();

function Note({ name, typed = "" }: Readonly<{ name: string; typed?: string }>) {
  const [text, setText] = useState(typed);
  // Any text counts as unsaved, also one that was there from the start. Emptying the field lifts
  // the hold again.
  useHoldDialogUnsaved(text !== "");
  return <input aria-label={name} value={text} onChange={({ target }) => setText(target.value)} />;
}

type ChatProps = Readonly<{ title?: string }>;

/** Two pages over each other, each with a text of its own. */
function Chat({ title }: ChatProps) {
  // The outer page stays mounted under the inner one, so both fields can hold the route at the
  // same time.
  return (
    <NavStack stack={useNavStackModel()}>
      <NavPage title="Details" onBack={() => {}}>
        <Note name="Title" typed={title} />
        <NavPage title="Report" onBack={() => {}}>
          <Note name="What happened" />
        </NavPage>
      </NavPage>
    </NavStack>
  );
}

async function openChat(typed: ChatProps = {}) {
  const root = createRootRoute({
    component: () => (
      <HoldOpenPage>
        <Outlet />
      </HoldOpenPage>
    ),
  });
  const chat = createRoute({
    getParentRoute: () => root,
    path: "/chat",
    component: () => <Chat {...typed} />,
  });
  const explore = createRoute({ getParentRoute: () => root, path: "/explore" });
  const history = createMemoryHistory({ initialEntries: ["/chat"] });
  await renderScreen(
    <RouterProvider router={createRouter({ routeTree: root.addChildren([chat, explore]), history })} />,
  );
  const report = page.getByLabelText("What happened");
  // The stack has settled once the upper page's field has the focus, and the tests type into it
  // from there.
  await expect.element(report).toHaveFocus();
  return { history, report };
}

test("another page asks for each text that it would take away, and whoever keeps one goes on writing", async () => {
  const { history, report } = await openChat({ title: "Lisbon, at last" });
  await report.fill("He is rude");
  // Of the same page, as when it forgets at which message it opened.
  history.replace("/chat?message=1");
  // A hold would have kept the old address, so the new search shows that a change within the page
  // asks nothing.
  await expect.poll(() => history.location.search).toBe("?message=1");

  history.push("/explore");
  await answer("Keep editing");
  await expect.element(report).toHaveFocus();
  await expect.element(report).toHaveValue("He is rude");
  // Keeping one text is enough to stay, and the address has to stay with it.
  expect(history.location.pathname).toBe("/chat");

  history.push("/explore");
  await answer("Discard");
  // One answer for each of the two texts. The route changes after the second.
  await answer("Discard");
  await expect.poll(() => history.location.pathname).toBe("/explore");
});

test("a text that was taken back or sent holds nobody", async () => {
  const { history, report } = await openChat();
  await report.fill("He is rude");
  await report.fill("");
  history.push("/explore");
  // Read straight after the push, without polling: with no text held, nothing may delay the way
  // out.
  expect(history.location.pathname).toBe("/explore");
});
