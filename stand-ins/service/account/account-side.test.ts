import { afterEach, beforeEach, expect, test } from "vitest";
import type { Account } from "@/stand-ins/service/accounts";
import { type ServiceStandIn, startService } from "@/stand-ins/service/service";

let service: ServiceStandIn;
let own: Account;
let other: Account;
beforeEach(async () => {
  service = await startService();
  own = service.accounts.add({ pending_steps: ["name", "avatar"] });
  other = service.accounts.add({ username: "somebody" });
});
afterEach(() => service.stop());

async function ask(route: string, body?: object, account = own) {
  const [method, path] = route.split(" ");
  const isForm = body instanceof FormData;
  const response = await fetch(`${service.address}api/v1/${path}`, {
    method,
    headers: {
      authorization: `Bearer ${service.accounts.issueToken(account)}`,
      ...(!isForm && { "content-type": "application/json" }),
    },
    body: isForm ? body : JSON.stringify(body),
  });
  return JSON.parse(await response.text());
}

test("a profile takes a free username and a photo, and keeps what wasn't named", async () => {
  expect(await ask("PATCH me", { username: "Somebody" })).toEqual({ error_code: "username_taken" });
  await ask("PATCH me", { display_name: "Ada" });
  expect(await ask("PATCH me", { username: "Ada_L" })).toMatchObject({
    display_name: "Ada",
    username: "ada_l",
  });

  const form = new FormData();
  form.set("file", new Blob(["a picture"], { type: "image/png" }), "photo.png");
  const { avatar_url } = await ask("POST me/photo", form);
  expect(await (await fetch(avatar_url)).text()).toBe("a picture");
});

test("an onboarding step is done once", async () => {
  expect((await ask("POST onboarding/step", { completed: "name" })).steps).toEqual([{ key: "avatar" }]);
  expect(await ask("POST onboarding/step", { completed: "name" })).toEqual({
    error_code: "onboarding_unknown_step",
  });
});

test("a block shows on both sides, and hidden presence on neither", async () => {
  await ask(`POST users/${other.id}/block`);
  expect(await ask(`GET users/${own.id}/relationship`, undefined, other)).toEqual({
    has_blocked: false,
    is_blocked_by: true,
  });

  const beat = () => ask("PUT me/presence", { active: true, user_ids: [other.id] });
  service.presence.setOnline(other, true);
  expect((await beat()).users).toMatchObject([{ user_id: other.id, is_online: true }]);
  await ask("PUT me/presence-visibility", { enabled: false });
  expect((await beat()).users).toEqual([]);
});
