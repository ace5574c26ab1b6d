import type { Action, Canvas, Component } from './types';

// Canvases with an error message, shown in place of a canvas that can't be drawn.

const backToPrevious: Action[] = [{ actionType: 'GoBack' }];

function card(name: string, message: string, buttons: [label: string, actions: Action[]][]): Canvas {
  const children: Component[] = [
    { componentType: 'Text', value: message, textType: 'medium', style: { textAlign: 'center', marginBottom: 24 } },
    ...buttons.map(([label, actions], index): Component => {
      return { componentType: 'Button', label, actions, buttonType: index ? 'tertiary' : 'primary' };
    }),
  ];
  return {
    componentType: 'Canvas',
    name,
    components: [{ componentType: 'SimpleCard', components: children, style: { marginTop: 48 } }],
  };
}

/** The canvas needs a newer version of the app, or the workflow does not contain it. */
export const unsupportedCard = card(
  'UnsupportedCanvas',
  'This feature is not supported on this version of the app. Please update to the latest version',
  [['Okay', backToPrevious]],
);

/** The record was deleted while the page was open. */
export const goneCard = card('RecordGone', 'This entry was deleted. There is nothing left to change.', [
  ['Okay', backToPrevious],
]);

/** The server can't be reached. */
export const unreachableCard = card(
  'UnreachableServer',
  'Unable to connect to the server. Please check your internet connection and retry.',
  [['Okay', backToPrevious]],
);

/** The server's response was an error. */
export const failedCard = (canvasName: string) =>
  card(
    'FailedCanvas',
    'We could not load your details at the moment. Please retry! This can be due to unstable network',
    [
      ['Retry', [{ actionType: 'NavigateToCanvas', canvasName, isNewRoute: false }]],
      ['Go Back', backToPrevious],
    ],
  );
