import { ChevronDown, X } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { useClose, useRouteAware } from '../../../../navigation/page_hooks';
import { RouteErrorPage } from '../../../../navigation/route_error';
import type { ItineraryPoiEditArgs } from '../../../../navigation/route_types';
import { hideKeyboard } from '../../../../platform/keyboard';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { Button, FooterBar, IconButton } from '../../../../widgets/button';
import { showConfirm } from '../../../../widgets/dialog';
import { KeyboardAwareScrollView } from '../../../../widgets/keyboard_aware';
import { PageNav } from '../../../../widgets/page_nav';
import { showChoice } from '../../../../widgets/show_choice';
import { TextInput } from '../../../../widgets/text_input';
import { itineraryEditProvider } from '../../edit/data/itinerary_edit_notifier';
import { availableDestinationsProvider } from '../../trip/data/available_destinations';
import { shouldSuggestHotelType } from '../../trip/data/type_inference';
import { ItineraryPoiEditNotifier } from '../data/itinerary_poi_edit';
import { minutesText, type PlaceForm } from '../data/place_form';
import { dayLabel } from '../data/place_texts';
import { chooseCity } from '../widgets/choose_city';
import { chooseDay } from '../widgets/choose_day';
import { CoordNoticeBar } from '../widgets/coord_notice_bar';
import { FormRow } from '../widgets/form_row';
import { PlaceCoverRow } from '../widgets/place_cover_row';
import { PositionRows } from '../widgets/position_rows';
import styles from './itinerary_poi_edit_page.module.css';

const modes = {
  add: { title: '创建地点', confirm: '加入路线' },
  edit: { title: '修改地点', confirm: '确定' },
  replace: { title: '创建地点·替换', confirm: '创建并替换' },
} as const;
const types = ['景点', '住宿', '美食', '活动', '其他'].map((label, i) => ({ label, value: i + 1 }));

/** A place that the user enters, for the trip in the editor. */
export default function ItineraryPoiEditPage(args: ItineraryPoiEditArgs) {
  const { editMode } = useValue(itineraryEditProvider());
  return editMode ? <PlaceEditor {...args} /> : <RouteErrorPage text="请先打开要编辑的路书" />;
}

function PlaceEditor(args: ItineraryPoiEditArgs) {
  const close = useClose<'/itinerary/poi-edit'>();
  const [editor] = useState(() => new ItineraryPoiEditNotifier(args));
  const { form, dayIndex } = useValue(editor);
  const destinations = availableDestinationsProvider();
  const [isSaving, setSaving] = useState(false);
  useErrorToasts(editor);
  useErrorToasts(destinations);
  useRouteAware({ didPop: () => editor.end() });
  useEffect(() => {
    destinations.load();
  }, [destinations]);

  const field = (name: keyof PlaceForm) => ({
    text: `${form[name] ?? ''}`,
    onChange: (text: string) => editor.change({ [name]: text }),
  });
  const chooseType = async () => {
    const type = await showChoice({ title: '选择类型', options: types, current: form.type });
    if (type) editor.change({ type });
  };
  const chooseWhere = async () => {
    const { destList } = destinations.state;
    if (!destList.length) return toast.text('暂无可用目的地');
    const city = await chooseCity({ destList, present: form });
    if (city) editor.change(city);
  };
  const changeDay = async () => {
    const chosen = await chooseDay('更改天数', dayIndex);
    if (chosen !== undefined) editor.setDayIndex(chosen);
  };
  const save = async () => {
    hideKeyboard();
    if (shouldSuggestHotelType(form) && (await isHotel())) editor.change({ type: 2 });
    setSaving(true);
    const place = await editor.save();
    setSaving(false);
    if (place) close(place);
  };
  return (
    <>
      <PageNav title={modes[args.mode].title} />
      <CoordNoticeBar />
      <KeyboardAwareScrollView className={styles.body}>
        <section className={styles.card}>
          <FormRow label="类型" onTap={chooseType}>
            {types.find(({ value }) => value === form.type)?.label}
          </FormRow>
          <FormRow label="中文名" isRequired>
            <TextInput placeholder="请输入地点中文名" {...field('cnName')} />
          </FormRow>
          <FormRow label="英文名">
            <TextInput placeholder="请输入地点英文名" {...field('enName')} />
          </FormRow>
          <FormRow
            label="所属地"
            onTap={chooseWhere}
            trailing={
              form.cityUid && (
                <IconButton label="删除所属地" className={styles.clear} onClick={() => editor.change(nowhere)}>
                  <X size={16} />
                </IconButton>
              )
            }
          >
            {form.cityUid ? form.cityName : <span className={styles.hint}>请选择所属地</span>}
          </FormRow>
          <FormRow label="游玩时间">
            <TextInput
              placeholder="单位：分钟"
              inputMode="numeric"
              text={form.useTime}
              onChange={text => editor.change({ useTime: minutesText(text) })}
            />
          </FormRow>
        </section>
        <section className={styles.card}>
          <PositionRows editor={editor} />
          <FormRow label="电话">
            <TextInput placeholder="请输入电话" {...field('phone')} />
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
          {modes[args.mode].confirm}
        </Button>
      </FooterBar>
    </>
  );
}

const nowhere = { cityUid: undefined, cityName: undefined, countryUid: undefined };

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
