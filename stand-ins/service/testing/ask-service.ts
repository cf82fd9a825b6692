import { onTestFinished } from "vitest";
import { createSocketlessService } from "@/stand-ins/service/socketless-service";

/** A service for one test, and a way to ask it as one of its people, the ready account unless another is named. */
export function askService() {
  const service = createSocketlessService();
  onTestFinished(service.stop);
  const { accounts, chat } = service;

  async function answerTo(route: string, body?: object, by = accounts.ready.id) {
    const account = accounts.byId(by) ?? accounts.ready;
    const isForm = body instanceof FormData;
    const [method, path] = route.split(" ");
    const response = await service.fetch(`${service.address}api/v1/${path}`, {
      method,
      headers: {
        authorization: `Bearer ${accounts.issueToken(account)}`,
        ...(!isForm && { "content-type": "application/json" }),
      },
      body: isForm ? body : JSON.stringify(body),
    });
    const text = await response.text();
    return { status: response.status, body: text ? JSON.parse(text) : undefined };
  }

  return {
    service,
    chat,
    ...chat.world,
    answerTo,
    /** The answer's body alone. */
    ask: async (...request: Parameters<typeof answerTo>) => (await answerTo(...request)).body,
  };
}
