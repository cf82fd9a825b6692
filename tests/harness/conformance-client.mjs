// What the conformance suite starts as the client. The test that started the suite does the work.
const [, , test = "", server] = process.argv;
const { ok } = await fetch(test, { method: "POST", body: server });
process.exitCode = ok ? 0 : 1;
