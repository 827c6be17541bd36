/** A note that the site knows this phone. Like the cookie, it mustn't come to another one by a backup. */
export interface SiteNote {
  isThere(): boolean;
  leave(): void;
}

/**
 * The site knows a device by a cookie, which a browser gets with the page. A phone's very first requests
 * would each get one of their own, and the last answer would take away what was made under another: they
 * go out one after the other until the site has answered one.
 */
export function withCookie(send: typeof fetch, note: SiteNote): typeof fetch {
  let isKnown = note.isThere();
  let meeting: Promise<void> | null = null;

  async function meet(answer: Promise<Response>): Promise<void> {
    const reply = await answer.catch(() => null);
    meeting = null;
    if (!reply?.ok) return;
    isKnown = true;
    note.leave();
  }

  return async (...request) => {
    while (meeting) await meeting;
    const answer = send(...request);
    // Without room for the note, the app's next start meets the site again.
    if (!isKnown) meeting = meet(answer).catch(() => {});
    return answer;
  };
}
