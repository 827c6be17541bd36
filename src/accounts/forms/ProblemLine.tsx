import { StyleSheet } from "react-native";
import { useTranslations } from "use-intl";
import { AlertText, pageSheets, useSheet } from "../../ui";
import type { FormProblem } from "./problems";

/** What is wrong with a form. An empty line keeps its place, so that the form doesn't move. */
export function ProblemLine({ problem, testID }: { problem: FormProblem | null; testID?: string }) {
  const t = useTranslations();
  const page = useSheet(pageSheets);
  return (
    <AlertText testID={testID} style={[page.problem, styles.line]}>
      {problem && t(problem.key, problem.values)}
    </AlertText>
  );
}

const styles = StyleSheet.create({ line: { minHeight: 18 } });
