import { useTranslations } from "use-intl";
import { Icon, Lucide, useTheme, useTokens } from "../ui";
import { IconButton } from "./IconButton";

interface ThemeToggleProps {
  /** What it does, for screen readers; it names the other theme unless given. */
  label?: string;
  /** Of its icon, which is then one of the kit's own, like those beside it. */
  color?: string;
  boxed?: boolean;
}

/** Shows the dark theme instead of the light one, or the other way round. */
export function ThemeToggle({ label, color, boxed }: ThemeToggleProps) {
  const t = useTranslations();
  const { brandPrimary } = useTokens();
  const { theme, toggleTheme } = useTheme();
  const isDark = theme === "dark";
  return (
    <IconButton
      testID="theme-toggle"
      label={label ?? t(isDark ? "theme.light" : "theme.dark")}
      width={boxed ? 44 : 36}
      boxed={boxed}
      onPress={toggleTheme}
    >
      {color ? (
        <Icon name={isDark ? "sun" : "moon"} width={18} color={color} />
      ) : (
        <Lucide name={isDark ? "Sun" : "Moon"} width={17} strokeWidth={1.7} color={brandPrimary} />
      )}
    </IconButton>
  );
}
