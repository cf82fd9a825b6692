/*
 * Renders one search hit with a plain anchor for its link and checks where it leads, how it is
 * named and how its excerpt comes out.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { SearchHit } from "@/renderer/chat/model/search";
import type { ThreadLinkProps } from "@/renderer/pages/chat-list/model/thread-link";
import { MessageHitRow } from "./message-hit-row";

/**
 * The blank lines and the `<b>` are there on purpose: the first must shrink to one space, the
 * second must show as typed.
 */
const HIT: SearchHit = {
  messageId: "m1",
  threadId: "trip",
  threadTitle: "Trip",
  isArchived: false,
  isAssistant: false,
  author: { id: "1", username: "maya" },
  createdAt: new Date("2026-03-02T10:00:00Z"),
  snippet: [
    { text: "The \n\n early ", highlighted: false },
    { text: "<b>train", highlighted: true },
  ],
};

/**
 * Puts both ids into the address, so that the test can read them back.
 */
function Link({ threadId, messageId, ...anchor }: ThreadLinkProps) {
  return <a href={`#${threadId}/${messageId}`} {...anchor} />;
}

test("a hit leads to its message, and says who wrote what", async () => {
  await render(
    <MessageHitRow hit={HIT} title="Trip" participants={[]} currentUserId="me" Link={Link} tabIndex={0} />,
  );
  // The name runs in the order of the row: title, full date, author, excerpt.
  const link = page.getByRole("link", { name: /^Trip March .* maya The early/ }).element();
  expect(link).toHaveAttribute("href", "#trip/m1");
  expect(link.textContent).toContain("The early <b>train");
  expect(link.querySelector("mark")?.textContent).toBe("<b>train");
});
