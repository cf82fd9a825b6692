import "./machine-platform";

// The client shows itself as on a Mac, also where it is built and tested on something else.
Object.defineProperty(process, "platform", { value: process.env.VESK_PLATFORM ?? "darwin" });
