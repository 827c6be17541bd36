import { useEffect, useState } from "react";

/**
 * What `ask` answers to the current question, asked whenever the question changes; undefined until
 * it has. `ask` has to be the same function at every draw, and never fails.
 */
export function useAnswer<Question extends string, Answer>(
  ask: (question: Question, signal: AbortSignal) => Promise<Answer>,
  question: Question,
): Answer | undefined {
  const [latest, setLatest] = useState<{ question: Question; answer: Answer } | null>(null);
  useEffect(() => {
    const request = new AbortController();
    void ask(question, request.signal).then((answer) => {
      if (!request.signal.aborted) setLatest({ question, answer });
    });
    return () => request.abort();
  }, [ask, question]);
  return latest?.question === question ? latest.answer : undefined;
}
