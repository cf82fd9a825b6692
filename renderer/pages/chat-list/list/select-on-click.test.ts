/*
 * Runs `selectOnClick` over a table of clicks. The last letter of `click` names the chat, and the
 * words "range" and "add" in it set the two flags.
 */
import { expect, test } from "vitest";
import { selectOnClick } from "./select-on-click";

// One letter a chat. B is open, and X has left the list.
test.each([
  { click: "add D", had: "", anchor: undefined, selection: "BD", anchorAfter: "D" },
  { click: "add B", had: "BD", anchor: "D", selection: "D", anchorAfter: "B" },
  { click: "range D", had: "", anchor: undefined, selection: "BCD", anchorAfter: "B" },
  { click: "range A", had: "BD", anchor: "D", selection: "ABCD", anchorAfter: "D" },
  { click: "add range F", had: "BD", anchor: "D", selection: "BDEF", anchorAfter: "D" },
  { click: "range F", had: "DX", anchor: "X", selection: "DF", anchorAfter: "F" },
  { click: "F", had: "BD", anchor: "D", selection: "", anchorAfter: "F" },
  { click: "add X", had: "BD", anchor: "D", selection: "", anchorAfter: "D" },
])("$click with $had selected gives $selection", ({ click, had, anchor, selection, anchorAfter }) => {
  const selectableIds = [..."ABCDEF"];
  // Keeps the list's order and drops X: "DX" gives D here, while `selection` still holds both.
  const selectedIds = selectableIds.filter((id) => had.includes(id));
  // `claims` can be told from the selection because no row of the table takes away the last
  // selected chat.
  expect(
    selectOnClick(
      { id: click.at(-1), range: click.includes("range"), add: click.includes("add") },
      { selectableIds, selection: [...had], selectedIds, anchor, openThreadId: "B" },
    ),
  ).toEqual({ selection: [...selection], anchor: anchorAfter, claims: selection !== "" });
});
