import type { Account, Accounts } from "@/stand-ins/service/accounts";
import { refuse } from "@/stand-ins/service/routes";

/** By id or username, or the ready account without a name. */
export function namedPerson(accounts: Accounts, name: string | undefined): Account {
  if (name === undefined) return accounts.ready;
  return (
    accounts.byId(name) ??
    accounts.all().find(({ username }) => username === name) ??
    refuse(404, "user_not_found")
  );
}
