import type { LifeCycleFiling } from '@/filing/intermediary/lifeCycle';
import { names } from '@/filing/names';
import { EVENT_BOTTOM_SHEET_STATE_CHANGE, EVENT_CARD_CLICKED } from '@/names/events';
import { EventType } from '@/names/tracking';
import type { Key } from '@/workflow/types';
import { type Call, changeComponents, tappedRow } from './call';
import { progressOf } from './lifeCycle';
import { trackEvent } from './tracking';

const PLATFORM = 'capitalGainEntry.selectedEntity';
const SHOWN_AFTER_MS = 500;

/** Functions that store the tapped row of a list for the next view or canvas. */
export const selections = {
  SetSelectedLifeCycleTrackInfo(call: Call, isRecorded = false) {
    const row = tappedRow(call);
    if (!row) return;
    const { mileStones, ackDate, ackNumber, title } = row;
    call.runtime.setToPassStore(`${names.eriLifeCycleTrackDetails}.mileStones`, mileStones);
    call.runtime.setToPassStore(`${names.eriLifeCycleTrackDetails}.otherInfo.ackDate`, ackDate);
    call.runtime.setToPassStore(`${names.eriLifeCycleTrackDetails}.otherInfo.ackNumber`, ackNumber);
    call.runtime.setToPassStore(`${names.eriLifeCycleTrackDetails}.otherInfo.title`, title);
    if (!isRecorded) return;
    const trackData = progressOf(row as unknown as LifeCycleFiling);
    const extraInfo = { label: title, filedDate: ackDate, trackData };
    trackEvent(call.runtime, { eventInfo: { eventName: EVENT_CARD_CLICKED, extraInfo }, eventType: EventType.Press });
  },

  SetSelectedPlatformInfo(call: Call) {
    const row = tappedRow(call);
    if (!row) return;
    call.runtime.setToCanvasStore('capitalGainEntry.selectedIndex', call.component.row?.index);
    call.runtime.setToCanvasStore(PLATFORM, {
      action: row.actionEnum,
      name: row.name,
      desc: row.descText,
      url: row.iconUrl,
      guidelines: row.findReportGuidlines,
      mutationEnum: row.mutationEnum,
      actionText: row.actionText,
      importUrls: row.importUrls,
    });
    call.runtime.rePaintCanvas();
  },

  /** Opens the sheet that leads to the web site if a section that the app does not have contains errors. */
  UnhandledErrorRedirectToWeb(
    { runtime }: Call,
    listKey: Key,
    texts: { [item: string]: string },
    sheet: string,
    flag: Key,
  ) {
    runtime.setToCanvasStore(flag, true);
    const sections = runtime.getFromCanvasStore(listKey);
    const isKnown = (Array.isArray(sections) ? (sections as { item?: string }[]) : []).every(({ item }) =>
      Object.hasOwn(texts, item ?? ''),
    );
    if (!isKnown) {
      const extraInfo = { action: 'open', label: 'absentScreensRedirectBottomSheet' };
      const eventInfo = { eventName: EVENT_BOTTOM_SHEET_STATE_CHANGE, extraInfo };
      trackEvent(runtime, { eventInfo, eventType: EventType.View });
    }
    setTimeout(() => {
      changeComponents(runtime, { [sheet]: { isHidden: isKnown } });
      runtime.setToCanvasStore(flag, false);
    }, SHOWN_AFTER_MS);
  },
};
