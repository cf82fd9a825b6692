/**
 * Answers the consent page at an address as the person's browser would, and goes where it leads.
 * Returns what the browser shows in the end.
 */
export async function answerConsent(address: string, answer: "allow" | "decline"): Promise<Response> {
  const cookies = new Map<string, string>();

  async function visit(url: string, init?: RequestInit): Promise<Response> {
    const cookie = [...cookies].map((pair) => pair.join("=")).join("; ");
    const response = await fetch(url, { ...init, headers: { cookie }, redirect: "manual" });
    for (const set of response.headers.getSetCookie()) {
      const [, name = "", value = ""] = /^([^=]+)=([^;]*)/.exec(set) ?? [];
      cookies.set(name, value);
    }
    const next = response.headers.get("location");
    return next ? visit(new URL(next, url).href) : response;
  }

  const page = await visit(address);
  if (!page.ok) throw new Error(`The consent page answered ${page.status}: ${await page.text()}`);
  return visit(page.url, { method: "POST", body: new URLSearchParams({ answer }) });
}
