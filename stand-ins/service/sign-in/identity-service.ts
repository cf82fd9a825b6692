import { randomBytes } from "node:crypto";
import { readBuildConfiguration } from "@/packages/app-config/build-variables";
import { type Account, type Accounts, TOKEN_LIFETIME_SECONDS } from "@/stand-ins/service/accounts";
import { type Routes, ServiceRefusal, type ServiceRequest } from "@/stand-ins/service/routes";

export type IdentityService = Readonly<{
  /** What a finished sign-in ends in: the client's host exchanges it for its tokens. */
  issueCustomToken(account: Account): string;
  /** What a client keeps of a sign-in, as if the account had signed in there before. */
  issueCredential(account: Account): { uid: string; projectId: string; refreshToken: string };
  /** For the ID tokens issued from now on. The client renews one of 60 s or less at every use. */
  setTokenLifetime(seconds: number): void;
  /** The account's sign-ins so far end: each client is signed out when it next renews its ID token. */
  rejectRefreshTokens(account: Account): void;
}>;

type Needs = Readonly<{ routes: Routes; accounts: Accounts }>;

/** For faults, and for counting requests. */
const SIGN_IN_ROUTE = "POST identity/v1/accounts:signInWithCustomToken";
const REFRESH_ROUTE = "POST identity/v1/token";

/** Where the identity library looks for the service's hosts, from a page in a browser. */
const LIBRARY_SIGN_IN = "identitytoolkit.googleapis.com/v1";
const LIBRARY_TOKEN = "securetoken.googleapis.com/v1";

/** Plays the identity service, whose two hosts the desktop's host looks for below `identity/`. */
export function addIdentityService({ routes, accounts }: Needs): IdentityService {
  const customTokens = new Map<string, string>();
  /** How often each account's refresh tokens were rejected. */
  const rounds = new Map<string, number>();
  let lifetimeSeconds = TOKEN_LIFETIME_SECONDS;

  onEach([SIGN_IN_ROUTE, `POST ${LIBRARY_SIGN_IN}/accounts:signInWithCustomToken`], (request) => {
    const projectId = projectOf(request);
    const { token = "" } = (request.body ?? {}) as { token?: string };
    const account = accounts.byUid(customTokens.get(token) ?? "") ?? refuse("INVALID_CUSTOM_TOKEN");
    const refreshToken = refreshTokenOf(account, projectId);
    const idToken = accounts.issueToken(account, { projectId, lifetimeSeconds });
    return { idToken, refreshToken, expiresIn: String(lifetimeSeconds) };
  });

  onEach([REFRESH_ROUTE, `POST ${LIBRARY_TOKEN}/token`], (request) => {
    const projectId = projectOf(request);
    const form = new URLSearchParams(String(request.body ?? ""));
    if (form.get("grant_type") !== "refresh_token") refuse("INVALID_GRANT_TYPE");
    const refreshToken = form.get("refresh_token") || refuse("MISSING_REFRESH_TOKEN");
    const [uid = "", issuer, round] = refreshToken.split("~");
    if (issuer !== projectId) refuse("INVALID_REFRESH_TOKEN");
    const account = accounts.byUid(uid) ?? refuse("USER_NOT_FOUND");
    if (Number(round) < roundOf(account)) refuse("TOKEN_EXPIRED");
    const idToken = accounts.issueToken(account, { projectId, lifetimeSeconds });
    return {
      id_token: idToken,
      access_token: idToken,
      refresh_token: refreshToken,
      user_id: uid,
      expires_in: String(lifetimeSeconds),
    };
  });

  routes.on(`POST ${LIBRARY_SIGN_IN}/accounts:lookup`, (request) => {
    projectOf(request);
    const { idToken } = (request.body ?? {}) as { idToken?: string };
    return { users: [{ localId: ownerOf(idToken).uid }] };
  });

  return {
    issueCustomToken({ uid }) {
      const token = `custom-${randomText()}`;
      customTokens.set(token, uid);
      return token;
    },
    issueCredential(account) {
      const { projectId } = readBuildConfiguration().firebase.development;
      return { uid: account.uid, projectId, refreshToken: refreshTokenOf(account, projectId) };
    },
    setTokenLifetime(seconds) {
      lifetimeSeconds = seconds;
    },
    rejectRefreshTokens(account) {
      rounds.set(account.uid, roundOf(account) + 1);
    },
  };

  function onEach(names: readonly string[], handler: Parameters<Routes["on"]>[1]): void {
    for (const name of names) routes.on(name, handler);
  }

  function ownerOf(idToken: string | undefined): Account {
    try {
      return accounts.signedIn({ headers: { authorization: `Bearer ${idToken}` } });
    } catch {
      return refuse("INVALID_ID_TOKEN");
    }
  }

  /** It says all that a renewal must know, so the ready account stays signed in over a restart of the stand-in. */
  function refreshTokenOf(account: Account, projectId: string): string {
    return [account.uid, projectId, roundOf(account), randomText()].join("~");
  }

  function roundOf({ uid }: Account): number {
    return rounds.get(uid) ?? 0;
  }
}

function projectOf({ query }: ServiceRequest): string {
  const projects = Object.values(readBuildConfiguration().firebase);
  return projects.find(({ apiKey }) => apiKey === query.get("key"))?.projectId ?? refuse("API_KEY_INVALID");
}

function refuse(message: string): never {
  throw new ServiceRefusal(400, { error: { code: 400, message } });
}

function randomText(): string {
  return randomBytes(24).toString("base64url");
}
