import { readFile } from "node:fs/promises";
import { type ServerType, serve } from "@hono/node-server";
import { serveStatic } from "@hono/node-server/serve-static";
import { createApi } from "./app";

const PREVIEW = "dist/web";

/** Serves the built preview and the site's endpoints on one address. */
export function servePreview(port: number, hostname = "127.0.0.1"): ServerType {
  const site = createApi();
  site.use(serveStatic({ root: PREVIEW }));
  // Any other path is a place in the app, which reads it from the address bar.
  site.get("*", async (c) => c.html(await readFile(`${PREVIEW}/index.html`, "utf8")));
  return serve({ fetch: site.fetch, port, hostname });
}
