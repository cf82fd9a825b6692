/*
 * Sends requests to the people routes through `askService` and checks who is listed, found by name
 * and suggested. The expected names and numbers come from the world that the service starts with,
 * so a change to its chats, address books or blocks can break these tests. The last test also
 * depends on the order of its steps, since each dismissal and new chat changes the next answer.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

const usernames = (users: { username: string }[]) => users.map(({ username }) => username);

test("the list has whom the account knows, and the words to find them by", async () => {
  const { ask, people } = askService();
  const list = await ask("GET people?include_search_text=true");

  expect(usernames(list.users)).toEqual(["ines", "jonas", "maya", "noor", "priya", "samir", "theo"]);
  expect(list.contacts).toContainEqual({ display_name: "Ben Ellery", phone_number: "+15550100201" });
  // Maya's number is in the address book too, but it belongs to an account, so she is listed as a
  // user and not as a contact.
  expect(list.contacts).not.toContainEqual(expect.objectContaining({ phone_number: "+15550100101" }));
  expect(list.search_text).toMatchObject({
    [`user:${people.maya}`]: "Maya O. 15550100101 allotment",
    "phone:+15550100201": "Ben Ellery 15550100201 brother",
  });
  expect((await ask("GET people")).search_text).toBeNull();
  expect((await ask("GET people", undefined, people.elif)).users).toEqual([]);
});

test("a typed username finds also who is in no list", async () => {
  const { ask, people } = askService();
  // The capitals in the query don't matter, because both sides are lowercased before they are
  // compared.
  expect((await ask("GET users/search?query=Elif_Demir&limit=1")).items).toMatchObject([{ id: people.elif }]);
  expect((await ask("GET people?query=elif_demir&email_view=all")).users).toMatchObject([
    { id: people.elif },
  ]);
  expect((await ask("GET users/search?query=nobody&limit=1")).items).toEqual([]);
});

test("suggested are those without a direct chat, until they have one or are dismissed", async () => {
  const { ask, chat, people, threads } = askService();
  const suggested = async () => {
    const { users, contacts } = await ask("GET people/suggestions");
    return [...usernames(users), ...contacts.map((each: { phone_number: string }) => each.phone_number)];
  };
  const before = await suggested();
  // Users come before contacts, so the first number follows the last of the four usernames.
  expect(before.slice(0, 5)).toEqual(["ines", "jonas", "noor", "priya", "+15550100201"]);

  await ask("POST people/suggestions/dismissals", { user_id: people.ines });
  await ask("POST people/suggestions/dismissals", { phone_number: "+15550100201" });
  chat.createThread({ kind: "direct", people: ["jonas"] });
  // Ines and the first number were dismissed and jonas now has a direct chat. The next number
  // moves up, because dismissed contacts are dropped before the list is cut.
  expect((await suggested()).slice(0, 3)).toEqual(["noor", "priya", "+33639981234"]);

  const inBookClub = await ask(`GET people?thread_id=${threads.bookClub}`);
  expect(inBookClub.suggested[0]).toMatchObject({ user: { username: "noor" } });
  // Priya was still suggested just above, so it is the `thread_id` that removes her here: members
  // of that chat are left out.
  expect(inBookClub.suggested).not.toContainEqual({ user: expect.objectContaining({ username: "priya" }) });
});
