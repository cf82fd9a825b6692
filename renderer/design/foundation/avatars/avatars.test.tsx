/*
 * Tests the initials, the change between initials and picture, and which circles a group shows.
 * Avatars are read through their data attributes, since their initials are not text in the
 * document.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { Avatar } from "./avatar";
import { initialsOf } from "./initials";
import { PeopleGroup } from "./people-group";

const PICTURE = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>';

// The cases cover extra spaces, a middle name, an emoji of several code points, a combining
// accent, a phone number, invisible direction marks, brackets and a blank name.
test.each([
  ["  ada   maria okafor ", "AM"],
  ["👩‍🚀 Crew", "👩‍🚀C"],
  ["e\u0301mile", "E\u0301"],
  ["+1 (555) 010\u20110777", "77"],
  ["Maya (\u2068@maya_1\u2069)", "M"],
  ["(Work)", "W"],
  [" ", ""],
])("the initials of “%s” are “%s”", (name, initials) => expect(initialsOf(name)).toBe(initials));

test("initials give way to a picture, and return for one that fails", async () => {
  const screen = await render(<Avatar name="Ada Okafor" size={32} src={PICTURE} />);
  await expect.poll(() => marksIn(screen.container)).toEqual([]);
  await screen.rerender(<Avatar name="Ada Okafor" size={32} src="data:image/png," />);
  // No poll is needed: the loaded source no longer equals the new one, so the initials are back in
  // the same render.
  expect(marksIn(screen.container)).toEqual(["AO"]);
});

test("a picture that failed is fetched again once the network is back", async () => {
  const screen = await render(<Avatar name="Ada Okafor" size={32} src="data:image/png," />);
  await expect.poll(() => screen.container.querySelector("img")).toBeNull();
  // Set up after the first failure, so that the first load can't satisfy the check.
  const fetches = vi.spyOn(HTMLImageElement.prototype, "src", "set");
  onTestFinished(() => fetches.mockRestore());
  window.dispatchEvent(new Event("online"));
  await expect.poll(() => fetches).toHaveBeenCalledWith("data:image/png,");
});

// Three circles at most: five people show as two and “+3”. An orb takes one of them and stays in
// sight even when its place, 4, lies beyond the circles.
test.each([
  ["ABC", undefined, ["A", "B", "C"]],
  ["ABCDE", undefined, ["A", "B", "+3"]],
  ["", 0, ["O"]],
  ["AB", 1, ["A", "O", "B"]],
  ["ABCDE", 4, ["A", "O", "+4"]],
])("a group of “%s” with its orb at %s shows %j", async (names, orbAt, marks) => {
  const people = [...names].map((name) => ({ id: name, name }));
  const orb = orbAt === undefined ? undefined : (size: number) => <Avatar name="Orb" size={size} />;
  const screen = await render(
    <PeopleGroup layout="lead" size={48} people={people} orb={orb} orbAt={orbAt} />,
  );
  expect(marksIn(screen.container)).toEqual(marks);
});

/**
 * An avatar that shows its picture has no `data-initials` and is left out.
 */
function marksIn(container: HTMLElement) {
  const circles = container.querySelectorAll<HTMLElement>("[data-initials], [data-count]");
  return Array.from(circles, ({ dataset }) => dataset.initials ?? dataset.count);
}
