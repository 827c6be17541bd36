import { servePreview } from "./servePreview";

const port = Number(process.env.PORT ?? 4321);

servePreview(port, process.env.HOST)
  .on("listening", () => {
    console.log(`Halvoquin: http://localhost:${port}`);
  })
  .on("error", (error: NodeJS.ErrnoException) => {
    const isTaken = error.code === "EADDRINUSE";
    console.error(isTaken ? `Port ${port} is taken: name another one in PORT.` : error.message);
    process.exit(1);
  });
