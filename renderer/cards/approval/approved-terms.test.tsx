import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { cardOf, SAMPLE_SCENE, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import type { ReadAction } from "@/renderer/chat/conversation/message-actions";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { approvalCards } from "./approval-cards";

const button = (name: string) => page.getByRole("button", { name, exact: true });

/** The record once for each text and number in it, with another one in that place. */
function changesOf(value: unknown, path = ""): readonly (readonly [path: string, changed: unknown])[] {
  if (typeof value === "string") return [[path, value === "single" ? "bounded" : `${value}!`]];
  if (typeof value === "number") return [[path, value + 1]];
  return Object.entries(value as object).flatMap(([name, member]) =>
    changesOf(member, path ? `${path}.${name}` : name).map(([at, changed]) => {
      const copy = Array.isArray(value) ? [...value] : { ...(value as object) };
      return [at, Object.assign(copy, { [name]: changed })] as const;
    }),
  );
}

// A tool use stays of its type, and the service knows the owner.
const NOT_SHOWN = ["type", "owner_id"];
const OF_PURCHASES = ["type", "purchase.images.0", "permission.primary_label"];

test.for([
  ["email", "with copies", "Send", NOT_SHOWN],
  ["message", "group", "Send", NOT_SHOWN],
  [
    "purchase",
    "open",
    "Confirm purchase",
    // It costs what is charged now, which is held until then.
    [...OF_PURCHASES, "purchase.price.amount_minor", "permission.expires_at"],
  ],
  ["purchase", "bounded", "Allow purchase", [...OF_PURCHASES, "purchase.details"]],
] as const)(
  "nothing of an approved %s (%s) can be another by then",
  async ([family, name, press, others]) => {
    const specimen = SPECIMENS[family]?.(SAMPLE_SCENE)[name] as ToolSpecimen;
    const unnoticed = vi.fn();
    const approve = async (_: string, __: string, ___: object, { isStill }: ReadAction) => {
      // Right after a press that met a change, none counts.
      let now = performance.now();
      const clock = vi.spyOn(performance, "now").mockImplementation(() => (now += 1000));
      const changes = changesOf(specimen.content).filter(([, changed]) => isStill(changed));
      unnoticed(isStill(specimen.content), ...changes.map(([path]) => path));
      clock.mockRestore();
      return "sent";
    };
    const unfinished = createUnfinished(undefined, new AbortController().signal);
    const cards = [approvalCards({ approve, saveEmail: async () => {} }, unfinished)];
    await renderScreen(<main>{cardOf(cards, specimenStates(specimen))}</main>);
    if (family !== "message") await button("Review").click();
    await button(press).click();
    await expect.poll(() => unnoticed.mock.calls[0]?.toSorted()).toEqual([true, ...others].toSorted());
  },
);
