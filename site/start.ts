import { servePreview } from "./servePreview";

const port = Number(process.env.PORT ?? 4321);

servePreview(port, process.env.HOST).on("listening", () => {
  console.log(`Halvoquin: http://localhost:${port}`);
});
