/*
 * Drives a push registration against a mocked system service. A pending or resolved request is
 * shared by its callers, while a failed request or an unregister makes the next call ask again.
 */
import { expect, test, vi } from "vitest";
import { createPushRegistration } from "./push-registration";

test("one token serves every caller until the account ends or the system refuses", async () => {
  const registerForAPNSNotifications = vi.fn(async () => "AB".repeat(32));
  const unregisterForAPNSNotifications = vi.fn();
  const { register, unregister } = createPushRegistration({
    registerForAPNSNotifications,
    unregisterForAPNSNotifications,
  });
  // Also without a registration of this run.
  unregister();
  expect(unregisterForAPNSNotifications).toHaveBeenCalledOnce();

  registerForAPNSNotifications.mockRejectedValueOnce(new Error("Offline"));
  await expect(register()).rejects.toThrow("Offline");
  // The service resolves here, but its answer fails the token schema, which must clear the shared
  // promise just as a rejection does.
  registerForAPNSNotifications.mockResolvedValueOnce("no token");
  await expect(register()).rejects.toThrow();
  registerForAPNSNotifications.mockClear();
  // Both calls start before either resolves, so one request has to answer both.
  expect(await Promise.all([register(), register()])).toEqual(["ab".repeat(32), "ab".repeat(32)]);
  expect(registerForAPNSNotifications).toHaveBeenCalledOnce();

  unregister();
  await register();
  expect(registerForAPNSNotifications).toHaveBeenCalledTimes(2);
});
