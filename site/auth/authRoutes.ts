/*
 * Creates one AuthDesk and passes it to each route group, so that they work on the same accounts,
 * visitors and quotas. Four groups are mounted at the root path, so a path used in one must not be
 * repeated in another.
 */
import { Hono } from "hono";
import type { Site } from "../site";
import { AuthDesk } from "./AuthDesk";
import { authenticatorRoutes } from "./authenticatorRoutes";
import { moveRoutes } from "./moveRoutes";
import { passwordRoutes } from "./passwordRoutes";
import { profileRoutes } from "./profileRoutes";
import { signInRoutes } from "./signInRoutes";
import { signUpRoutes } from "./signUpRoutes";

/** The account service, below "/api/auth". */
export function authRoutes(site: Site): Hono {
  const desk = new AuthDesk(site);
  return new Hono()
    .route("/", signInRoutes(desk))
    .route("/signup", signUpRoutes(desk))
    .route("/", passwordRoutes(desk))
    .route("/", authenticatorRoutes(desk))
    .route("/", profileRoutes(desk))
    .route("/move", moveRoutes(desk));
}
