import { expect, test } from "vitest";
import {
  isExternalLinkUrl,
  isFrameUrl,
  isLinkPlayerUrl,
  isSignInPage,
  isTrustedUrl,
} from "./trusted-addresses";

test.each([
  ["vesk://app/", "vesk://app/", true],
  ["vesk://app/threads/abc?x=1#y", "vesk://app/", true],
  ["vesk://other/", "vesk://app/", false],
  ["vesk://app.evil.example/", "vesk://app/", false],
  ["vesk://someone@app/", "vesk://app/", false],
  ["https://app/", "vesk://app/", false],
  ["blob:vesk://app/7f1d", "vesk://app/", false],
  ["about:blank", "vesk://app/", false],
  ["", "vesk://app/", false],
  ["http://localhost:5173/popout/a/b", "http://localhost:5173/", true],
  ["http://localhost:5174/", "http://localhost:5173/", false],
])("%j is the client's own page, loaded from %j: %s", (candidate, entry, expected) => {
  expect(isTrustedUrl(candidate, entry)).toBe(expected);
});

const API = "https://api.vesk.example/";

test.each([
  ["https://accounts.google.com/o/oauth2/v2/auth?client_id=1", true],
  ["http://accounts.google.com/", false],
  ["https://accounts.google.com:8443/", false],
  ["https://accounts.google.com@evil.example/", false],
  ["https://someone@accounts.google.com/", false],
  ["https://accounts.google.com.evil.example/", false],
  [`${API}api/v1/auth/apple/start`, true],
  [`${API}api/v1/telegram-login/7f?next=1`, true],
  [`${API}api/v1/auth/apple/start/more`, false],
  [`${API}api/v1/auth/apple/`, false],
  [`${API}api/v1/auth/apple/../../threads`, false],
  [`${API}api/v1/slack-login/7f`, false],
  ["https://evil.example/api/v1/auth/apple/start", false],
  ["http://api.vesk.example/api/v1/auth/apple/start", false],
])("%s is a sign-in page: %s", (candidate, expected) => {
  expect(isSignInPage(candidate, API)).toBe(expected);
});

test("Only links that another application handles leave the client", () => {
  const candidates = [
    "https://vesk.example/",
    "mailto:mia@vesk.example",
    "tel:+4312345",
    "maps:?q=Vienna",
    "file:///etc/passwd",
    "javascript:alert(1)",
    "vesk://app/",
    "x-apple.systempreferences:",
    "vesk.example",
  ];
  expect(candidates.filter(isExternalLinkUrl)).toEqual(candidates.slice(0, 4));
});

test("An app's page comes over a secure connection, or from this computer", () => {
  const candidates = [
    "https://apps.vesk.example/a",
    "http://localhost:3000/",
    "http://[::1]:3000/",
    "http://apps.vesk.example/a",
    "http://127.0.0.1.evil.example/",
    "https://someone:word@apps.vesk.example/a",
    "vesk://app/",
  ];
  expect(candidates.filter(isFrameUrl)).toEqual(candidates.slice(0, 3));
});

test("Link cards embed two players", () => {
  const candidates = [
    "https://www.youtube-nocookie.com/embed/1",
    "https://open.spotify.com/embed/track/1",
    "https://www.youtube.com/embed/1",
    "http://open.spotify.com/embed/track/1",
  ];
  expect(candidates.filter(isLinkPlayerUrl)).toEqual(candidates.slice(0, 2));
});
