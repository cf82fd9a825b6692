import { expect, it, vi } from "vitest";
import type { ContactRecord, ContactsMirror } from "@/packages/desktop-contract/contacts";
import type { ConnectorAccess } from "@/packages/desktop-contract/shared-records";
import { contactsFingerprint } from "./contacts-fingerprint";
import { createSampleMac } from "./testing/sample-mac";

const CONTACTS = "api/v1/me/contacts";
const MINUTE = 60_000;

const ANN: ContactRecord = {
  id: "ann",
  given_name: "Ann",
  phones: ["+15550100001"],
  emails: [],
  addresses: [{ text: "1 Main St" }],
};
const FOUND_ANN = { id: "ann", name: "Ann", phones: ["+15550100001"], emails: [] };
const OFF = [
  { status: "sharing_off", mode: "delta", contacts: [] },
  { status: "sharing_off", mode: "replace", purpose: "discovery", contacts: [] },
];

function start() {
  const book = { access: "allowed" as ConnectorAccess, contacts: [ANN] as ContactRecord[], truncated: false };
  const mac = createSampleMac({
    getContactsAccess: async () => book.access,
    readContacts: async (): Promise<ContactsMirror> =>
      book.access === "allowed" ? { ...book } : { ...book, contacts: [] },
    readContactPhotos: async () => ({
      access: "allowed",
      photos: [{ phones: ANN.phones, thumbnail: "aaaa" }],
    }),
  });
  const take = () =>
    mac.requests
      .splice(0)
      .filter(({ path }) => path === CONTACTS)
      .map(({ body }) => body);
  return { book, mac, take, ...mac.openPage() };
}

it("knows an address book by a digest of its fields, in their order", async () => {
  // Made with another program from [["ann","Ann",null,null,null,["+15550100001"],[],null,[[null,"1 Main St"]]]].
  expect(await contactsFingerprint([ANN])).toBe(
    "232a5648edbb7e8118cfe08f5da1379293cca0b3bde1eb34fea0fc91b9a04622",
  );
});

it("sends the whole book when the person shares it or it changes, and otherwise its status", async () => {
  const { book, mac, take, device } = start();
  await device.connect("contacts");
  await device.drain();
  const whole = { status: "full", mode: "replace", contacts: [ANN] };
  const found = { status: "full", mode: "replace", purpose: "discovery", contacts: [FOUND_ANN] };
  expect(take()).toEqual([whole, found]);
  expect(device.getContactPhotos()).toEqual([{ phones: ANN.phones, url: "data:image/jpeg;base64,aaaa" }]);

  // The person comes back to the window, and the book changes, both too soon to be told.
  await device.refresh();
  book.contacts = [ANN, { ...ANN, id: "ben" }];
  mac.signal("onContactsChanged");
  await device.drain();
  expect(take()).toEqual([]);

  await vi.advanceTimersByTimeAsync(2 * MINUTE);
  mac.signal("onContactsChanged");
  await vi.advanceTimersByTimeAsync(0);
  await device.drain();
  expect(take()).toMatchObject([{ mode: "replace", contacts: book.contacts }, { purpose: "discovery" }]);

  await vi.advanceTimersByTimeAsync(20 * MINUTE);
  await device.refresh();
  await device.drain();
  expect(take()).toEqual([{ status: "full", mode: "delta", contacts: [] }]);

  book.access = "denied";
  await device.refresh();
  await device.drain();
  const denied = { status: "denied", contacts: [] };
  expect(take()).toEqual([
    { ...denied, mode: "delta" },
    { ...denied, mode: "replace", purpose: "discovery" },
  ]);
  expect(device.getContactPhotos()).toEqual([]);

  await device.disconnect("contacts");
  await device.drain();
  expect(take()).toEqual(OFF);
});

it("takes the book back later when the service can't hear of it now, also after a reload", async () => {
  const { mac, take, device, end } = start();
  await device.connect("contacts");
  await device.drain();
  take();
  mac.statuses.set(CONTACTS, 503);
  await device.disconnect("contacts");
  await device.drain();
  expect(take()).toEqual([]);

  end();
  mac.statuses.clear();
  mac.takesContacts = false;
  const next = mac.openPage();
  await next.device.refresh();
  await next.device.drain();
  expect(next.device.getSnapshot().contacts).toBeUndefined();
  expect(take()).toEqual([]);

  mac.takesContacts = true;
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  await next.device.refresh();
  await next.device.drain();
  expect(next.device.getSnapshot().contacts).toMatchObject({ connected: false });
  expect(take()).toEqual(OFF);
});

it("lets whoever is offline switch the book off, and takes it back by itself after that", async () => {
  const { mac, take, device, end } = start();
  await device.connect("contacts");
  await device.drain();
  take();
  mac.statuses.set(CONTACTS, 503);
  mac.takesContacts = undefined;
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  await device.refresh();
  expect(device.getSnapshot().contacts).toMatchObject({ connected: true });
  await device.disconnect("contacts");
  await device.drain();
  end();

  const next = mac.openPage();
  await next.device.refresh();
  await next.device.drain();
  mac.statuses.clear();
  expect(take()).toEqual([]);
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(take()).toEqual(OFF);
});

it("offers contacts once a service answers that was out of reach at the start", async () => {
  const { mac, device } = start();
  mac.takesContacts = undefined;
  await device.refresh();
  expect(device.getSnapshot().contacts).toBeUndefined();
  mac.takesContacts = true;
  await vi.advanceTimersByTimeAsync(MINUTE);
  expect(device.getSnapshot().contacts).toMatchObject({ connected: false });
});

it("shares the book with the tool call that asks for it, or says why not", async () => {
  const { book, mac, take, device } = start();
  await device.shareContacts("lisbon", "tool-1");
  expect(take()[0]).toMatchObject({ mode: "replace", thread_id: "lisbon", tool_call_id: "tool-1" });
  expect(device.getSnapshot().contacts?.answered).toEqual(new Set(["tool-1"]));

  book.access = "denied";
  await expect(device.shareContacts("lisbon", "tool-2")).rejects.toThrow("macOS does not allow Contacts");
  expect(take()[0]).toMatchObject({ status: "denied", mode: "delta" });
  expect(device.getSnapshot().contacts?.answered).toEqual(new Set(["tool-1"]));

  mac.takesContacts = false;
  await vi.advanceTimersByTimeAsync(10 * MINUTE);
  await expect(device.shareContacts("lisbon", "tool-3")).rejects.toThrow("does not take this Mac's contacts");
});
