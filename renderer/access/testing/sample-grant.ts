/*
 * Builds complete access grants for tests from the few parts that a test cares about.
 */
import type { AccessGrant } from "@/renderer/access/access-grant";
import type { AccessPermissions } from "@/renderer/platform/people/access-permissions";

type Sample = Partial<Omit<AccessGrant, "permissions">> &
  Readonly<{ permissions?: Partial<AccessPermissions> }>;

/** A grant that allows nothing but what is given. */
export function sampleGrant({ permissions, ...grant }: Sample = {}): AccessGrant {
  // Given parts win over the defaults, one level deep: passing `accounts` replaces that whole map
  // and leaves the other permissions as they are.
  return {
    preset: "minimal",
    revision: "1",
    accountSources: [],
    ...grant,
    permissions: {
      memory: false,
      location: false,
      gmail: false,
      calendar: false,
      accounts: {},
      devices: [],
      wallet: [],
      others: {},
      ...permissions,
    },
  };
}
