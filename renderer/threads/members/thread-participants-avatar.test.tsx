/*
 * Renders the avatar in a browser and reads its circles back in document order as a string such as
 * "A cover B". Each row overrides fields of one group thread, and so covers who is drawn, in which
 * order, and whether the thread's own picture joins them.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { DEFAULT_APPEARANCE } from "@/renderer/chat/model/thread";
import { messagesRowId } from "@/renderer/threads/messages-row-id";
import { type PicturedThread, ThreadParticipantsAvatar } from "./thread-participants-avatar";

const MEMBERS = ["me", "ann", "ben"].map((id) => ({ id, username: id }));
const GROUP: PicturedThread = {
  id: "thread",
  kind: "group",
  appearance: DEFAULT_APPEARANCE,
  participantIds: ["me", "ann", "ben"],
  recentSpeakerIds: [],
};
const COVER = { coverImageUrl: "data:image/png," };

// The optional number cuts how many members are loaded. With `participantIds` of "me" alone, one
// loaded member leaves nobody else and gives the cover, while all three give "A B", since loaded
// members count as well. A blank cover url counts as none.
test.each<["stack" | "icon" | "person", Partial<PicturedThread>, string, number?]>([
  ["stack", { recentSpeakerIds: ["me", "ben"], coverImageUrl: " " }, "B A"],
  ["stack", { ...COVER, recentSpeakerIds: ["duvo-agent:1", "ann", "ben"] }, "cover A B"],
  ["stack", { ...COVER, recentSpeakerIds: ["ann", "duvo-agent:1", "ben", "duvo-agent:2"] }, "A cover B"],
  ["stack", { participantIds: ["me"] }, "cover", 1],
  ["stack", { participantIds: ["me"] }, "A B"],
  ["stack", { kind: "main_agent" }, "mark"],
  ["icon", COVER, "cover"],
  ["person", COVER, "A B"],
  ["person", { participantIds: ["me", "ann"] }, "cover A", 2],
  ["person", { participantIds: ["me", "ann"], kind: "direct" }, "A", 2],
  ["person", { participantIds: ["me", "ann"], id: messagesRowId("1") }, "A", 2],
])("the %s of %j is: %s", async (variant, fields, circles, known = MEMBERS.length) => {
  const { container } = await render(
    <ThreadParticipantsAvatar
      thread={{ ...GROUP, ...fields }}
      participants={MEMBERS.slice(0, known)}
      currentUserId="me"
      size={48}
      variant={variant}
    />,
  );
  const drawn = [...container.querySelectorAll<HTMLElement>("[data-layout] > * > *")];
  // Faces carry initials and a cover carries a phase; what has neither is taken for the
  // assistant's mark.
  const names = drawn.map(({ dataset }) => dataset.initials ?? (dataset.phase ? "cover" : "mark"));
  expect(names.join(" ")).toBe(circles);
});
