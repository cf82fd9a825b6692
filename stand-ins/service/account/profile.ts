/*
 * Serves the signed-in person's profile: reading, changing and deleting it, checking a username
 * and uploading a photo. Changes go through `accounts.update`, so that its listeners hear of them,
 * and answers are cut down by `profileOf`. Usernames pass the same check whether they are tried or
 * saved. Photos stay in memory and are served under the address written into the account.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { readFields, readFile } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, ServiceFile, type ServiceRequest } from "@/stand-ins/service/routes";

type Needs = Readonly<{ routes: Routes; accounts: Accounts }>;

const RESERVED_USERNAMES = ["admin", "support", "vesk"];
const PHOTO_TYPES = ["image/jpeg", "image/png", "image/webp"];

/** A letter of any script, or an emoji of one part, counts as one. */
const textUpTo = (most: number) => z.optional(z.string().check(z.refine((text) => [...text].length <= most)));

/** The signed-in person's own profile. */
export function addProfile({ routes, accounts }: Needs): void {
  const photos = new Map<string, ServiceFile>();

  routes.on("GET api/v1/me", (request) => profileOf(accounts.signedIn(request)));
  routes.on("PATCH api/v1/me", (request) => {
    const account = accounts.signedIn(request);
    const changes = readFields(request, {
      display_name: textUpTo(50),
      username: z.optional(z.string()),
      description: textUpTo(320),
    });
    // Checked before the update, so a refused username leaves the other changes of the same
    // request undone as well. The stored name is the normalized one.
    if (changes.username !== undefined) changes.username = freeUsername(changes.username, account);
    accounts.update(account, changes);
    return profileOf(account);
  });
  // Removing the account also drops its tokens, so later requests with them get a 401.
  routes.on("DELETE api/v1/me", (request) => accounts.remove(accounts.signedIn(request)));

  // A name that can't be had is not answered with `available: false`: the check refuses the
  // request, and the error code says why.
  routes.on("GET api/v1/me/username-availability", (request) => ({
    available: true,
    username: freeUsername(request.query.get("username") ?? "", accounts.signedIn(request)),
  }));

  routes.on("POST api/v1/me/photo", async (request) => {
    const account = accounts.signedIn(request);
    const photo = await uploadedPhoto(request);
    const id = randomUUID();
    photos.set(id, photo);
    // Built from the host that the client called, so the address works from where the client is. A
    // new id for each upload gives a changed photo a new address.
    accounts.update(account, { avatar_url: `http://${request.headers.host}/photos/${id}` });
    return profileOf(account);
  });
  routes.on("GET photos/:photo", ({ parameters }) => {
    const photo = photos.get(parameters.photo ?? "");
    if (!photo) refuse(404, "not_found");
    return photo;
  });

  /** The name as the service writes it. */
  function freeUsername(wish: string, account: Account): string {
    // Normalizes before any check, so " Robin_1 " is tested and saved as "robin_1", and names that
    // differ only in case collide.
    const username = wish.trim().toLowerCase();
    if (!/^[a-z\d_]{4,30}$/.test(username)) refuse(422, "invalid_username");
    if (RESERVED_USERNAMES.includes(username)) refuse(409, "username_reserved");
    // The person's own record is left out, so they can save the name they already have.
    if (accounts.all().some((other) => other !== account && other.username === username)) {
      refuse(409, "username_taken");
    }
    return username;
  }
}

/**
 * Names each field that leaves the service. Others, such as `uid` or `backup_email`, stay inside,
 * and a field added to the account appears in answers only once it is listed here.
 */
function profileOf(account: Account) {
  const { id, username, display_name, avatar_url, description, phone_number, email, is_admin } = account;
  return { id, username, display_name, avatar_url, description, phone_number, email, is_admin };
}

async function uploadedPhoto(request: ServiceRequest): Promise<ServiceFile> {
  const file = await readFile(request);
  // No file and a file of another type get the same 422.
  if (!file || !PHOTO_TYPES.includes(file.type)) refuse(422, "invalid_photo");
  return new ServiceFile(file.type, new Uint8Array(await file.arrayBuffer()));
}
