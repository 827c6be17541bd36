import { useProto } from "../../ui";

/** What a control says that the app shows but can't carry out. */
export function useNotWiredYet() {
  const { toast } = useProto();
  return () => toast("This action is not available in the app yet.");
}
