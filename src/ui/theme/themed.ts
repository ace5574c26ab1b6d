import type { Theme } from './ThemeContext';

/** Styles that need the theme's colours, made once for each theme: `const styles = themed((theme) => ({ … }))`. */
export function themed<T>(make: (theme: Theme) => T): (theme: Theme) => T {
  const made = new WeakMap<Theme, T>();
  return (theme) => {
    let styles = made.get(theme);
    if (!styles) {
      styles = make(theme);
      made.set(theme, styles);
    }
    return styles;
  };
}
