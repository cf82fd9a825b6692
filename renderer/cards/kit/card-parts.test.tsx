import { act } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderHook } from "vitest-browser-react";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { type MessagePins, MessagePinsProvider } from "@/renderer/transcript/pins/message-pins";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { CardActionRow } from "./card-action-row";
import { CardContextMenu } from "./card-context-menu";
import { CompactToolCard } from "./compact-tool-card";
import { OptionList } from "./option-list";
import { SiteIcon } from "./site-icon";
import { ToolCardImage } from "./tool-card-image";
import { useDetailSheet } from "./use-detail-sheet";
import { useSingleFlight } from "./use-single-flight";

const button = (name: string) => page.getByRole("button", { name });
const picture = () => document.querySelector<HTMLImageElement>("main img");
const failPicture = () => act(async () => picture()?.dispatchEvent(new Event("error")));

test("an action row keeps its buttons while it closes, and they do nothing", async () => {
  const onPress = vi.fn();
  const { rerender } = await renderScreen(<CardActionRow action={{ label: "Connect", onPress }} />);
  forceReducedMotion(false);
  await button("Connect").click();
  await rerender(<CardActionRow />);
  const leaving = [...document.querySelectorAll("button")].find((each) => each.textContent === "Connect");
  leaving?.click();
  expect(leaving).toBeDefined();
  expect(onPress).toHaveBeenCalledOnce();
  await expect.element(button("Connect")).not.toBeInTheDocument();
});

test("a compact card has a body only with something in it, and an option's picture replaces its number", async () => {
  const onSelect = vi.fn();
  await renderScreen(
    <main>
      <CompactToolCard title="Gmail" icon="G">
        {false}
        {undefined}
      </CompactToolCard>
      <OptionList
        numbered
        onSelect={onSelect}
        options={[
          { id: "a", label: "Gmail", leading: <i>M</i> },
          { id: "b", label: "Slack" },
        ]}
      />
    </main>,
  );
  expect(page.getByRole("main").element().firstElementChild?.children).toHaveLength(1);
  await expect.element(button("Gmail")).toHaveTextContent(/^MGmail$/);
  await expect.element(button("Slack")).toHaveTextContent(/^2Slack$/);
  await button("Slack").click();
  expect(onSelect).toHaveBeenCalledExactlyOnceWith("b");
});

test("a picture that failed is asked for again only under another address, and only from the web", async () => {
  const onError = vi.fn();
  const draw = (url: string) => (
    <main>
      <ToolCardImage url={url} onError={onError} />
    </main>
  );
  const { rerender } = await renderScreen(draw("https://a.invalid/1.png"));
  await failPicture();
  expect(picture()).toBeNull();
  expect(onError).toHaveBeenCalledOnce();
  await rerender(draw("https://a.invalid/1.png"));
  expect(picture()).toBeNull();
  await rerender(draw("https://a.invalid/2.png"));
  expect(picture()?.src).toBe("https://a.invalid/2.png");
  for (const url of ["javascript:alert(1)", "file:///etc/hosts", "data:text/html,<b>", "nowhere"]) {
    await rerender(draw(url));
    expect(picture(), url).toBeNull();
  }
});

test("a site's icon comes from the site or its other host, and never from the person's own network", async () => {
  const draw = (host: string, fallbackHost?: string) => (
    <main>
      <SiteIcon host={host} fallbackHost={fallbackHost} size={20} fallback="none" />
    </main>
  );
  const { rerender } = await renderScreen(draw("ferries.invalid..", "port.invalid"));
  const hosts: string[] = [];
  while (picture()) {
    hosts.push(new URL(picture()?.src ?? "").host);
    await failPicture();
  }
  expect([...new Set(hosts)]).toEqual(["ferries.invalid", "port.invalid"]);
  await expect.element(page.getByText("none")).toBeVisible();
  for (const host of ["...", "not a host", "localhost", "192.168.0.1", "a.b/c", "user@a.example"]) {
    await rerender(draw(host));
    expect(picture(), host).toBeNull();
  }
  await rerender(draw("mail.google.com"));
  expect(picture()?.src).toContain("gmail");
});

test("a card's menu opens only where it has something to offer", async () => {
  const reply = vi.fn();
  const quote = { messageId: "m", cardId: "c", preview: "A flight" };
  const { rerender } = await renderScreen(<CardContextMenu quote={quote}>A flight</CardContextMenu>);
  await page.getByText("A flight").click({ button: "right" });
  expect(page.getByRole("menu").elements()).toEqual([]);
  await rerender(
    <CardContextMenu quote={quote} reply={reply}>
      A flight
    </CardContextMenu>,
  );
  await page.getByText("A flight").click({ button: "right" });
  await page.getByRole("menuitem", { name: "Reply" }).click();
  expect(reply).toHaveBeenCalledExactlyOnceWith(quote);
});

test("an item whose pin was opened comes into view, once", async () => {
  const requested = { threadId: "t", messageId: "m", cardId: "second" };
  const handled = vi.fn();
  const item = (cardId: string) => (
    <CardContextMenu quote={{ messageId: "m", cardId, preview: "" }}>
      <p style={{ blockSize: 400 }}>{cardId}</p>
    </CardContextMenu>
  );
  await renderScreen(
    <MessagePinsProvider value={{ requested, handled } as Partial<MessagePins> as MessagePins}>
      <div style={{ blockSize: 300, overflow: "auto" }}>{["first", "second", "third"].map(item)}</div>
    </MessagePinsProvider>,
  );
  await expect.element(page.getByText("second")).toBeInViewport();
  await expect.poll(() => handled.mock.calls).toEqual([[requested]]);
});

test("a card runs one task at a time, also after one that failed", async () => {
  const { result } = await renderHook(useSingleFlight);
  const first = Promise.withResolvers<string>();
  const second = vi.fn(async () => "second");
  let answers: Promise<unknown[]> | undefined;
  await act(async () => {
    answers = Promise.allSettled([
      result.current.run("connect", () => first.promise),
      result.current.run("connect", second),
    ]);
  });
  expect([result.current.running, result.current.isRunning()]).toEqual(["connect", true]);
  await act(async () => first.reject("Offline"));
  expect(await answers).toEqual([
    { status: "rejected", reason: "Offline" },
    { status: "fulfilled", value: undefined },
  ]);
  expect(second).not.toHaveBeenCalled();
  expect(await act(() => result.current.run("connect", second))).toBe("second");
  expect(result.current.running).toBeUndefined();
});

test("a details sheet sends one request at a time, and closes after it", async () => {
  const sends: PromiseWithResolvers<boolean>[] = [];
  const send = vi.fn<ToolCardContext["send"]>(() => {
    const each = Promise.withResolvers<boolean>();
    sends.push(each);
    return each.promise;
  });
  const { result, rerender } = await renderHook(
    (items: { id: string; price: number }[] = []) =>
      useDetailSheet(items, { canSend: true, send }, { termsOf: ({ price }) => [`€${price}`] }),
    {
      initialProps: [
        { id: "a", price: 1 },
        { id: "b", price: 3 },
      ],
    },
  );
  const settle = (wasSent: boolean) => act(async () => sends.at(-1)?.resolve(wasSent));

  await act(async () => result.current.show({ id: "a", price: 1 }));
  await rerender([
    { id: "a", price: 2 },
    { id: "b", price: 3 },
  ]);
  expect(result.current.item).toEqual({ id: "a", price: 2 });
  expect(await act(() => result.current.request("Book it"))).toBe(false);
  expect(send).not.toHaveBeenCalled();

  let answers: Promise<boolean[]> | undefined;
  await act(async () => {
    answers = Promise.all([result.current.ask("What is it?"), result.current.ask("What is it?")]);
  });
  expect(result.current.blocked).toBe(true);
  // The person has gone on to another item, whose sheet must stay.
  await act(async () => result.current.setOpen(false));
  await act(async () => result.current.show({ id: "b", price: 3 }));
  await settle(true);
  expect(await answers).toEqual([true, false]);
  expect([result.current.open, result.current.item?.id, result.current.blocked]).toEqual([true, "b", false]);

  void result.current.request("Book it");
  await settle(false);
  expect([result.current.open, result.current.notice]).toEqual([true, "Something went wrong. Try again."]);
  void result.current.request("Book it");
  await settle(true);
  expect([result.current.open, result.current.blocked]).toEqual([false, false]);
});
