/*
 * Renders a full-window settings dialog in a real browser, to check how the rail, its panes and
 * the dialog around them work together. One of its two sections throws while rendering, which
 * shows that a failure stays within its own pane.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { useRef, useState } from "react";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { NavPane } from "./nav-pane";
import { BackToAppButton, NavItem, NavRail } from "./nav-rail";

function Broken(): never {
  throw new Error("Broken");
}

/**
 * Both items get the same ref, but only the current one attaches it, so the dialog's initial focus
 * lands on Profile.
 */
function Settings() {
  const [current, setCurrent] = useState("Profile");
  const currentItem = useRef<HTMLButtonElement>(null);
  return (
    <Dialog
      open
      onOpenChange={() => {}}
      size="window"
      title="Settings"
      dismissible={false}
      initialFocus={currentItem}
    >
      <NavRail label="Sections">
        <BackToAppButton onClick={() => {}} />
        {["Members", "Profile"].map((name, index) => (
          <NavItem
            key={name}
            current={name === current}
            count={index ? 0 : 1200}
            itemRef={currentItem}
            onSelect={() => setCurrent(name)}
          >
            {name}
          </NavItem>
        ))}
      </NavRail>
      <NavPane hidden={current !== "Members"}>
        <Broken />
      </NavPane>
      <NavPane hidden={current !== "Profile"}>
        <input />
      </NavPane>
    </Dialog>
  );
}

test("a screen opens on its current section, keeps hidden panes, and outlives one that fails", async () => {
  await render(<Settings />);
  const profile = page.getByRole("button", { name: "Profile", exact: true });
  await expect.element(profile).toHaveFocus();
  // `dismissible={false}` reaches the button through the dialog's context.
  await expect.element(page.getByRole("button", { name: "Back to app" })).toBeDisabled();
  // The text lives only in the uncontrolled input, so it survives just as long as its pane stays
  // mounted.
  await page.getByRole("textbox").fill("kept");

  // The count of 1200 is part of the button's name, formatted with a separator.
  await page.getByRole("button", { name: /Members.*1,200/ }).click();
  await expect.element(page.getByRole("button", { name: "Try again" })).toBeVisible();
  await profile.click();
  await expect.element(page.getByRole("textbox")).toHaveValue("kept");
});
