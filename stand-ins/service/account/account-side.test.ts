/*
 * Tests what people can change about their own account: profile, onboarding, blocks and presence.
 * Each test starts with two accounts, a newcomer with steps still to do and somebody else, and
 * sends its requests through one helper.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

/** Asks as a newcomer unless somebody else is named. */
function start() {
  const { service, ask: askAs } = askService();
  const own = service.accounts.add({ pending_steps: ["name", "avatar"] });
  const other = service.accounts.add({ username: "somebody" });
  const ask = (route: string, body?: object, by = own.id) => askAs(route, body, by);
  return { service, own, other, ask };
}

test("a profile takes a free username and a photo, and keeps what wasn't named", async () => {
  const { service, ask } = start();
  // The other account holds this name in lower case, so capitals don't make it a free one.
  expect(await ask("PATCH me", { username: "Somebody" })).toEqual({ error_code: "username_taken" });
  await ask("PATCH me", { display_name: "Ada" });
  expect(await ask("PATCH me", { username: "Ada_L" })).toMatchObject({
    display_name: "Ada",
    username: "ada_l",
  });

  const form = new FormData();
  form.set("file", new Blob(["a picture"], { type: "image/png" }), "photo.png");
  const { avatar_url } = await ask("POST me/photo", form);
  expect(await (await service.fetch(avatar_url)).text()).toBe("a picture");
});

test("an onboarding step is done once", async () => {
  const { ask } = start();
  expect((await ask("POST onboarding/step", { completed: "name" })).steps).toEqual([{ key: "avatar" }]);
  // The finished step is no longer pending, so a second try is refused and doesn't pass quietly.
  expect(await ask("POST onboarding/step", { completed: "name" })).toEqual({
    error_code: "onboarding_unknown_step",
  });
});

test("a mailbox has to be connected, unless the person may skip it, and a number has to be given", async () => {
  const { service, own, ask } = start();
  // Gives undefined when a step goes through, as only a refusal carries an error_code.
  const complete = async (completed: string) => (await ask("POST onboarding/step", { completed })).error_code;
  own.pending_steps = ["phone", "connections", "name"];
  expect(await complete("phone")).toBe("onboarding_phone_required");
  expect(await complete("connections")).toBe("onboarding_email_required");
  service.accounts.update(own, { phone_number: "+15550104711", connected_emails: ["ada@example.com"] });
  expect(await complete("phone")).toBeUndefined();
  // Completing connections was only ever refused, yet it is gone: the connected mailbox has
  // settled it.
  expect((await ask("GET onboarding/state")).steps).toEqual([{ key: "name" }]);
});

test("a block shows on both sides, and hidden presence on neither", async () => {
  const { service, own, other, ask } = start();
  await ask(`POST users/${other.id}/block`);
  // Asked as the other account, which sees the newcomer's block from its own side.
  expect(await ask(`GET users/${own.id}/relationship`, undefined, other.id)).toEqual({
    has_blocked: false,
    is_blocked_by: true,
  });

  const beat = () => ask("PUT me/presence", { active: true, user_ids: [other.id] });
  service.presence.setOnline(other, true);
  expect((await beat()).users).toMatchObject([{ user_id: other.id, is_online: true }]);
  await ask("PUT me/presence-visibility", { enabled: false });
  // The other is still online, but whoever hides their own presence no longer sees that of others.
  expect((await beat()).users).toEqual([]);
});
