/*
 * Holds the specimens and the registered cards against each other by tool name, so that neither
 * side can gain a tool without the other.
 */
import { expect, test } from "vitest";
import { SAMPLE_SCENE } from "@/renderer/cards/testing/specimen-cards";
import { DESKTOP_CALLBACK_TARGETS } from "@/renderer/platform/host/oauth-presenter";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import { cardFamilies } from "./build-workspace-pane-services";
import { sampleCardHost } from "./testing/sample-card-host";

test("every tool that has a card has a specimen, and every specimen a card", () => {
  const specimens = Object.values(SPECIMENS).flatMap((family) => Object.values(family(SAMPLE_SCENE)));
  // A specimen may be one tool or a list of them; those without a tool add nothing.
  const shown = specimens.flat().flatMap((specimen) => ("tool" in specimen ? specimen.tool : []));
  const session = sampleCardHost({ callbackTargets: DESKTOP_CALLBACK_TARGETS });
  const registered = cardFamilies(sampleCardHost({ session })).flatMap(({ toolNames }) => toolNames);
  // Only the specimens' names lose their repeats, since a tool may have several states. A tool
  // registered twice therefore fails the comparison.
  expect([...new Set(shown)].sort()).toEqual([...registered].sort());
});
