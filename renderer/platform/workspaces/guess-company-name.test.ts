/*
 * Checks guesses by table: "co.uk" alone has too few labels to count as a country section, so "Co"
 * comes out.
 */
import { expect, test } from "vitest";
import { guessCompanyName } from "./guess-company-name";

test.each([
  [" Robin@Fern.com ", "Fern"],
  ["robin@fern.co.uk", "Fern"],
  ["robin@mail.fern.com", "Fern"],
  ["robin@mail.fern.de", "Fern"],
  ["robin@co.uk", "Co"],
  ["robin@gmail.com", undefined],
  ["robin@yahoo.co.jp", undefined],
  ["robin@localhost", undefined],
  ["robin.fern.com", undefined],
])("%j comes from %j", (email, company) => {
  expect(guessCompanyName(email)).toBe(company);
});
