import { gql } from '@apollo/client';

export const AppShortcutFields = gql`
  fragment AppShortcutFields on AppShortcuts {
    data {
      appShortcutsData {
        url
        title
      }
    }
  }
`;

export const GetAppShortcuts = gql`
  query GetAppShortcuts {
    appShortcuts {
      ...AppShortcutFields
    }
  }
  ${AppShortcutFields}
`;
