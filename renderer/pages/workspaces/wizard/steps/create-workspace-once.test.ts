/*
 * Runs the create function against a service kept in memory, which stores a workspace and then
 * throws, so that the second call has to find it.
 */
import { expect, test } from "vitest";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspaceOnce } from "./create-workspace-once";

test("a workspace whose answer was lost is taken up, and one of the same name from before is left alone", async () => {
  const workspaces = [{ id: "old", name: "Fern" }] as Workspace[];
  let losesAnswers = true;
  const create = createWorkspaceOnce({
    // The copy matters: the first call keeps this list as what was there before, and the push must
    // not add to it.
    list: async () => [...workspaces],
    async create(name) {
      const made = { id: `new ${workspaces.length}`, name } as Workspace;
      workspaces.push(made);
      if (losesAnswers) throw new TypeError("Failed to fetch");
      return made;
    },
    rename: async (id, name) =>
      Object.assign(workspaces.find((each) => each.id === id) as Workspace, { name }),
  });

  await expect(create("Fern", "")).rejects.toThrow();
  losesAnswers = false;
  expect(await create("Fern Books", "")).toMatchObject({ id: "new 1", name: "Fern Books" });
  expect(workspaces.map(({ name }) => name)).toEqual(["Fern", "Fern Books"]);
});
