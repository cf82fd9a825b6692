/*
 * Runs the apps API against a played service that gives prepared answers in turn. The tests cover
 * what becomes of records that read in part or not at all, which errors a removal turns into a
 * result, and which answers are refused or ignored.
 */
import { expect, test } from "vitest";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createAppsApi } from "./apps-api";
import { sampleApp, wireApp } from "./testing/sample-app";

const wire = wireApp(sampleApp("1"));

/**
 * Each request takes the next answer, so a test must list them in the order of its calls.
 */
const answering = (...answers: unknown[]) => createAppsApi(playApi(() => answers.shift()).api);

test("lists the apps that read, in their order, and does without the parts that don't", async () => {
  const pictures = {
    client_bundle_version: "1",
    square_url: "shots/1.png",
    full_url: "https://cdn.test/1.png",
  };
  // The second record lacks its thread and is left out whole. The third has one picture address
  // that can't be parsed, and loses its screenshots alone.
  const items = [
    { ...wire, description: 7, screenshots: pictures, render_manifest: null, operation: "none" },
    { ...wire, id: "2", thread_id: undefined },
    { ...wire, id: "3", title: "", screenshots: { ...pictures, square_url: "https://[" } },
  ];
  const [first, third, ...others] = await answering({ items }).list("a");
  expect(first).toEqual({
    ...sampleApp("1"),
    renderManifest: undefined,
    screenshots: {
      clientBundleVersion: "1",
      squareUrl: "https://api.test/base/shots/1.png",
      fullUrl: "https://cdn.test/1.png",
    },
  });
  expect(third).toMatchObject({ id: "3", title: "" });
  expect(third?.screenshots).toBeUndefined();
  expect(others).toEqual([]);
});

test("only a missing app counts as deleted by somebody else", async () => {
  // The numbers are statuses: 204 gives "removed", 404 gives "gone", and 409 reaches the caller as
  // an error.
  const { remove } = answering(204, 404, 409);
  expect([await remove("1"), await remove("1")]).toEqual(["removed", "gone"]);
  await expect(remove("1")).rejects.toMatchObject({ status: 409 });
});

test("refuses the credential of another app", async () => {
  // All fields read well, so the refusal comes from comparing "2" with the "1" that was asked for.
  const principal = { app_id: "2", token: "secret", expires_at: wire.created_at };
  await expect(answering(principal).principal("1", NEVER_ABORTED)).rejects.toThrow(
    "The principal names another app",
  );
});

test("reads the cache's epoch only from capabilities that it knows", async () => {
  const client_maintenance = { web_cache_epoch: 3 };
  const schema_version = "duvo.capabilities.v1";
  // The second answer carries a readable epoch of 3, and its version alone makes the result
  // undefined.
  const { webCacheEpoch } = answering(
    { schema_version, client_maintenance },
    { schema_version: "duvo.capabilities.v2", client_maintenance },
    { schema_version, client_maintenance: null },
  );
  expect([await webCacheEpoch(), await webCacheEpoch(), await webCacheEpoch()]).toEqual([
    3,
    undefined,
    undefined,
  ]);
});
