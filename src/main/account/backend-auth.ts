/*
 * Joins the REST client, the sealed credential file and the project's settings into one session.
 * The backend's address picks both the project and the file, so a launch against another backend
 * uses neither the key nor the credential of this one. Requests pass from the session through the
 * REST client and addressOf to the caller's fetch.
 */
import { app } from "electron";
import { type FirebaseProjects, firebaseProjectFor } from "@/packages/app-config/firebase-project";
import type { AuthSnapshot } from "@/packages/desktop-contract/shared-records";
import { createCredentialStore, credentialFile } from "./credential-store";
import { createDesktopAuthSession, type DesktopAuthSession } from "./desktop-auth-session";
import { createFirebaseRest } from "./firebase-rest";
import { playedIdentityAddress } from "./identity-address";
import { systemCipher } from "./system-cipher";

type Needs = Readonly<{
  projects: FirebaseProjects;
  apiBaseUrl: string;
  /** Honours the system's proxy and certificates, as the pages' requests do. */
  fetch(url: string, init: RequestInit): Promise<Response>;
  onChange(snapshot: AuthSnapshot, wasEnded: boolean): void;
}>;

/** The identity session of this launch's backend: in its project, over its own credential file. */
export function createBackendAuth({ projects, apiBaseUrl, fetch, onChange }: Needs): DesktopAuthSession {
  const { apiKey, projectId } = firebaseProjectFor(projects, apiBaseUrl);
  // Decided for each request. Outside development builds the address goes out unchanged.
  const addressOf = (url: string) =>
    import.meta.env.VESK_ENVIRONMENT === "development" ? playedIdentityAddress(url, apiBaseUrl) : url;
  return createDesktopAuthSession({
    rest: createFirebaseRest({ apiKey, projectId, fetch: (url, init) => fetch(addressOf(url), init) }),
    store: createCredentialStore(credentialFile(app.getPath("userData"), apiBaseUrl), systemCipher),
    projectId,
    onChange,
  });
}
