import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { CallGuest } from "@/renderer/calls/records/call-services";
import { connectedCall, createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { GuestAdmissionRequests } from "./guest-admission-requests";

const NOOR = { id: "noor", name: "Noor" };
const SAMIR = { id: "samir", name: "Samir" };
const JO = { id: "jo", name: "Jo" };

test("whoever is decided about goes at once, and nobody moves up to where the pointer is", async () => {
  let waiting: readonly CallGuest[] = [NOOR, SAMIR, JO];
  let answer = { take() {}, refuse(_: Error) {} };
  const decide = vi.fn(
    () => new Promise<void>((resolve, reject) => (answer = { take: resolve, refuse: reject })),
  );
  const client = { pending: vi.fn(async () => waiting), decide };
  await renderScreen(
    <>
      <GuestAdmissionRequests call={createFakeGroupCall(connectedCall())} client={client} />
      <p>Elsewhere</p>
    </>,
  );
  const letIn = (index: number) => page.getByRole("button", { name: "Let in" }).nth(index);
  const names = () =>
    page
      .getByRole("status")
      .elements()
      .map((each) => each.textContent?.match(/“(.*)”/)?.[1]);
  await expect.poll(names).toEqual(["Noor", "Samir", "Jo"]);
  const place = letIn(1).element().getBoundingClientRect();

  await letIn(0).click();
  expect(names()).toEqual(["Samir", "Jo"]);
  expect(letIn(0).element().getBoundingClientRect()).toEqual(place);
  answer.refuse(new Error("Offline"));
  await expect.poll(names).toEqual(["Noor", "Samir", "Jo"]);
  await expect.element(page.getByText(/went wrong/)).toBeVisible();

  await letIn(0).click();
  waiting = [SAMIR, JO];
  answer.take();
  await expect.element(letIn(0)).not.toHaveAttribute("aria-disabled", "true");
  expect(names()).toEqual(["Samir", "Jo"]);
  expect(letIn(0).element().getBoundingClientRect().y).toBe(place.y);
  await page.getByText("Elsewhere").hover();
  await expect.poll(() => letIn(0).element().getBoundingClientRect().y).toBeLessThan(place.y);

  // Samir is in, and only the answer is lost.
  await letIn(0).click();
  waiting = [JO];
  answer.refuse(new Error("Offline"));
  await expect.element(letIn(0)).not.toHaveAttribute("aria-disabled", "true");
  expect(names()).toEqual(["Jo"]);
  await expect.element(page.getByText(/went wrong/)).not.toBeInTheDocument();
  expect(decide.mock.calls.map((call) => (call as unknown[])[2])).toEqual(["noor", "noor", "samir"]);
});
