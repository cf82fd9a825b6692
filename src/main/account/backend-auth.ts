import { app, net } from "electron";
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
  onChange(snapshot: AuthSnapshot): void;
}>;

/** The identity session of this launch's backend: in its project, over its own credential file. */
export function createBackendAuth({ projects, apiBaseUrl, onChange }: Needs): DesktopAuthSession {
  const { apiKey, projectId } = firebaseProjectFor(projects, apiBaseUrl);
  const addressOf = (url: string) =>
    import.meta.env.VESK_ENVIRONMENT === "development" ? playedIdentityAddress(url, apiBaseUrl) : url;
  return createDesktopAuthSession({
    // The runtime's client honours the system's proxy and certificates, as the pages' requests do.
    rest: createFirebaseRest({ apiKey, projectId, fetch: (url, init) => net.fetch(addressOf(url), init) }),
    store: createCredentialStore(credentialFile(app.getPath("userData"), apiBaseUrl), systemCipher),
    projectId,
    onChange,
  });
}
