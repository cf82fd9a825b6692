/*
 * Takes one connect from its start through the provider's page to its completion, and shows that
 * each wrong attempt is refused without spoiling the right one.
 */
import { expect, test } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

test("only whoever began a connect can complete it, with the code of its page", async () => {
  const { service, ask, answerTo, threads, people } = askService();
  // RFC 7636, appendix B.
  const code_verifier = "dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk";
  const code_challenge = "E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM";
  const { connect_url, state } = await ask("POST docs/connect", { thread_id: threads.main, code_challenge });
  const { search } = new URL(connect_url);
  const page = await (await service.fetch(`${service.address}provider/connect${search}`)).text();
  // Takes the first code on the page. A semicolon may come before it, since an ampersand in a link
  // can be written as an entity.
  const code = /[?;&]code=([\w-]+)/.exec(page)?.[1];

  // Each case below changes one thing: the verifier, the code, the person or the provider.
  const completed = { state, code, code_verifier };
  for (const [route, body, by] of [
    ["POST docs/complete", { ...completed, code_verifier: code_challenge }],
    ["POST docs/complete", { ...completed, code: state }],
    ["POST docs/complete", completed, people.maya],
    ["POST sheets/complete", completed],
  ] as const)
    expect((await answerTo(route, body, by)).status).toBeGreaterThanOrEqual(400);
  expect(await ask("GET docs/accounts")).toEqual({ accounts: [] });
  // The same state and code still work, so the refusals above haven't used them up.
  expect(await answerTo("POST docs/complete", completed)).toMatchObject({ status: 200 });
});
