/*
 * Holds the signed-in person's profile as an observable value and keeps it in step with the
 * service and the stored copy. Saves, photo uploads and refreshes all end in `take`, which
 * compares moments from one counter and drops a profile that is older than the one shown. Checking
 * a username and deleting the account leave the snapshot alone.
 */
import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { type ApiClient, type ApiRequest, NO_ANSWER } from "@/renderer/platform/api/api-client";
import { errorCodeOf, hasStatus } from "@/renderer/platform/api/api-errors";
import { repeatUntilSettled } from "@/renderer/platform/api/settle-change";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { SignedOutElsewhereError } from "@/renderer/platform/storage/chat-storage";
import type { CurrentUserStore } from "@/renderer/platform/storage/current-user-store";
import { loadProfile, sendForProfile, type UserProfile } from "./user-profile";

const log = createLogger("session");

export const USERNAME_PATTERN = /^[a-z0-9_]+$/;

const UPLOAD_TIMEOUT_MS = 180_000;
/** There may be years of chats to delete. */
const DELETION_TIMEOUT_MS = 60_000;
/**
 * A photo of a type that isn't listed is sent as `photo.jpg`.
 */
const PHOTO_NAMES: Readonly<Record<string, string>> = {
  "image/png": "photo.png",
  "image/webp": "photo.webp",
};

export type ProfileStore = Observable<UserProfile> &
  Readonly<{
    /** Changes only the members that are given. */
    saveProfile(
      changes: Partial<Pick<UserProfile, "displayName" | "username" | "bio">>,
      signal: AbortSignal,
    ): Promise<UserProfile>;
    checkUsername(name: string, signal: AbortSignal): Promise<UsernameCheck>;
    uploadPhoto(file: Blob, signal: AbortSignal): Promise<UserProfile>;
    refresh(signal: AbortSignal): Promise<UserProfile>;
    deleteAccount(): Promise<void>;
  }>;

export type UsernameRefusal = "taken" | "reserved" | "invalid";

/** An available name is written as the service would store it. */
export type UsernameCheck = Readonly<{ kind: "available"; username: string } | { kind: UsernameRefusal }>;

type Needs = Readonly<{ api: ApiClient; profile: UserProfile; stored: Pick<CurrentUserStore, "write"> }>;

export function createProfileStore({ api, profile, stored }: Needs): ProfileStore {
  const { getSnapshot, subscribe, set } = createObservableValue(profile);
  /** Orders reads by their start and saves by their end: a read that was overtaken may have seen an older profile. */
  let moment = 0;
  // The moment of the profile now shown, which `take` never lets go back.
  let snapshotMoment = 0;

  return {
    getSnapshot,
    subscribe,
    saveProfile: ({ displayName, username, bio }, signal) =>
      save({
        method: "PATCH",
        path: "api/v1/me",
        body: { display_name: displayName, username, description: bio },
        signal,
      }),
    uploadPhoto(file, signal) {
      const body = new FormData();
      body.append("file", file, PHOTO_NAMES[file.type] ?? "photo.jpg");
      return save({ method: "POST", path: "api/v1/me/photo", body, timeoutMs: UPLOAD_TIMEOUT_MS, signal });
    },
    async checkUsername(name, signal) {
      try {
        const { username } = await api.send({
          method: "GET",
          path: "api/v1/me/username-availability",
          query: { username: name },
          response: z.object({ username: z.string() }),
          signal,
        });
        return { kind: "available", username };
      } catch (error) {
        const kind = classifyUsernameError(error);
        // Only a refusal is an answer about the name. Other errors, such as a lost connection, go
        // on to the caller.
        if (!kind) throw error;
        return { kind };
      }
    },
    async refresh(signal) {
      // Taken before the request: if a refresh starts at 1 and a save ends at 2 before the answer
      // comes, the refresh is dropped and resolves to the saved profile.
      const askedAt = ++moment;
      return take(await loadProfile(api, signal), askedAt);
    },
    // Takes no signal, so the caller can't end a deletion that has begun.
    deleteAccount: () =>
      api.send({ method: "DELETE", path: "api/v1/me", timeoutMs: DELETION_TIMEOUT_MS, ...NO_ANSWER }),
  };

  async function save(request: Omit<ApiRequest<unknown>, "response">): Promise<UserProfile> {
    const saved = await repeatUntilSettled(() => sendForProfile(api, request), request.signal);
    // Numbered only now, so that the save wins over any read that began before it ended.
    return take(saved, ++moment);
  }

  function take(next: UserProfile, asOf: number): UserProfile {
    if (asOf < snapshotMoment) return getSnapshot();
    snapshotMoment = asOf;
    // Equal content keeps the old object, so observers aren't told and nothing is written.
    if (JSON.stringify(next) === JSON.stringify(getSnapshot())) return getSnapshot();
    set(next);
    // Not awaited: the caller gets the profile even if storing it fails. Having signed out
    // elsewhere is an expected reason and isn't logged.
    stored.write(next).catch((error: unknown) => {
      if (!(error instanceof SignedOutElsewhereError)) log.warning("Could not store the profile", { error });
    });
    return next;
  }
}

export function classifyUsernameError(error: unknown): UsernameRefusal | undefined {
  const code = errorCodeOf(error);
  if (code === "username_reserved") return "reserved";
  if (code === "invalid_username") return "invalid";
  // A conflict without one of the codes above counts as taken; undefined means that the error says
  // nothing about the name.
  return code === "username_taken" || hasStatus(error, 409) ? "taken" : undefined;
}
