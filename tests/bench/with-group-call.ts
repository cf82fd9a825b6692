import type { Page } from "playwright-core";
import type { ServiceStandIn } from "@/stand-ins/service/service";
import { openChat } from "@/tests/harness/conversation";
import { button } from "@/tests/harness/signed-in";
import { withSignedInClient } from "./with-signed-in-client";

/** A client with a group's chat open, in which nobody answers a call. */
export function withCallableGroup<Result>(
  folder: string,
  use: (page: Page, service: ServiceStandIn) => Promise<Result>,
): Promise<Result> {
  const seed = ({ chat }: ServiceStandIn) =>
    chat.createThread({ kind: "group", title: "Calls", people: ["theo"] });
  return withSignedInClient(folder, seed, async (page, service, threadId) => {
    await openChat(page, threadId);
    return use(page, service);
  });
}

/** Calls the group that is open, and lets so many people join with their cameras. */
export async function callWith(count: number, page: Page, service: ServiceStandIn): Promise<void> {
  await button(page, "Call group").click();
  await page.locator("main").getByRole("button", { name: "Mute", exact: true }).waitFor();
  service.calls.addCallers({ count });
  await page.waitForFunction((people) => {
    const videos = [...document.querySelectorAll("main video")] as HTMLVideoElement[];
    return videos.filter(({ videoWidth }) => videoWidth > 0).length === people;
  }, count);
}
