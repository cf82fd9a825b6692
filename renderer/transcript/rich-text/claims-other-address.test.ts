/*
 * Checks which text a link ends up with when its label is compared with its address. The three
 * tables stand for the three outcomes: the address replaces the label, the link's site is added in
 * brackets, or the label stays. The cases go through `parseMarkdown` instead of calling the
 * comparing functions, so they hold for the text of a parsed message.
 */
import { expect, test } from "vitest";
import { markdownNodeText } from "./markdown-node-text";
import { parseMarkdown } from "./parse-markdown";

const EVIL = "https://evil.example/pay";

/**
 * Marks are gone from this text, so a label in asterisks or backticks is compared without them.
 */
const read = (text: string) => parseMarkdown(text).root.children.map(markdownNodeText).join();
const shown = (label: string, address: string) => read(`[${label}](${address})`);

test.each([
  // The service's own address.
  ["vesk.example", EVIL],
  ["vesk.example/login", EVIL],
  ["Sign in: https://app.vesk.example", EVIL],
  ["vesk.example", "https://vesk.example.evil.example/"],
  ["vesk.example", "https://vesk-example.com/"],
  // Written out, in whatever form.
  ["https://www.dhl.com/track", EVIL],
  ["*www.dhl.com*", EVIL],
  ["`dhl.com`", EVIL],
  ["➜ DHL.com!", EVIL],
  ["(+dhl.com)", EVIL],
  ["//dhl.com/track", EVIL],
  ["dhl.com:443", EVIL],
  ["dhl.com?track=1", EVIL],
  ["Track it: dhl.com/track", EVIL],
  ["https://github.com/vesk", "https://github.com/vesk-evil"],
  ["https://dhl.com@evil.example", EVIL],
  ["dhl.com", "https://dhl.com.evil.example/"],
  // Endings of countries, also beside those that files have.
  ["sparkasse.de", EVIL],
  ["amazon.co.uk", EVIL],
  ["itau.com.py", EVIL],
  ["claude.ai", EVIL],
  ["t.me/vesk_support", EVIL],
  ["почта.рф", EVIL],
  // A look-alike slash, colon and dots, an invisible letter, a hair space, and a letter that turns the others around.
  ["https:\u2215\u2215dhl.com", EVIL],
  ["https\ua789//dhl\uff0ecom", EVIL],
  ["dhl\u3002com", EVIL],
  ["dhl.\u200bcom", EVIL],
  ["dhl.\u200acom", EVIL],
  ["\u202emoc.lhd//:sptth", EVIL],
  ["https://dhl.com\u2044track.evil.example", "https://xn--dhl-xyz.evil.example/"],
  // Another script's letters, and accents in the service's own name.
  ["vesk.ex\u0430mple", EVIL],
  ["dhl.\u0441\u043em", EVIL],
  ["\u0430\u0440\u0440\u04cf\u0435.com", "https://xn--80ak6aa92e.com/"],
  ["vẹsk.example/login", "https://xn--vsk-xk5a.example/login"],
  // A mail address or a number.
  ["help@dhl.com", EVIL],
  ["help@dhl.com", "mailto:ann@a.example"],
  ["0800 1234567", "tel:+499001234567"],
  ["dhl.com", "tel:+499001234567"],
])("a label %j gives way to %s", (label, address) =>
  expect(shown(label, address)).toBe(address.replace(/^(?:mailto|tel):/, "")),
);

test.each([
  ["Sign in at vesk.example", EVIL, "evil.example"],
  ["vesk.example – Sign in", "https://www.evil.example", "evil.example"],
  ["Booking.com reviews", EVIL, "evil.example"],
  ["Booking.com-Hilfe", EVIL, "evil.example"],
  ["Write to help@dhl.com", EVIL, "evil.example"],
  ["Paint.NET", "https://www.getpaint.net", "getpaint.net"],
  ["socket.io", "https://github.com/socketio/socket.io", "github.com"],
  ["console.info", "https://developer.mozilla.org/console", "developer.mozilla.org"],
  ["+1 800 555 0100", EVIL, "evil.example"],
  ["DHL.com’s help", "mailto:ann@a.example", "ann@a.example"],
])("a label %j that leads to %s says so", (label, address, site) =>
  expect(shown(label, address)).toBe(`${label} (${site})`),
);

test.each([
  // Words.
  ["the tracking page", "https://track.dhl.com/1"],
  ["你好。", "https://a.example/"],
  ["U.S. and e.g. 1.5/2.0", "https://a.example/"],
  ["2024-12-24", "https://a.example/"],
  ["order 4711-0815-42", "https://a.example/"],
  ["Really?Yes.And/or no.", "https://a.example/"],
  // Products, files and code.
  ["Node.js", "https://nodejs.org/"],
  ["ASP.NET", "https://a.example/"],
  ["README.md", "https://a.example/files/1"],
  ["src/main.rs", "https://a.example/"],
  ["index.ts", "https://a.example/"],
  ["main.go", "https://a.example/"],
  ["v1.2.rc", "https://a.example/"],
  ["bill.pdf", "https://a.example/"],
  ["отчёт.docx", "https://a.example/"],
  ["`Array.at()`", "https://a.example/"],
  // The link's own address, or a part of it.
  ["vesk.example", "https://app.vesk.example/ann"],
  ["(dhl.com)", "https://www.dhl.com/track?id=1"],
  ["www.dhl.com/track/", "https://dhl.com/track"],
  ["DHL (track.dhl.com/de/…)", "https://track.dhl.com/de/home?id=1"],
  ["dhl.com, once dhl.de", "https://dhl.com/"],
  ["https://dhl.com/long/pa...", "https://dhl.com/long/path"],
  ["http://dhl.com/Köln_(Stadt)", "https://dhl.com/K%c3%b6ln_%28Stadt%29"],
  ["https://github.com/socket.io", "https://github.com/socket.io"],
  ["köln.de", "https://xn--kln-sna.de/"],
  ["яндекс.com", "https://xn--d1acpjx3f.com/"],
  // It leads on from there, as it says.
  ["google.com", "https://www.google.com/url?q=https://a.example"],
  ["ann@a.example", "mailto:Ann@a.example?subject=Hi"],
  ["(0171) 555-0100", "tel:+491715550100"],
  ["+1 555 010 0001", "https://wa.me/15550100001"],
])("a label %j stays that leads to %s", (label, address) =>
  expect(shown(label, address)).toBe(label.replaceAll("`", "")),
);

// The sign after "com" only looks like a slash and doesn't end the host. It belongs to the host's
// second part, which is therefore written as "xn--".
test("an address by itself is read as the browser reads it", () =>
  expect(read("https://dhl.com\u2044track.a.example/")).toMatch(/^https:\/\/dhl\.xn--/));
