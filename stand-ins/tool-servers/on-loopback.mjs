// Runs before the reference server, which would listen on every network and doesn't tell which port it got.
import { Server } from "node:net";

const { listen } = Server.prototype;
Object.assign(Server.prototype, {
  /** @this {Server} @param {string} port @param {() => void} onListening */
  listen(port, onListening) {
    this.once("listening", () => process.send?.(this.address()));
    return Reflect.apply(listen, this, [Number(port), "127.0.0.1", undefined, onListening]);
  },
});
process.once("disconnect", () => process.exit());
