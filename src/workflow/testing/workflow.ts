import type { Action, Canvas, Component, Condition, Section, Workflow } from '../types';

/**
 * A workflow that uses every component, condition and action of the language: two tabs with a shared header, a form, a
 * page of widgets, an upload, and canvases with intended errors.
 */

const salary = 'user.baseEntity.salaries.salary';
const all = 'user.baseEntity.salaries.all';
const result = 'user.baseEntity.validation.validationResult';

const text = (value: string, name?: string, more: object = {}): Component => ({
  componentType: 'Text',
  value,
  ...(name && { name }),
  ...more,
});
const track = (what: string, more: Partial<Action> = {}): Action =>
  ({ actionType: 'RendererFunction', functionName: 'TrackEvent', functionArguments: [what], ...more }) as Action;
const when = (condition: 'Equal' | 'NotEqual' | 'Greater' | 'Lesser', left: string, right: string): Condition => ({
  condition,
  left,
  right,
});

const header: Section = {
  componentType: 'Section',
  name: 'mainHeader',
  context: { canvasConstants: [{ name: 'headerTitle', value: 'My return' }] },
  header: {
    componentType: 'TabbedHeader',
    name: 'main-tab',
    title: 'My return',
    left: [{ componentType: 'Icon', name: 'back', iconName: 'back', actions: [{ actionType: 'GoBack' }] }],
    right: [
      {
        componentType: 'Menu',
        name: 'menu',
        menuTrigger: { componentType: 'Icon', iconName: 'menu-vertical' },
        menuOptions: [
          text('Delete all', 'delete-all', {
            actions: [{ actionType: 'SetData', key: 'chosen', value: 'all', triggerOn: 'MenuSelect' }],
          }),
        ],
      },
    ],
    tabs: ['Home', 'Widgets'].map((canvasId) => ({
      componentType: 'Tab',
      headText: canvasId,
      canvasId,
      active: when('Equal', 'currentCanvasName', canvasId),
    })),
  },
};

const home: Canvas = {
  componentType: 'Canvas',
  name: 'Home',
  followsScreens: true,
  header: 'mainHeader',
  context: {
    dataNodes: [
      'user.userName',
      'user.baseEntity.salaries.count',
      `${all}.employer`,
      `${all}.category`,
      `${all}.gross`,
      `${all}.parts.amount`,
      'user.baseEntity.summary.taxDue',
      'user.baseEntity.summary.refund',
      'configuration.message',
      result,
    ],
    canvasConstants: [{ name: 'currentCanvasName', value: 'Home' }],
    globalConstants: [{ name: 'isStrongValidationsOn', value: true }],
    functions: [{ function: 'getCurrentDateToPrint', resultKey: 'today' }],
    operations: [
      {
        domain: 'Arithmetic',
        operator: 'Add',
        nodes: ['user.baseEntity.summary.taxDue', 'user.baseEntity.summary.refund'],
        resultKey: 'sum',
      },
      { domain: 'List', operator: 'Count', listNode: all, resultKey: 'rows' },
      {
        domain: 'List',
        operator: 'Any',
        listNode: all,
        subKey: 'category',
        lambda: 'isEqual',
        value: 'PSU',
        resultKey: 'anyPublic',
      },
      {
        domain: 'List',
        operator: 'Every',
        listNode: all,
        subKey: 'gross',
        lambda: 'isNullOrEmpty',
        resultKey: 'allEmpty',
      },
      {
        domain: 'List',
        operator: 'Filter',
        listNode: all,
        subKey: 'category',
        lambda: 'isEqual',
        value: 'PSU',
        resultKey: 'publicOnes',
      },
    ],
  },
  actions: [track('Home shown', { triggerOn: 'Render' })],
  components: [
    text('Hello NAME, NAME! Today TODAY', 'hello', {
      macros: [
        { name: 'NAME', dataKey: 'user.userName' },
        { name: 'TODAY', dataKey: 'today' },
      ],
    }),
    {
      componentType: 'View',
      name: 'start',
      condition: [when('Equal', 'user.baseEntity.salaries.count', 'zero')],
      components: [
        {
          componentType: 'Button',
          name: 'add-first',
          label: 'Add your salary',
          actions: [
            { actionType: 'NavigateToCanvas', canvasName: 'Form', isNewRoute: true },
            track('start'),
            { actionType: 'SetData', key: 'index', value: 0, store: 'PassedData' },
          ],
        },
      ],
    },
    {
      componentType: 'View',
      name: 'list',
      condition: [when('Greater', 'user.baseEntity.salaries.count', 'zero')],
      rendererType: 'SimpleCard',
      actions: [
        { actionType: 'LoopedRender', triggerOn: 'Render', iterationNode: all },
        { actionType: 'NavigateToCanvas', canvasName: 'Form', isNewRoute: true },
      ],
      components: [
        text('EMPLOYER', undefined, { macros: [{ name: 'EMPLOYER', dataKey: `${all}.employer` }] }),
        text('CATEGORY', undefined, {
          macros: [{ name: 'CATEGORY', dataKey: `${all}.category`, enumKey: `${salary}.category` }],
        }),
        text('GROSS', undefined, {
          macros: [{ name: 'GROSS', dataKey: `${all}.gross` }],
          attributes: { formatRupee: true },
          condition: [when('NotEqual', `${all}.gross`, 'null')],
        }),
        {
          componentType: 'View',
          actions: [{ actionType: 'LoopedRender', triggerOn: 'Render', iterationNode: `${all}.parts` }],
          components: [
            text('part AMOUNT', undefined, { macros: [{ name: 'AMOUNT', dataKey: `${all}.parts.amount` }] }),
          ],
        },
      ],
    },
    {
      componentType: 'SimpleCard',
      name: 'add-next',
      title: 'Add a new salary',
      attributes: { type: 'navigation' },
      passData: [['index', 'user.baseEntity.salaries.count']],
      actions: [{ actionType: 'NavigateToCanvas', canvasName: 'Form', isNewRoute: true }],
    },
    {
      componentType: 'SimpleCard',
      name: 'validity',
      title: 'Salary',
      errorDetails: {
        condition: when('Equal', 'isStrongValidationsOn', 'trueConstant'),
        errorKeyInStore: result,
        componentKeyInErrorData: 'salaries.1',
      },
    },
    {
      componentType: 'View',
      isfooter: true,
      condition: [when('NotEqual', 'configuration.message', 'null')],
      components: [text('MESSAGE', 'banner', { macros: [{ name: 'MESSAGE', dataKey: 'configuration.message' }] })],
    },
    {
      componentType: 'Button',
      name: 'next',
      isfooter: true,
      label: 'NEXT',
      actions: [{ actionType: 'TabChange', index: 1, tabName: 'main-tab' }],
    },
  ],
};

const saveSalary = (more: object = {}): Action => ({
  actionType: 'SaveAction',
  mutations: [
    {
      name: 'updateSalary',
      rootNode: salary,
      nodesToPick: [['employer'], ['category'], ['gross'], ['address'], ['parts'], ['tan']],
      extraArguments: [['entityIndex'], ['financialYear'], ['index']],
      returnValue: 'employer',
    },
  ],
  ...more,
});

const form: Canvas = {
  componentType: 'Canvas',
  name: 'Form',
  listedOn: 'Home',
  namedBy: ['employer', 'gross', 'since'],
  header: { componentType: 'SimpleHeader', name: 'header', title: 'Your salary' },
  context: {
    dataNodes: [
      `${salary}.parts.description`,
      `${salary}.parts.amount`,
      `${salary}.address.city`,
      `${salary}.address.street`,
    ],
    queryArguments: [{ lookup: 'PassedData', dataKey: 'index' }],
    canvasConstants: [{ name: `${salary}.address.country`, value: 'INDIA' }],
  },
  components: [
    { componentType: 'Field', name: 'employer', title: 'Employer', node: `${salary}.employer`, maxLength: 20 },
    { componentType: 'Field', name: 'category', title: 'Category', node: `${salary}.category` },
    {
      componentType: 'Field',
      name: 'gross',
      title: 'Gross salary',
      node: `${salary}.gross`,
      keyPadType: 'Numeric',
      attributes: { formatRupee: true },
      errorDetails: { errorKeyInStore: result, componentKeyInErrorData: `salaries.${'$'}{index}.gross` },
      granularMode: {
        isExpanded: when('Equal', 'mode', 'OPEN'),
        collapsedIcon: {
          componentType: 'Icon',
          iconName: 'chevron-down',
          actions: [{ actionType: 'SetData', key: 'mode', value: 'OPEN' }],
        },
        expandedIcon: {
          componentType: 'Icon',
          iconName: 'chevron-up',
          actions: [{ actionType: 'SetData', key: 'mode', value: 'CLOSED' }],
        },
        granularFields: {
          componentType: 'Table',
          name: 'parts',
          tableType: 'NarrationListEntry',
          columns: [
            { dataIndex: 'desc', title: 'Description' },
            { dataIndex: 'amt', title: 'Amount' },
          ],
          listData: {
            listNode: `${salary}.parts`,
            data: {
              desc: {
                componentType: 'Picker',
                node: `${salary}.parts.description`,
                defaultValue: 'Others',
                items: [
                  { label: 'Gratuity', value: 'Gratuity' },
                  { label: 'Others', value: 'Others' },
                ],
              },
              amt: {
                componentType: 'Field',
                node: `${salary}.parts.amount`,
                attributes: { formatRupee: true },
                errorDetails: {
                  errorKeyInStore: result,
                  componentKeyInErrorData: `salaries.${'$'}{index}.parts.amount`,
                },
              },
            },
          },
        },
      },
    },
    {
      componentType: 'Field',
      name: 'since',
      title: 'Since',
      fieldType: 'dateInput',
      node: `${salary}.since`,
      actions: [
        { actionType: 'RendererFunction', functionName: 'IsDateValid', triggerOn: 'Change' },
        {
          actionType: 'UpdateButtonProp',
          componentName: 'save',
          fieldName: 'Disabled',
          value: true,
          triggerOn: 'Change',
          condition: when('Equal', 'isDateInvalid', 'trueConstant'),
        },
        saveSalary({ triggerOn: 'Blur' }),
        { actionType: 'refreshCanvas', triggerOn: 'Blur' },
      ],
    },
    { componentType: 'Button', name: 'save', label: 'DONE', actions: [{ actionType: 'GoBack' }, saveSalary()] },
    {
      componentType: 'Button',
      name: 'save-gently',
      label: 'Save',
      actions: [
        saveSalary({
          onResult: [{ actionType: 'UpdateTextProp', componentName: 'outcome', fieldName: 'Value', value: 'Saved' }],
          onError: [
            { actionType: 'UpdateTextProp', componentName: 'outcome', fieldName: 'Value', value: 'Not saved' },
            { actionType: 'RendererFunction', functionName: 'MakeAToast', functionArguments: ['Check your input'] },
          ],
        }),
      ],
    },
    text('', 'outcome'),
    {
      componentType: 'Button',
      name: 'delete',
      label: 'DELETE',
      actions: [
        {
          actionType: 'UpdateComponentProp',
          componentName: 'confirm',
          fieldName: 'IsHidden',
          value: false,
        },
        {
          actionType: 'replaceComponent',
          elementName: 'confirm-text',
          replaceWith: text('EMPLOYER goes', 'confirm-text', {
            macros: [{ name: 'EMPLOYER', dataKey: `${salary}.employer` }],
          }),
        },
      ],
    },
    {
      componentType: 'ConfirmAlert',
      name: 'confirm',
      isHidden: true,
      title: 'Are you sure?',
      confirmDescription: text('', 'confirm-text'),
      yesButton: {
        componentType: 'Button',
        name: 'yes',
        label: 'Delete',
        actions: [
          {
            actionType: 'RunMutation',
            mutations: { name: 'deleteSalary', returnValue: 'count', arguments: [['index'], ['entityIndex']] },
          },
          { actionType: 'UpdateButtonProp', componentName: 'yes', fieldName: 'Disabled', value: true },
          { actionType: 'GoBack' },
        ],
      },
      noButton: { componentType: 'Button', name: 'no', label: 'Cancel', buttonType: 'tertiary' },
    },
  ],
};

const widgets: Canvas = {
  componentType: 'Canvas',
  name: 'Widgets',
  header: 'mainHeader',
  context: {
    canvasConstants: [
      { name: 'currentCanvasName', value: 'Widgets' },
      { name: 'cells', value: [{ label: 'A' }, { label: 'B' }, { label: 'C' }, { label: 'D' }, { label: 'E' }] },
      { name: 'picture', value: 'ItrHome' },
      { name: 'deadline', value: '31/07/2022' },
      { name: 'screen', value: 'second' },
    ],
    functions: [{ function: 'getCurrentDateToPrint', resultKey: 'today' }],
  },
  components: [
    {
      componentType: 'Accordion',
      name: 'accordion',
      items: [
        ['First', [text('inside the first')]],
        [
          'Second',
          [
            { componentType: 'CheckBox', name: 'consent', node: 'consent', isNotGraphType: true },
            { componentType: 'SimpleSwitch', name: 'switch', node: 'switch', isNotGraphType: true, activeText: 'On' },
          ],
        ],
      ],
    },
    {
      componentType: 'Picker',
      name: 'picker',
      title: 'Regime',
      node: 'regime',
      isNotGraphType: true,
      pickerType: 'Selector',
      items: [
        { label: 'Old', value: 'OLD' },
        { label: 'New', value: 'NEW' },
        { label: '-', value: 'NOT_INIT' },
      ],
      actions: [{ actionType: 'RepaintCanvas', triggerOn: 'Change' }],
    },
    text('New regime', 'new-regime', { condition: [when('Equal', 'regime', 'NEW')] }),
    { componentType: 'Otp', name: 'otp', node: 'otp', isNotGraphType: true, maxLength: 6, keyPadType: 'Numeric' },
    { componentType: 'Image', name: 'image', sourceKey: 'picture' },
    { componentType: 'Loader', name: 'loader', size: 'm', isHidden: true },
    { componentType: 'ScrollableText', value: 'Long terms', name: 'terms' },
    text('', 'pieces', { subTexts: [text('one '), text('two', undefined, { textType: 'heading' })] }),
    text('REGIME', 'static', {
      macros: [{ name: 'REGIME', dataKey: 'screen' }],
      staticValueLookUp: { second: 'Second screen' },
    }),
    text('Late', 'late', {
      condition: [
        {
          condition: 'And',
          left: { condition: 'DateGreaterThanOrEqual', left: 'today', right: 'deadline' },
          right: {
            condition: 'Or',
            left: { condition: 'DateLessThan', left: 'today', right: 'deadline' },
            right: when('Lesser', 'zero', 'one'),
          },
        },
      ],
    }),
    {
      componentType: 'View',
      name: 'grid',
      rendererType: 'Grid',
      nCols: 3,
      elementWidth: 80,
      widthOffset: 32,
      actions: [{ actionType: 'LoopedRender', triggerOn: 'Render', iterationNode: 'cells' }],
      components: [text('CELL', undefined, { macros: [{ name: 'CELL', dataKey: 'cells.label' }] })],
    },
    { componentType: 'View', name: 'old', maxSupportedVersion: 29, components: [] },
    { componentType: 'View', name: 'coming', minSupportedVersion: 31, components: [] },
    {
      componentType: 'BottomSheet',
      name: 'sheet',
      isHidden: true,
      content: [
        text('In the sheet', 'in-sheet'),
        {
          componentType: 'Button',
          name: 'leave',
          label: 'Open the web page',
          actions: [
            {
              actionType: 'ExitSketch',
              routeId: 'ITR_WEB_VIEW',
              routeParams: { uri: 'https://example.test', screen: 'screen' },
            },
            { actionType: 'ExitSketch', routeId: 'HELP_AND_SUPPORT_ROUTE' },
          ],
        },
      ],
    },
    {
      componentType: 'Button',
      name: 'various',
      label: 'Various',
      actions: [
        { actionType: 'DeleteElement', names: ['terms'] },
        { actionType: 'DeleteData', keys: ['screen'] },
        { actionType: 'SetData', key: 'kept', value: 'yes', store: 'LocalStorage' },
        { actionType: 'UpdateComponentProp', componentName: 'sheet', fieldName: 'isHidden', value: 'false' },
        { actionType: 'UpdateComponentProp', componentName: 'nobody', fieldName: 'isHidden', value: true },
      ],
    },
    {
      componentType: 'Button',
      name: 'ask',
      label: 'Ask',
      actions: [
        {
          actionType: 'RunQuery',
          nodes: ['user.baseEntity.summary.refund'],
          args: [['entityIndex', 'entityIndex']],
          onResult: [{ actionType: 'RepaintCanvas' }],
        },
      ],
    },
    text('Refund REFUND', 'refund', { macros: [{ name: 'REFUND', dataKey: 'user.baseEntity.summary.refund' }] }),
    {
      componentType: 'Button',
      name: 'look-up',
      label: 'By table',
      actions: [
        { actionType: 'NavigateFromLookup', canvasLookUp: { second: 'Upload' }, dataKey: 'screen', isNewRoute: false },
      ],
    },
    { componentType: 'Button', name: 'home', label: 'Home', actions: [{ actionType: 'ClearNavigationStack' }] },
  ],
};

const state = 'user.baseEntity.parsing.status';
const setState = (value: string): Action[] => [
  { actionType: 'SetData', key: state, value },
  { actionType: 'RepaintCanvas' },
];

const uploading = {
  actionType: 'RunPolling',
  onLoad: [...setState('BUSY'), track('Reading')],
  onSilence: setState('SILENT'),
  onError: setState('FAILED'),
  onResult: [{ actionType: 'RepaintCanvas' }],
  nodePrefix: 'user.baseEntity.parsing',
  resultNodes: ['status', 'rows'],
  mutation: {
    name: 'uploadFile',
    returnValue: 'taskId',
    nodeToUpdate: state,
    supportedFileTypes: ['pdf', 'csv'],
    files: [{ uri: 'doc.uri', name: 'doc.name', type: 'doc.type', argName: 'file' }],
    arguments: [['file'], ['kind'], ['password']],
    extraPollCondition: ['status', 'WAITING'],
  },
} satisfies Action;

const upload: Canvas = {
  componentType: 'Canvas',
  name: 'Upload',
  context: {
    canvasConstants: [
      { name: state, value: 'NEW' },
      { name: 'doc', value: { name: 'folder/Report.PDF', uri: 'file:///report', type: 'application/pdf' } },
    ],
  },
  components: [
    text('STATE', 'state', { macros: [{ name: 'STATE', dataKey: state }] }),
    {
      componentType: 'View',
      actions: [{ actionType: 'LoopedRender', triggerOn: 'Render', iterationNode: 'user.baseEntity.parsing.rows' }],
      components: [text('• ROW', undefined, { macros: [{ name: 'ROW', dataKey: 'user.baseEntity.parsing.rows' }] })],
    },
    {
      componentType: 'Button',
      name: 'upload',
      label: 'Upload',
      actions: [uploading],
    },
    {
      componentType: 'Button',
      name: 'uploadBehind',
      label: 'Upload, and tell me',
      actions: [
        {
          ...uploading,
          whoLeft: {
            named: 'doc.name',
            isDone: ['status', 'DONE'],
            done: 'was read.',
            inPart: ['rows', 'was read in part.'],
            open: 'was not read.',
            refused: ['error', 'Nothing has changed.'],
          },
        },
      ],
    },
    {
      componentType: 'Button',
      name: 'follow',
      label: 'Confirm',
      actions: [
        {
          actionType: 'RunPolling',
          onlyPoll: true,
          pollingQuery: 'uploadFile.statusQuery',
          pollOnlyArgs: [
            ['taskId', 'uploadFile.taskId'],
            ['ignorePan', 'trueConstant'],
          ],
          nodePrefix: 'user.baseEntity.parsing',
          resultNodes: ['status', 'rows'],
          onResult: [{ actionType: 'RepaintCanvas' }],
        },
      ],
    },
  ],
};

const future: Canvas = { componentType: 'Canvas', name: 'Future', minSupportedVersion: 31, components: [] };

/** Errors that a server could send by mistake. The runtime must report each of them and skip only that part. */
const wrong = {
  componentType: 'Canvas',
  name: 'Wrong',
  context: { dataNodes: ['user.nickname', 'user.userName'] },
  components: [
    { componentType: 'Hologram' },
    text('NAME', 'still-here', { macros: [{ name: 'NAME', dataKey: 'user.userName' }] }),
    text('REFUND', undefined, {
      macros: [{ name: 'REFUND', dataKey: 'user.baseEntity.summary.refund' }],
      condition: [when('Greater', 'user.baseEntity.summary.taxDue', 'zero')],
    }),
    {
      componentType: 'Button',
      name: 'wrong',
      label: 'Go',
      actions: [
        { actionType: 'Teleport' },
        { actionType: 'RendererFunction', functionName: 'Vanish' },
        { actionType: 'SaveAction', mutations: [{ name: 'dropEverything', rootNode: 'user' }] },
        { actionType: 'SetData', key: 'went', value: 'on' },
      ],
    },
  ],
} as unknown as Canvas;

export const everything: Workflow = {
  name: 'everything',
  version: '1',
  canvases: [home, header, form, widgets, upload, future, wrong],
};
