/** What a screen has of something it asked for. */
export type LoadState<T, Failure extends string = "error"> =
  { status: "loading" } | { status: "ready"; data: T } | { status: Failure };
