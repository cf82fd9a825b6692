/*
 * Checks which identity project a backend's address leads to. Subdomains count as production
 * whatever their port, but a host that merely ends in the same letters, or has the domain at its
 * front, doesn't.
 */
import { expect, test } from "vitest";
import { firebaseProjectFor } from "./firebase-project";

const PROJECTS = {
  production: { apiKey: "production-key", projectId: "production" },
  development: { apiKey: "development-key", projectId: "development" },
};

test.each([
  ["https://api.vesk.example/", "production"],
  ["https://vesk.example/api/", "production"],
  ["https://eu.vesk.example:8443/", "production"],
  ["https://notvesk.example/", "development"],
  ["https://vesk.example.attacker.example/", "development"],
  ["http://127.0.0.1:7810/", "development"],
])("%s signs in through the %s project", (backend, projectId) => {
  expect(firebaseProjectFor(PROJECTS, backend).projectId).toBe(projectId);
});
