import { useState } from "react";
import { Keyboard } from "react-native";
import { useOneAtATime } from "../../platform/requests/useOneAtATime";
import type { FormProblem } from "./problems";

/** A form's requests, one at a time, and what it says is wrong. */
export function useFormRequest() {
  const { busy, run } = useOneAtATime();
  const [problem, setProblem] = useState<FormProblem | null>(null);

  /** Sends unless something is wrong already or a request is out; null when nothing was sent. */
  async function send<Result>(
    wrong: FormProblem | null,
    request: () => Promise<Result>,
  ): Promise<Result | null> {
    if (busy) return null;
    // What comes of it is said below the button.
    Keyboard.dismiss();
    setProblem(wrong);
    return wrong ? null : run(request);
  }

  return { busy, problem, setProblem, send };
}
