import { X } from 'lucide-react';
import { useEffect } from 'react';
import { useErrorToasts } from '../../../../navigation/error_toasts';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { IconButton } from '../../../../widgets/button';
import { showChoice } from '../../../../widgets/show_choice';
import { TextInput } from '../../../../widgets/text_input';
import { availableDestinationsProvider } from '../../trip/data/available_destinations';
import type { ItineraryPoiEditNotifier } from '../data/itinerary_poi_edit';
import { minutesText } from '../data/place_form';
import { chooseCity } from './choose_city';
import { FormRow } from './form_row';
import styles from './identity_rows.module.css';

const types = ['景点', '住宿', '美食', '活动', '其他'].map((label, i) => ({ label, value: i + 1 }));
const nowhere = { cityUid: undefined, cityName: undefined, countryUid: undefined };

/** The type, the names and the city of the place. */
export function IdentityRows({ editor }: { editor: ItineraryPoiEditNotifier }) {
  const { form } = useValue(editor);
  const chooseType = async () => {
    const type = await showChoice({ title: '选择类型', options: types, current: form.type });
    if (type) editor.change({ type });
  };
  return (
    <>
      <FormRow label="类型" onTap={chooseType}>
        {types.find(({ value }) => value === form.type)?.label}
      </FormRow>
      <FormRow label="中文名" isRequired>
        <TextInput placeholder="请输入地点中文名" text={form.cnName} onChange={cnName => editor.change({ cnName })} />
      </FormRow>
      <FormRow label="英文名">
        <TextInput placeholder="请输入地点英文名" text={form.enName} onChange={enName => editor.change({ enName })} />
      </FormRow>
      <WhereRow editor={editor} />
      <FormRow label="游玩时间">
        <TextInput
          placeholder="单位：分钟"
          inputMode="numeric"
          text={form.useTime}
          onChange={typed => editor.change({ useTime: minutesText(typed) })}
        />
      </FormRow>
    </>
  );
}

function WhereRow({ editor }: { editor: ItineraryPoiEditNotifier }) {
  const { form } = useValue(editor);
  const destinations = availableDestinationsProvider();
  useErrorToasts(destinations);
  useEffect(() => {
    destinations.load();
  }, [destinations]);

  const choose = async () => {
    const page = nav.top;
    await withLoadingToast(destinations.load());
    if (nav.top !== page) return;
    const { destList, errorMessage } = destinations.state;
    if (errorMessage) return; // the user has been told why
    if (!destList.length) return toast.text('暂无可用目的地');
    const city = await chooseCity({ destList, present: form });
    if (city) editor.change(city);
  };
  const clear = (
    <IconButton label="删除所属地" className={styles.clear} onClick={() => editor.change(nowhere)}>
      <X size={16} />
    </IconButton>
  );
  return (
    <FormRow label="所属地" onTap={choose} trailing={form.cityUid && clear}>
      {form.cityUid ? form.cityName : <span className={styles.hint}>请选择所属地</span>}
    </FormRow>
  );
}
