import "@/renderer/design/foundation/tokens/tokens.css";
import { useState } from "react";
import { describe, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { useHotkey } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { CardPreviewHost, HoverCard } from "./hover-card";
import { InfoPopover } from "./info-popover";
import type { PopoverFocus } from "./popover-popup";
import { TabbedPopover } from "./tabbed-popover";

const button = (name: string) => page.getByRole("button", { name });

function Expressions(props: PopoverFocus) {
  const [open, setOpen] = useState(false);
  const [tab, setTab] = useState("gone");
  const tabs = ["Emoji", "GIFs"].map((name) => ({
    value: name,
    label: name,
    content: <input placeholder={`Find ${name}`} />,
  }));
  return (
    <TabbedPopover
      label="Expressions"
      tabsLabel="Panel"
      open={open}
      onOpenChange={setOpen}
      tabs={tabs}
      tab={tab}
      onTabChange={setTab}
      trigger={<button type="button">Open</button>}
      {...props}
    />
  );
}

test("a tabbed popover starts on its first tab, builds a panel when it is first shown and keeps it", async () => {
  await render(<Expressions />);
  button("Open").element().focus();
  await userEvent.keyboard("{Enter}");
  const emoji = page.getByPlaceholder("Find Emoji");
  const gifs = page.getByPlaceholder("Find GIFs");
  await expect.element(emoji).toHaveFocus();
  await expect
    .element(page.getByRole("dialog", { name: "Expressions" }).getByRole("radio", { name: "Emoji" }))
    .toBeChecked();
  expect(gifs.query()).toBeNull();

  await userEvent.keyboard("cat{Tab}{ArrowRight}");
  await expect.element(gifs).toBeVisible();
  await expect.element(emoji).not.toBeVisible();
  await userEvent.keyboard("{ArrowLeft}");
  await expect.element(emoji).toBeVisible();
  await expect.element(emoji).toHaveValue("cat");
  await userEvent.keyboard("{Escape}");
  await expect.element(button("Open")).toHaveFocus();
});

test("a popover gives the focus to its field, unless the person has gone to another", async () => {
  const { style } = document.documentElement;
  onTestFinished(() => void style.removeProperty("--duration-fast"));
  await render(
    <>
      <input aria-label="Message" />
      <input aria-label="Search" />
      <Expressions finalFocus={() => document.querySelector("input")} />
    </>,
  );
  const panel = page.getByPlaceholder("Find Emoji");
  await button("Open").click();
  await expect.element(panel).toHaveFocus();
  await button("Open").click();
  await expect.element(panel).not.toBeInTheDocument();
  await expect.element(page.getByLabelText("Message")).toHaveFocus();

  await button("Open").click();
  await expect.element(panel).toHaveFocus();
  style.setProperty("--duration-fast", "60s");
  await userEvent.keyboard("{Escape}");
  await page.getByLabelText("Search").click();
  for (const animation of document.getAnimations()) animation.finish();
  await expect.element(panel).not.toBeInTheDocument();
  await expect.element(page.getByLabelText("Search")).toHaveFocus();
});

function Members({ onShortcut }: Readonly<{ onShortcut(): void }>) {
  useHotkey("F2", onShortcut);
  return (
    <InfoPopover title="Members" content="Maya and Jonas" openOnHover>
      <button type="button">Show</button>
    </InfoPopover>
  );
}

test.for([
  ["hover", 1],
  ["click", 0],
] as const)("an info popover opened by %s lets %i shortcuts through", async ([action, count]) => {
  const onShortcut = vi.fn();
  await render(<Members onShortcut={onShortcut} />);
  await button("Show")[action]();
  await expect.element(page.getByRole("dialog", { name: "Members" })).toBeVisible();
  await userEvent.keyboard("{F2}");
  expect(onShortcut).toHaveBeenCalledTimes(count);
  await button("Show").unhover();
});

test("a long info popover that is opened by keyboard is read with the arrows", async () => {
  await render(
    <InfoPopover title="Members" content={<p style={{ blockSize: 2000 }}>Maya and Jonas</p>}>
      <button type="button">Show</button>
    </InfoPopover>,
  );
  await userEvent.keyboard("{Tab}{Enter}");
  const people = page.getByText("Maya and Jonas");
  await expect.element(people).toBeVisible();
  await userEvent.keyboard("{ArrowDown}");
  await expect.poll(() => people.element().parentElement?.scrollTop).toBeGreaterThan(0);
});

describe("hover cards", () => {
  const cards = (disabled?: string) =>
    ["Maya", "Jonas"].map((name) => (
      <HoverCard key={name} card={`About ${name}`} disabled={name === disabled} delay={0} closeDelay={10_000}>
        <button type="button" style={{ display: "block", marginBlock: 60 }}>
          {name}
        </button>
      </HoverCard>
    ));
  const hosted = (disabled?: string) => <CardPreviewHost>{cards(disabled)}</CardPreviewHost>;
  const alone = (disabled?: string) => <div>{cards(disabled)}</div>;
  const card = (name: string) => page.getByText(`About ${name}`);

  test("under a host share one card, which glides to the next trigger", async () => {
    await render(hosted());
    await button("Maya").hover();
    await expect.element(card("Maya")).toBeVisible();
    const positioner = card("Maya").element().closest('[role="presentation"]');
    // A card that nobody has seen yet has nowhere to glide from.
    await expect.poll(() => positioner?.querySelector("[data-starting-style]")).toBeNull();
    const glide = vi.fn();
    positioner?.addEventListener("transitionrun", (event) => event.target === positioner && glide());
    await button("Jonas").hover();
    await expect.element(card("Jonas")).toBeVisible();
    expect(positioner?.contains(card("Jonas").element())).toBe(true);
    await expect.poll(() => glide).toHaveBeenCalled();
    await expect.element(card("Maya")).not.toBeInTheDocument();
  });

  test.for([
    ["under a host", hosted],
    ["alone", alone],
  ] as const)("%s open for the keyboard, and close when they are disabled", async ([, screen]) => {
    await userEvent.unhover(document.body);
    const { rerender } = await render(screen());
    await userEvent.keyboard("{Shift}");
    button("Maya").element().focus();
    await expect.element(card("Maya")).toBeVisible();
    await rerender(screen("Maya"));
    await expect.element(card("Maya")).not.toBeInTheDocument();

    const seen = new Set<string>();
    const observer = new MutationObserver(() => seen.add(card("Maya").query() ? "Maya" : "other"));
    observer.observe(document.body, { childList: true, subtree: true });
    await button("Maya").hover();
    await button("Jonas").hover();
    await expect.element(card("Jonas")).toBeVisible();
    observer.disconnect();
    expect([...seen]).toEqual(["other"]);
  });
});
