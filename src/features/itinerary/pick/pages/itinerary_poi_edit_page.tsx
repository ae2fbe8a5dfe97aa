import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { useClose, useRouteAware } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { ItineraryPoiEditArgs } from '../../../../navigation/route_types';
import { hideKeyboard } from '../../../../platform/keyboard';
import { useValue } from '../../../../utils/notifier';
import { useBusy } from '../../../../utils/use_busy';
import { Button, FooterBar } from '../../../../widgets/button';
import { showConfirm } from '../../../../widgets/dialog';
import { KeyboardAwareScrollView } from '../../../../widgets/keyboard_aware';
import { PageNav } from '../../../../widgets/page_nav';
import { TextInput } from '../../../../widgets/text_input';
import { placeType } from '../../../poi/data/place_types';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { shouldSuggestHotelType } from '../../trip/data/type_inference';
import { ItineraryPoiEditNotifier } from '../data/itinerary_poi_edit';
import { dayLabel } from '../data/place_texts';
import { chooseDay } from '../widgets/choose_day';
import { CoordNoticeBar } from '../widgets/coord_notice_bar';
import { FormRow } from '../widgets/form_row';
import { IdentityRows } from '../widgets/identity_rows';
import { PlaceCoverRow } from '../widgets/place_cover_row';
import { PositionRows } from '../widgets/position_rows';
import styles from './itinerary_poi_edit_page.module.css';

const modes = {
  add: { title: '创建地点', confirm: '加入路线' },
  edit: { title: '修改地点', confirm: '确定' },
  replace: { title: '创建地点·替换', confirm: '创建并替换' },
} as const;

/** The form for a place that the user adds to the edited trip. */
export default function ItineraryPoiEditPage(args: ItineraryPoiEditArgs) {
  const { editMode } = useValue(itineraryEditProvider());
  return editMode ? <PlaceEditor {...args} /> : <RouteErrorPage text="请先打开要编辑的路书" />;
}

function PlaceEditor(args: ItineraryPoiEditArgs) {
  const { title, confirm } = modes[args.mode];
  const close = useClose<'/itinerary/poi-edit'>();
  const [editor] = useState(() => new ItineraryPoiEditNotifier(args));
  const { form, dayIndex } = useValue(editor);
  const [isSaving, whileSaving] = useBusy();
  useErrorToasts(editor);
  useRouteAware({ didClose: () => editor.forget(), didPop: () => editor.end() });

  const changeDay = async () => {
    const chosen = await chooseDay('更改天数', dayIndex);
    if (chosen !== undefined) editor.setDayIndex(chosen);
  };
  const save = async () => {
    hideKeyboard();
    if (shouldSuggestHotelType(form) && (await isHotel())) editor.change({ type: placeType.stay });
    const place = await whileSaving(editor.save());
    if (place) close(place);
  };
  return (
    <>
      <PageNav title={title} />
      <CoordNoticeBar />
      <KeyboardAwareScrollView className={styles.body}>
        <section className={styles.card}>
          <IdentityRows editor={editor} />
        </section>
        <section className={styles.card}>
          <PositionRows editor={editor} />
          <FormRow label="电话">
            <TextInput placeholder="请输入电话" text={form.phone} onChange={phone => editor.change({ phone })} />
          </FormRow>
        </section>
        <section className={styles.card}>
          <PlaceCoverRow editor={editor} />
        </section>
        <Tips />
      </KeyboardAwareScrollView>
      <FooterBar>
        {args.mode === 'add' && (
          <Button look="secondary" onClick={changeDay}>
            {dayLabel(dayIndex)}
            <ChevronDown size={18} />
          </Button>
        )}
        <Button isBusy={isSaving} onClick={save}>
          {confirm}
        </Button>
      </FooterBar>
    </>
  );
}

const isHotel = () =>
  showConfirm({ title: '提示', message: '识别到该地点可能为酒店，是否将类型修改为住宿？', hasButtons: true });

const Tips = () => (
  <div className={styles.tips}>
    提示:
    <ol>
      <li>
        地址解析: 填写正确的地址后，可将地址解析为坐标，(<em>仅支持国外素材</em>
        ，如解析失败，请进入【地图选点】，或者自行填写经纬度。解析成功后请点击【查看位置】检查位置是否正确)
      </li>
      <li>填写正确的经纬度，便于计算当天的交通时间和距离。</li>
      <li>
        地图选点: 进入地图选点模式。(<em>建议国内素材使用地图选点</em>)
      </li>
      <li>查看位置: 填写经纬度后，可点击查看地图上的位置。</li>
    </ol>
  </div>
);
