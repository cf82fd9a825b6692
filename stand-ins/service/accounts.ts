import { randomBytes } from "node:crypto";
import { refuse, type ServiceRequest } from "./routes";

/** A person whom the service knows, in the service's own names. Routes change the record in place. */
export type Account = {
  /** The profile's id, 24 hexadecimal digits: what threads and messages name a person by. */
  readonly id: string;
  /** The identity service's id. */
  readonly uid: string;
  username: string;
  display_name: string | null;
  avatar_url: string | null;
  description: string | null;
  phone_number: string | null;
  email: string | null;
  is_admin: boolean;
  /** The onboarding steps that are still to do, in order. */
  pending_steps: string[];
  backup_email: string | null;
  /** Its accounts with a mail provider, of which the person signs in with one. */
  connected_emails: readonly string[];
  /** It asks for a second proof at a sign-in, and again before each guarded change. */
  is_protected: boolean;
  /** It wants to see the person's Google account before it takes a phone number. */
  asks_google_for_phone: boolean;
};

export type Accounts = Readonly<{
  /** The account of `READY_PHONE_NUMBER`: there from the start, with nothing left to set up. */
  ready: Account;
  /** The account of the request's bearer token. Refuses with 401 when there is none, or when it has expired. */
  signedIn(request: Pick<ServiceRequest, "headers">): Account;
  all(): Account[];
  byId(id: string): Account | undefined;
  byUid(uid: string): Account | undefined;
  byPhone(phoneNumber: string): Account | undefined;
  byEmail(email: string | null): Account | undefined;
  /** Adds a person. What isn't given is made up or left empty. */
  add(person?: Partial<Account>): Account;
  update(account: Account, changes: Partial<Omit<Account, "id" | "uid">>): void;
  remove(account: Account): void;
  /** Hears of each account that is added from now on, also of those that a first sign-in makes. */
  onAdded(listener: Listener): void;
  onUpdated(listener: Listener): void;
  onRemoved(listener: Listener): void;
  /** An ID token of the account, as the identity service would hand it out after a sign-in. */
  issueToken(account: Account, options?: { projectId?: string; lifetimeSeconds?: number }): string;
  /** The ID tokens issued so far, of one account or of all, are refused from now on. */
  expireTokens(account?: Account): void;
}>;

type Listener = (account: Account) => void;

export const READY_PHONE_NUMBER = "+15550100001";
export const ADMINISTRATOR_PHONE_NUMBER = "+15550100002";
export const PROTECTED_PHONE_NUMBER = "+15550100099";
export const TOKEN_LIFETIME_SECONDS = 3_600;

export function createAccounts({ now = Date.now }: { now?: () => number } = {}): Accounts {
  const accounts = new Map<string, Account>();
  const tokens = new Map<string, { account: Account; expiresAt: number }>();
  const listeners = { added: [] as Listener[], updated: [] as Listener[], removed: [] as Listener[] };
  const all = () => [...accounts.values()];

  function add(person: Partial<Account> = {}): Account {
    const id = person.id ?? randomBytes(12).toString("hex");
    const account: Account = {
      id,
      uid: `uid-${id}`,
      username: `user_${id.slice(-6)}`,
      display_name: null,
      avatar_url: null,
      description: null,
      phone_number: null,
      email: null,
      is_admin: false,
      pending_steps: [],
      backup_email: null,
      connected_emails: person.email ? [person.email] : [],
      is_protected: false,
      asks_google_for_phone: false,
      ...person,
    };
    accounts.set(id, account);
    for (const listener of listeners.added) listener(account);
    return account;
  }

  function expireTokens(account?: Account): void {
    for (const [token, issued] of tokens) if (!account || issued.account === account) tokens.delete(token);
  }

  return {
    // Its ids are the same in every run, so that a client finds its account again after the stand-in restarts.
    ready: add({
      id: "64a000000000000000000001",
      username: "robin",
      display_name: "Robin Ellery",
      phone_number: READY_PHONE_NUMBER,
      email: "robin@example.com",
      connected_emails: ["robin@example.com", "studio@example.com"],
    }),
    signedIn({ headers }) {
      const issued = tokens.get(/^Bearer (.+)$/.exec(headers.authorization ?? "")?.[1] ?? "");
      if (!issued || issued.expiresAt <= now()) refuse(401, "unauthorized");
      return issued.account;
    },
    all,
    byId: (id) => accounts.get(id),
    byUid: (uid) => all().find((account) => account.uid === uid),
    byPhone: (phoneNumber) => all().find((account) => account.phone_number === phoneNumber),
    byEmail: (email) => all().find((account) => email !== null && account.email === email),
    add,
    update(account, changes) {
      Object.assign(account, changes);
      for (const listener of listeners.updated) listener(account);
    },
    remove(account) {
      accounts.delete(account.id);
      expireTokens(account);
      for (const listener of listeners.removed) listener(account);
    },
    onAdded: (listener) => void listeners.added.push(listener),
    onUpdated: (listener) => void listeners.updated.push(listener),
    onRemoved: (listener) => void listeners.removed.push(listener),
    issueToken(account, { projectId = "stand-in", lifetimeSeconds = TOKEN_LIFETIME_SECONDS } = {}) {
      const expiresAt = now() + lifetimeSeconds * 1000;
      const [iat, exp] = [now(), expiresAt].map((time) => Math.floor(time / 1000));
      const claims = { sub: account.uid, aud: projectId, iat, exp, auth_time: iat };
      const segments = [JSON.stringify({ typ: "JWT" }), JSON.stringify(claims), randomBytes(24)];
      const token = segments.map((segment) => Buffer.from(segment).toString("base64url")).join(".");
      tokens.set(token, { account, expiresAt });
      return token;
    },
    expireTokens,
  };
}
