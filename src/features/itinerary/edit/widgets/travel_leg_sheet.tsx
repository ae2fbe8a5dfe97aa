/*
 * Lets the user set the travel mode, duration and distance between two stops, by typing or by a
 * route lookup. A WayFinder holds the draft for as long as the sheet is open; the components
 * subscribe to it and send it each choice, entry and search. Closing hands the finder's current
 * draft to the caller, so there is no way to cancel.
 */
import { useEffect, useState } from 'react';
import { useBackGuard } from '../../../../navigation/page_hooks';
import { hideKeyboard } from '../../../../platform/keyboard';
import { useValue } from '../../../../utils/notifier';
import { Button } from '../../../../widgets/button';
import { isRoutableMode } from '../../trip/data/trip_legs';
import type { PoiDirectionInfo } from '../../trip/data/trip_models';
import { showWritingSheet, WritingSheet } from '../../trip/widgets/writing_sheet';
import type { TravelLegDraft } from '../data/open_sheet';
import { WayFinder } from '../data/way_finder';
import { FillButton } from './fill_button';
import { NumberField } from './number_field';
import styles from './travel_leg_sheet.module.css';
import { TravelModeSelector } from './travel_mode_selector';

interface Props {
  startName: string;
  endName: string;
  way: TravelLegDraft;
  /**
   * Looks up a route for one travel mode; undefined means that there is no result.
   */
  findWay: (travelMode: number) => Promise<PoiDirectionInfo | undefined>;
  onChange: (way: TravelLegDraft) => void;
}

/** The sheet for the way from a stop to the next. Closing it in any way applies the changes. */
export const showTravelLegSheet = (props: Props) =>
  showWritingSheet<TravelLegDraft>(close => <TravelLegSheet {...props} onClose={close} />);

function TravelLegSheet(props: Props & { onClose: (way: TravelLegDraft) => void }) {
  // The initializer runs when the sheet mounts, so later renders keep the same finder and its
  // draft. New props do not reach it.
  const [finder] = useState(() => new WayFinder(props.way, props.findWay, props.onChange));
  // React calls open without a receiver and takes a returned function as the cleanup, so open must
  // work detached from the finder.
  useEffect(finder.open, [finder]);
  const { way } = useValue(finder);
  const complete = () => {
    hideKeyboard();
    // Read from the finder at this moment instead of from the rendered way, so that a change made
    // since the last render is not lost.
    props.onClose(finder.state.way);
  };
  // Going back runs the same function as the button and a tap outside, which is how all three
  // apply the draft.
  useBackGuard(true, complete);
  return (
    <WritingSheet
      heading="修改交通时间距离"
      action={
        <Button look="plain" onClick={complete}>
          完成
        </Button>
      }
      onTapOutside={complete}
    >
      <div className={styles.content}>
        <dl className={styles.ends}>
          <dt>起</dt>
          <dd>{props.startName}</dd>
          <dt>终</dt>
          <dd>{props.endName}</dd>
        </dl>
        <TravelModeSelector
          mode={way.travelMode}
          onSelect={mode => {
            hideKeyboard();
            finder.choose(mode);
          }}
        />
        {!isRoutableMode(way.travelMode) && (
          <p className={styles.warning}>当前交通方式需手动填写时间和距离，不支持自动获取路线信息。</p>
        )}
        <Numbers finder={finder} />
        <p className={styles.tip}>
          贴士:国内行程交通数据来自高德地图，出境行程交通数据来自tomtom，如数据有误，可自行修改上面的交通时间距离。
        </p>
      </div>
    </WritingSheet>
  );
}

/** Duration and distance, typed by the user or looked up. */
function Numbers({ finder }: { finder: WayFinder }) {
  const { way, searches } = useValue(finder);
  // A mode without routes disables the button and also hides the spinner, even if a search begun
  // for an earlier mode is still running. The fields can still be filled by hand.
  const canFind = isRoutableMode(way.travelMode);
  const find = () => {
    hideKeyboard();
    finder.find();
  };
  return (
    <div className={styles.numbers}>
      <div>
        <NumberField
          label="交通时间"
          unit="分钟"
          value={way.duration}
          onChange={duration => finder.enter({ duration })}
        />
        <NumberField
          label="交通距离"
          unit="千米"
          hasFraction
          value={way.distance}
          onChange={distance => finder.enter({ distance })}
        />
      </div>
      <FillButton label={['重新', '获取']} disabled={!canFind} isBusy={canFind && searches > 0} onTap={find} />
    </div>
  );
}
