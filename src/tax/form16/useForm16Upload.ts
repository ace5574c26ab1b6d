import { useEffect, useRef, useState } from 'react';
import { AnsweredError, NotSent } from '@/api/failure';
import { useOnReturn } from '@/api/onReturn';
import { usePickedFile } from '@/app/forms/usePickedFile';
import { useNavigation } from '@/app/navigation/useNavigation';
import { downloadsFolder } from '@/platform/downloadsFolder';
import type { DownloadedFile } from '@/platform/downloadsFolder/types';
import { pickers } from '@/platform/pickers';
import type { PickedFile } from '@/platform/pickers/types';
import { toast } from '@/platform/toast';
import { canOpenPdf } from '@/services/canOpenPdf';
import { logError } from '@/services/errors';
import { whileSessionLasts } from '@/services/sessionSpan';
import { returnChanged } from '@/workflow/changes';
import { employersInReturn } from './employersInReturn';
import { type Form16ParseResult, failureOf, hasFailed, isDeleted, promptsOf } from './form16Answer';
import { parseForm16 } from './parseForm16';
import { probableForm16s } from './probableForm16s';

const MAX_FORM16_BYTES = 5_242_880;
/** Identifies the service in error reports. */
const SERVICE_PATH = '/paytax/5b1f0c7e-8d2a-4e36-9f4b-c07a61e3d95f';

/** Toasts for a user who has left the screen while the document was being read. */
const AWAY_TOASTS = {
  read: ' has been read into your tax return.',
  lacksPartB: ' has been read, but it does not tell your salary. Please upload your Form 16 (B), too.',
  failed: (reason: string) => `: ${reason}. Nothing in your tax return has changed.`,
  unanswered: ' may not have arrived. Please look at your tax return before you upload it again.',
};

export type UploadStage =
  | 'start'
  /** The user is asked for access to the downloads. */
  | 'permission'
  /** Some of the downloads may be a Form 16. */
  | 'found'
  | 'tooLarge'
  /** The app checks whether the PDF opens. */
  | 'checking'
  | 'password'
  | 'reading'
  | 'failed'
  /** There was no connection, and nothing was sent. */
  | 'unsent'
  /** The document was sent, but there was no response. */
  | 'unanswered'
  | 'answer';

export interface ReadDocument {
  fileName: string;
  result: Form16ParseResult;
}

/** The steps of uploading one or several Form 16s. */
export function useForm16Upload() {
  const navigation = useNavigation();
  const [stage, setStage] = useState<UploadStage>('start');
  const [found, setFound] = useState<DownloadedFile[]>([]);
  const [file, setFile] = usePickedFile();
  const [password, setPassword] = useState('');
  const [isRefused, setRefused] = useState(false);
  const [documents, setDocuments] = useState<ReadDocument[]>([]);
  /** Counts the steps. What the phone finishes late, such as a file picker, is ignored if the user has moved on. */
  const step = useRef(0);
  const hasAskedPermission = useRef(false);

  const goTo = (next: UploadStage) => {
    step.current += 1;
    setStage(next);
    return step.current;
  };
  useEffect(
    () => () => {
      step.current = -1;
    },
    [],
  );

  const search = async (thisStep: number) => {
    try {
      const files = probableForm16s(await downloadsFolder.list());
      if (thisStep !== step.current || files.length === 0) return;
      setFound(files);
      goTo('found');
    } catch (error) {
      console.debug('downloads', error);
    }
  };
  const start = async () => {
    const thisStep = goTo('start');
    const access = await downloadsFolder.access();
    if (thisStep !== step.current) return;
    if (access === 'granted') return search(thisStep);
    if (access !== 'denied' || hasAskedPermission.current) return;
    hasAskedPermission.current = true;
    goTo('permission');
  };
  useEffect(() => void start(), []);

  const read = async (picked: PickedFile, filePassword: string) => {
    const thisStep = goTo('reading');
    const showIfAway = (text: string, mayHaveChanged = true) =>
      navigation.ifAway(() => {
        toast.show({ text: `${picked.fileName}${text}`, duration: 8000 });
        if (mayHaveChanged) returnChanged.notifyChanged();
      });
    try {
      const result = await whileSessionLasts(parseForm16(picked, filePassword || undefined));
      if (hasFailed(result)) showIfAway(AWAY_TOASTS.failed(failureOf(result).title.trim()), false);
      else showIfAway(promptsOf(result).wantsPartB ? AWAY_TOASTS.lacksPartB : AWAY_TOASTS.read);
      if (thisStep !== step.current) return;
      setDocuments((before) => [...before, { fileName: picked.fileName, result }]);
      goTo('answer');
    } catch (error) {
      if (error instanceof NotSent) {
        showIfAway(AWAY_TOASTS.failed(error.message), false);
        if (thisStep === step.current) goTo('unsent');
        return;
      }
      logError(error, { extraMessage: `fetch threw for F16 API ${SERVICE_PATH}` });
      const isAnswered = error instanceof AnsweredError;
      showIfAway(isAnswered ? AWAY_TOASTS.failed('It could not be read') : AWAY_TOASTS.unanswered, !isAnswered);
      if (thisStep === step.current) goTo(isAnswered ? 'failed' : 'unanswered');
    }
  };
  const open = async (picked: PickedFile, filePassword: string) => {
    const thisStep = goTo('checking');
    const state = await canOpenPdf(picked, filePassword).catch((error) => {
      logError(error, { extraMessage: 'The chosen Form-16 cannot be read' });
      return 'broken' as const;
    });
    if (thisStep !== step.current) return;
    if (state === 'opens') return read(picked, filePassword);
    setRefused(filePassword !== '');
    // The field keeps the focus and hides its text, so the next password would be added to the refused one.
    setPassword('');
    goTo(state === 'password' ? 'password' : 'failed');
  };
  const choose = (picked: PickedFile) => {
    if ((picked.size ?? 0) > MAX_FORM16_BYTES) return void goTo('tooLarge');
    setFile(picked);
    setPassword('');
    setRefused(false);
    void open(picked, '');
  };

  // The return opens above this screen, and the user may delete an employer there that a document has added.
  useOnReturn(async () => {
    if (documents.length === 0) return;
    const thisStep = step.current;
    const employers = await employersInReturn();
    const results = documents.map(({ result }) => result);
    const remaining = documents.filter(({ result }) => !isDeleted(result, employers, results));
    if (thisStep !== step.current || remaining.length === documents.length) return;
    setDocuments(remaining);
    if (remaining.length === 0 && stage === 'answer') goTo('start');
  });

  return {
    stage,
    found,
    file,
    documents,
    password,
    isRefused,
    /** For closing a sheet: shows the start page without searching the downloads again. */
    showStart: () => void goTo('start'),
    chooseFound: ({ name: fileName, uri, size }: DownloadedFile) =>
      choose({ fileName, uri, size, fileType: 'application/pdf' }),
    async pick() {
      const thisStep = goTo('start');
      const picked = await pickers.pickPdf().catch((error) => {
        console.debug('picker', error);
        return null;
      });
      if (thisStep !== step.current) return;
      if (picked) choose(picked);
      else void start();
    },
    async givePermission() {
      const thisStep = goTo('start');
      if ((await downloadsFolder.ask()) === 'granted' && thisStep === step.current) await search(thisStep);
    },
    changePassword(text: string) {
      setPassword(text);
      setRefused(false);
    },
    /** The keyboard's submit key calls this, too, even while the sheet is closing. */
    confirmPassword: () => file && password && stage === 'password' && void open(file, password),
    tryAgain: () => void start(),
    /** For the next document. Those that were read stay, those that failed are removed. */
    startOver() {
      setDocuments((before) => before.filter(({ result }) => !hasFailed(result)));
      hasAskedPermission.current = false;
      void start();
    },
  };
}

export type Form16Upload = ReturnType<typeof useForm16Upload>;
