/*
 * Runs the privacy settings in a browser against mocked services, using them as a person would by
 * click and keyboard. A small wrapper plays the parent: it keeps the backup address in state and
 * passes the passkeys straight through. The tests hold answers back with promises they settle by
 * hand, to look at the page while a change is pending, after a dialog was closed or after the
 * section has gone. Between them they cover adding and removing, failures and where they are told,
 * focus, accessibility and a layout that holds still.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { abortError } from "@/renderer/platform/async/abort";
import { AccountSecurityError } from "@/renderer/platform/security/account-security-errors";
import type { BackupEmailStatus } from "./backup-email-block";
import type { PasskeyInventory } from "./passkey-settings";
import { PrivacySettings } from "./privacy-settings";

/**
 * The name has to match exactly, or "Remove" would also find "Remove Laptop" and "Remove all
 * passkeys".
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const question = page.getByRole("alertdialog");

/** As an answer of the service would come, and not within the person's key press. */
const nextTask = () => new Promise<void>((resolve) => setTimeout(resolve));

/**
 * Made anew in each test, so calls and one-time answers don't carry over. By default each
 * operation succeeds, and a test replaces only the answers it is about.
 */
const createServices = () => ({
  sendCode: vi.fn(async (email: string) => {
    await nextTask();
    return { hint: `${email[0]}…@example.com`, retryAfterSeconds: 60 };
  }),
  add: vi.fn(async (_email: string, _code: string) => nextTask()),
  remove: vi.fn(nextTask),
  signOutEverywhere: vi.fn(async () => {}),
  unsentWork: vi.fn(async () => ({ messages: 0, drafts: 0 })),
  deleteAccount: vi.fn(async () => {}),
  addPasskey: vi.fn(async () => {}),
  removePasskey: vi.fn(async (_id: string) => {}),
  removeAllPasskeys: vi.fn(async () => {}),
});

type SectionProps = Readonly<{
  services: ReturnType<typeof createServices>;
  backupEmail?: BackupEmailStatus;
  inventory?: PasskeyInventory;
}>;

function Section({ services, backupEmail = NO_BACKUP_EMAIL, inventory }: SectionProps) {
  // Takes the prop on the first render only. A rerender can bring a new inventory, but the status
  // changes just through add and remove below.
  const [status, setStatus] = useState(backupEmail);
  const retry = () => {};
  return (
    <main style={{ background: COLORS.canvas }}>
      <PrivacySettings
        {...services}
        sharedWorkspaces={["Harbour Press", "Fern"]}
        backupEmail={{
          status,
          retry,
          sendCode: services.sendCode,
          // The status changes after the service has agreed. A rejected code throws at the await,
          // so the row stays without an address.
          async add(email, code) {
            await services.add(email, code);
            setStatus({ kind: "known", hint: "g…@example.com" });
          },
          // Here too the status follows the answer, which is what brings the add button back.
          async remove() {
            await services.remove();
            setStatus(NO_BACKUP_EMAIL);
          },
        }}
        passkeys={
          inventory && {
            inventory,
            retry,
            add: services.addPasskey,
            remove: services.removePasskey,
            removeAll: services.removeAllPasskeys,
          }
        }
      />
    </main>
  );
}

/**
 * Section uses this as a default although it stands above; the default is read when a test
 * renders, and by then the constant is set.
 */
const NO_BACKUP_EMAIL: BackupEmailStatus = { kind: "known", hint: undefined };

test("a backup address is added by keyboard alone, after another try at its code, and removed again", async () => {
  const services = createServices();
  await renderScreen(<Section services={services} />);
  // Held open so that the second Enter below falls into a send that is still running.
  const refusal = Promise.withResolvers<never>();
  services.sendCode.mockReturnValueOnce(refusal.promise);
  services.add.mockRejectedValueOnce(new AccountSecurityError("invalid-code"));
  const field = (name: string) => page.getByRole("textbox", { name, exact: true });

  button("Add backup email").element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(field("Email")).toHaveFocus();
  // The blank in front must not reach the service, and the second Enter must not send again.
  await userEvent.keyboard(" grace{Enter}{Enter}");
  refusal.reject(new AccountSecurityError("invalid-email"));
  await expect.element(page.getByText("That doesn’t look like an email address.")).toBeVisible();
  await userEvent.keyboard("@example.com {Enter}");
  await expect.element(field("Code")).toHaveFocus();
  // Two calls for three presses of Enter, both without blanks.
  expect(services.sendCode.mock.calls).toEqual([["grace"], ["grace@example.com"]]);

  // No Enter follows: the sixth digit is enough to submit the code.
  await userEvent.keyboard("000001");
  await expect.element(page.getByText("That code isn’t right.")).toBeVisible();
  await expect.element(field("Code")).toHaveValue("");
  // Goes into the same field, which has to be empty and focused again after the wrong code.
  await userEvent.keyboard("000000");
  // The add button that opened the dialog is gone by now, so the focus has to land on the one in
  // its place. The next Enter relies on that.
  await expect.element(button("Remove backup email")).toHaveFocus();
  await expect.element(page.getByText("g…@example.com")).toBeVisible();

  await userEvent.keyboard("{Enter}");
  await expect.element(question).toHaveTextContent("with g…@example.com anymore");
  // The harmless answer comes first, so it takes a Tab to reach the one that removes.
  await expect.element(button("Cancel")).toHaveFocus();
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(button("Add backup email")).toHaveFocus();
});

test("an answer that comes after the way back leaves the address step alone", async () => {
  const services = createServices();
  await renderScreen(<Section services={services} />);
  await button("Add backup email").click();
  await page.getByRole("textbox", { name: "Email" }).fill("grace@example.com");
  await button("Send code").click();
  // The answer to the second send, settled only after the dialog has been closed.
  const resent = Promise.withResolvers<Awaited<ReturnType<typeof services.sendCode>>>();
  services.add.mockRejectedValueOnce(new AccountSecurityError("code-expired"));
  await page.getByRole("textbox", { name: "Code" }).fill("000000");
  // The code is of no use any more, so the address is the place to go on from.
  await expect.element(page.getByRole("textbox", { name: "Email" })).toHaveValue("grace@example.com");
  await expect.element(page.getByRole("alert")).toBeVisible();

  services.sendCode.mockReturnValueOnce(resent.promise);
  await button("Send code").click();
  await button("Close").click();
  // Comes when nobody waits for it any more. If it still counted, the dialog opened next would
  // begin with this hint and not with an empty address.
  resent.resolve({ hint: "late", retryAfterSeconds: 0 });
  await button("Add backup email").click();
  await expect.element(page.getByRole("textbox", { name: "Email" })).toHaveValue("");
  await expect.element(page.getByText("late")).not.toBeInTheDocument();
});

// Each case gives a title, the passkeys, the button to press, the label that confirms, the service
// expected to be called and its arguments. The only passkey goes through removeAllPasskeys with no
// id, since one of one is all; Phone beside Laptop goes through removePasskey with "b".
test.each([
  [
    "the only passkey",
    [{ id: "a", name: "Laptop", isOwn: true }],
    "Remove Laptop",
    "Remove",
    "removeAllPasskeys",
    [],
  ],
  [
    "one of two",
    [
      { id: "a", name: "Laptop", isOwn: true },
      { id: "b", name: "Phone" },
    ],
    "Remove Phone",
    "Remove",
    "removePasskey",
    ["b"],
  ],
  [
    "all of two",
    [
      { id: "a", name: "Laptop", isOwn: true },
      { id: "b", name: "Phone" },
    ],
    "Remove all passkeys",
    "Remove all",
    "removeAllPasskeys",
    [],
  ],
] as const)(
  "removes %s, one change at a time, and says when it fails",
  async (_, named, press, confirm, operation, args) => {
    const services = createServices();
    // One date can be read and the other can't, so the rows have to cope with both.
    const passkeys = named.map((passkey) => ({
      ...passkey,
      createdAt: "2025-03-02T10:00:00Z",
      lastUsedAt: "soon",
    }));
    await renderScreen(<Section services={services} inventory={{ kind: "known", passkeys }} />);
    // In each case Laptop belongs to this device, so there is no reason to offer another one yet.
    await expect.element(button("Add")).not.toBeInTheDocument();
    await expect.element(page.getByText("Added Mar 2, 2025").first()).toBeVisible();

    const removal = Promise.withResolvers<void>();
    // Stays pending until the button has been seen disabled.
    services[operation].mockReturnValueOnce(removal.promise);
    await button(press).click();
    await question.getByRole("button", { name: confirm, exact: true }).click();
    await expect.element(question).not.toBeInTheDocument();
    // Holds also when it is Phone that is being removed: one running change blocks the other rows.
    await expect.element(button("Remove Laptop")).toBeDisabled();
    removal.reject(new Error("Refused"));
    await expect.element(page.getByText("Nothing was removed.")).toBeVisible();
    // Only a passkey of this device could do it.
    await expect.element(button("Add")).toBeVisible();
    // Compares the whole list of calls, so a second call would fail the test as much as a wrong
    // id.
    expect(services[operation].mock.calls).toEqual([args]);

    // This time the person closes the system's sheet. With a passkey of this device that needs no
    // words, and the earlier message has to go as well.
    services[operation].mockRejectedValueOnce(abortError());
    await button(press).click();
    await question.getByRole("button", { name: confirm, exact: true }).click();
    await expect.element(page.getByText("Nothing was removed.")).not.toBeInTheDocument();
  },
);

test("a device without a passkey can get one, also beside those of others", async () => {
  const services = createServices();
  // Without isOwn it counts as another device's, so the adding row is there from the start.
  const passkeys = [{ id: "a", name: "Vesk", createdAt: "" }];
  await renderScreen(<Section services={services} inventory={{ kind: "known", passkeys }} />);
  // The same abort as for an own passkey, but here it has to be explained. Vesk is the only one,
  // hence the service that removes all.
  services.removeAllPasskeys.mockRejectedValueOnce(abortError());
  await button("Remove Vesk").click();
  await question.getByRole("button", { name: "Remove", exact: true }).click();
  await expect.element(page.getByText("Removing one takes a passkey on this device.")).toBeVisible();
  // The message of the error decides the words. Each round expects different ones, so what the
  // round before left behind can't pass for the answer.
  for (const [failure, words] of [
    [new Error("offline"), "Try again."],
    // The computer says no more than that, also when it has one.
    [new Error("failed"), "This device may have one already."],
    [new Error("unavailable"), "It takes a Mac with a password, or Windows 11 with a PIN."],
  ] as const) {
    services.addPasskey.mockRejectedValueOnce(failure);
    await button("Add").click();
    await expect.element(page.getByText(`The passkey wasn’t added. ${words}`)).toBeVisible();
  }
});

test("a question about one passkey goes with it, and never turns to the one that is left", async () => {
  const services = createServices();
  // Uses the id as the name too, so the buttons can be found by what was passed in.
  const section = (...ids: string[]) => {
    const passkeys = ids.map((id) => ({ id, name: id, createdAt: "", lastUsedAt: "" }));
    return <Section services={services} inventory={{ kind: "known", passkeys }} />;
  };
  const { rerender } = await renderScreen(section("Laptop", "Phone"));
  await button("Remove Phone").click();
  await expect.element(question).toBeVisible();
  // Phone goes while it is being asked about. Laptop is left as the only one, and confirming an
  // open question could then hit the wrong passkey.
  await rerender(section("Laptop"));
  await expect.element(question).not.toBeInTheDocument();

  await rerender(section("Laptop", "Phone"));
  await button("Remove all passkeys").click();
  await expect.element(question).toBeVisible();
  // The question was about two, and a yes would now take Tablet along, so it has to close.
  await rerender(section("Laptop", "Phone", "Tablet"));
  await expect.element(question).not.toBeInTheDocument();
  expect(services.removeAllPasskeys).not.toHaveBeenCalled();
});

test("a double click asks for one passkey", async () => {
  const services = createServices();
  // Never settles, so the addition stays pending until the end and the button stays disabled.
  services.addPasskey.mockReturnValue(new Promise(() => {}));
  await renderScreen(<Section services={services} inventory={{ kind: "known", passkeys: [] }} />);
  // Both within one task, as they come to a page that was busy.
  const add = button("Add").element() as HTMLElement;
  // The element's own click runs at once, without a wait in between, so both come before React
  // could show the button as disabled.
  add.click();
  add.click();
  await expect.element(button("Add")).toBeDisabled();
  expect(services.addPasskey).toHaveBeenCalledOnce();
});

test("what would be lost is named before signing out everywhere, also when it can’t be counted", async () => {
  const services = createServices();
  await renderScreen(<Section services={services} />);
  // With no count to name, the question has to fall back on words that fit any number.
  services.unsentWork.mockRejectedValueOnce(new Error("No storage"));
  // The accessible name is the title together with the detail, and both are needed for an exact
  // match.
  await button("Sign out everywhere On all your devices, including this one").click();
  await expect.element(question).toHaveTextContent("Any that are on this device will be deleted.");
  services.signOutEverywhere.mockRejectedValueOnce(new Error("Refused"));
  await question.getByRole("button", { name: "Sign out everywhere" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("couldn’t sign you out everywhere");
  expect(services.signOutEverywhere).toHaveBeenCalledOnce();
});

test("a refused deletion says so, also to somebody who has left the section", async () => {
  const services = createServices();
  // With this status neither the backup address nor signing out everywhere is expected on the
  // page.
  const { rerender } = await renderScreen(
    <Section services={services} backupEmail={{ kind: "not-offered" }} />,
  );
  await expect.element(page.getByText("Backup email")).not.toBeInTheDocument();
  await expect.element(page.getByText("Sign out everywhere")).not.toBeInTheDocument();
  const deletion = Promise.withResolvers<void>();
  // The first deletion fails at once, the second when the test says so. Cancelling must use up
  // neither.
  services.deleteAccount.mockRejectedValueOnce(new Error("Refused")).mockReturnValueOnce(deletion.promise);
  const deleteAccount = async () => {
    await button("Delete account This can’t be undone.").click();
    await question.getByRole("button", { name: "Delete account" }).click();
  };
  // Read and cancelled first, to check that the question names the shared workspaces.
  await button("Delete account This can’t be undone.").click();
  await expect.element(question).toHaveTextContent("If others still need Harbour Press and Fern, transfer");
  await question.getByRole("button", { name: "Cancel" }).click();
  await deleteAccount();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Your account wasn’t deleted.");
  await deleteAccount();
  // The second try is still pending here, so the old message has to go when a try begins and not
  // when it ends.
  await expect.element(page.getByRole("alert")).not.toBeInTheDocument();
  // Takes the whole section away before the answer, so the message can't come from the section's
  // own place.
  await rerender(<p>Chats</p>);
  deletion.reject(new Error("Refused"));
  await expect.element(page.getByText("Your account wasn’t deleted.")).toBeVisible();
});

test("whoever has closed the settings by then hears that a passkey wasn’t removed", async () => {
  const services = createServices();
  const removal = Promise.withResolvers<void>();
  // The only passkey is removed through this service, so this is the promise to hold back.
  services.removeAllPasskeys.mockReturnValue(removal.promise);
  const passkeys = [{ id: "a", name: "Laptop", createdAt: "" }];
  const { rerender } = await renderScreen(
    <Section services={services} inventory={{ kind: "known", passkeys }} />,
  );
  await button("Remove Laptop").click();
  await question.getByRole("button", { name: "Remove", exact: true }).click();
  await rerender(<p>Chats</p>);
  // Rejected only after the settings have gone: the failure still has to find a place where it is
  // seen.
  removal.reject(new Error("Refused"));
  await expect.element(page.getByText("Nothing was removed.")).toBeVisible();
});

// Pairs the same stage of both sections, so three renders cover waiting, failing and having
// nothing.
test.each<[string, BackupEmailStatus, PasskeyInventory]>([
  ["checking", { kind: "checking" }, { kind: "checking" }],
  ["unavailable", { kind: "unavailable" }, { kind: "unavailable" }],
  ["empty", NO_BACKUP_EMAIL, { kind: "known", passkeys: [] }],
])("is accessible while %s", async (_, status, inventory) => {
  await renderScreen(<Section services={createServices()} backupEmail={status} inventory={inventory} />);
  expect(await accessibilityFaults()).toEqual([]);
});

test("nothing slides away from under the hand as the passkeys arrive", async () => {
  const services = createServices();
  const { rerender } = await renderScreen(<Section services={services} inventory={{ kind: "checking" }} />);
  const connectors = page.getByRole("button", { name: "Connectors" });
  await expect.element(page.getByText("Looking for your passkeys")).toBeVisible();
  // Held back while the passkeys are being looked up. Shown earlier, it would move when their rows
  // take up room, and a click could land on something else.
  await expect.element(connectors).not.toBeInTheDocument();
  await rerender(<Section services={services} inventory={{ kind: "known", passkeys: [] }} />);
  await expect.element(connectors).toBeVisible();
});
