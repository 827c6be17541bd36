import { useTranslations } from "use-intl";
import { AlertText } from "../../ui";
import type { FormProblem } from "./problems";
import { useAuthSheet } from "./useAuthSheet";

/** What is wrong with a form. An empty line keeps its place, so that the form doesn't move. */
export function ProblemLine({ problem, testID }: { problem: FormProblem | null; testID?: string }) {
  const t = useTranslations();
  return (
    <AlertText testID={testID} style={useAuthSheet().problem}>
      {problem && t(problem.key, problem.values)}
    </AlertText>
  );
}
