/*
 * Edits the address and the coordinates of a place in the form that the editor holds. Latitude and
 * longitude stay there as typed text, so half-finished input survives, and become numbers only
 * when a map page is opened. Typing, the side buttons and the choice on the map all write through
 * editor.change, and the rows then show the new form.
 */
import { MapPinned, MapPinPlus, Search } from 'lucide-react';
import { withLoadingToast } from '../../../../navigation/loading_toast';
import { nav } from '../../../../navigation/navigator';
import { hideKeyboard } from '../../../../platform/keyboard';
import { decimalText } from '../../../../utils/json';
import { useValue } from '../../../../utils/notifier';
import { toast } from '../../../../utils/toast';
import { Button, ButtonRow } from '../../../../widgets/button';
import { showDialog } from '../../../../widgets/dialog';
import { inPhrases } from '../../../../widgets/line_breaks';
import { TextInput } from '../../../../widgets/text_input';
import type { ItineraryPoiEditNotifier } from '../data/itinerary_poi_edit';
import { isOnMap, type PlaceForm } from '../data/place_form';
import { FormRow } from './form_row';
import styles from './position_rows.module.css';

interface Props {
  editor: ItineraryPoiEditNotifier;
}

/** The address and the coordinates. The coordinates can be looked up by the address or chosen on the map. */
export function PositionRows({ editor }: Props) {
  const { form, parsingAddress } = useValue(editor);
  return (
    <>
      <FormRow label="地址">
        <TextInput placeholder="请输入地址" text={form.address} onChange={address => editor.change({ address })} />
      </FormRow>
      <ButtonRow className={styles.ways}>
        <Button look="secondary" size="s" disabled={parsingAddress} onClick={() => findAddress(editor)}>
          <Search size={14} />
          地址解析
        </Button>
        <Button look="secondary" size="s" onClick={() => pickOnMap(editor)}>
          <MapPinPlus size={14} />
          地图选点
        </Button>
        <Button look="secondary" size="s" onClick={() => showOnMap(form)}>
          <MapPinned size={14} />
          查看位置
        </Button>
      </ButtonRow>
      <FormRow label="经度" trailing={<Side editor={editor} name="lng" sides={['东经', '西经']} />}>
        <TextInput
          placeholder="输入经度"
          inputMode="decimal"
          text={form.lng}
          onChange={lng => editor.change({ lng })}
        />
      </FormRow>
      <FormRow label="纬度" trailing={<Side editor={editor} name="lat" sides={['北纬', '南纬']} />}>
        <TextInput
          placeholder="输入纬度"
          inputMode="decimal"
          text={form.lat}
          onChange={lat => editor.change({ lat })}
        />
      </FormRow>
    </>
  );
}

interface SideProps extends Props {
  /**
   * The form field whose sign is changed. It must be the field of the input in the same row.
   */
  name: 'lat' | 'lng';
  sides: readonly [positive: string, negative: string];
}

/** Changes the sign of the number, because some number keyboards have no minus. */
function Side({ editor, name, sides: [positive, negative] }: SideProps) {
  const typed = useValue(editor).form[name];
  const isNegative = typed.trim().startsWith('-');
  // Works on the text and not on a number, so unfinished input is kept: "116." becomes "-116." and
  // back. An empty field becomes "-", which lets the user choose the side first and type the
  // digits after it.
  const change = () => editor.change({ [name]: isNegative ? typed.trim().slice(1) : `-${typed.trim()}` });
  return (
    <Button look="plain" size="s" onClick={change}>
      {isNegative ? negative : positive}
    </Button>
  );
}

async function findAddress(editor: ItineraryPoiEditNotifier) {
  hideKeyboard();
  // The lookup takes time and the user may leave meanwhile. Comparing the top page afterwards
  // keeps the dialog from opening over some other page.
  const page = nav.top;
  const isFound = await withLoadingToast(editor.parseAddress(), '解析中');
  if (!isFound || nav.top !== page) return;
  await showDialog({
    title: '地址解析成功',
    message: (
      <>
        {inPhrases('地址名称重复较多，请点击查看位置，在地图上查看地点坐标是否正确。')}
        <span className={styles.example} aria-hidden="true">
          <span>地址解析</span>
          <span>地图选点</span>
          <span>查看位置</span>
        </span>
      </>
    ),
    choices: [{ label: '我知道了', value: true }],
    hasButtons: true,
  });
}

/**
 * Number('') is 0, which would turn an empty field into a real coordinate on the equator or the
 * prime meridian. Blank text therefore gives NaN, as does text like "12a".
 */
const numberOf = (typed: string) => (typed.trim() ? Number(typed) : Number.NaN);

async function pickOnMap(editor: ItineraryPoiEditNotifier) {
  const [latitude, longitude] = [editor.state.form.lat, editor.state.form.lng].map(numberOf);
  // Without a valid position this is false, and spreading false adds no fields. The map page then
  // gets only the likely place to start from.
  const known = isOnMap(editor.state.form) && { initialLatitude: latitude, initialLongitude: longitude };
  const picked = await nav.push('/common-location-pick', { title: '地图选点', near: editor.likelyPlace, ...known });
  // Both coordinates go into one change, so the form never holds the new latitude with the old
  // longitude. Leaving the page without a choice keeps what was typed.
  if (picked) editor.change({ lat: decimalText(picked.latitude), lng: decimalText(picked.longitude) });
}

function showOnMap({ cnName, enName, address, phone, coverImage, ...position }: PlaceForm) {
  // The map over two texts gives two numbers, so the defaults only satisfy the type checker.
  const [lat = Number.NaN, lng = Number.NaN] = [position.lat, position.lng].map(numberOf);
  // This check comes before the range check, so a blank field gets its own message: "" and "116.4"
  // give NaN and 116.4 and stop here.
  if (Number.isNaN(lat) || Number.isNaN(lng)) return toast.text('经纬度不能为空');
  if (!isOnMap(position)) return toast.text('经纬度无效');
  // Optional texts that are blank are passed as undefined, so "  " counts as no phone. The name
  // instead falls back to a general word.
  nav.push('/common-location', {
    cnName: cnName.trim() || '地点',
    enName: enName.trim() || undefined,
    address: address.trim() || undefined,
    phone: phone.trim() || undefined,
    lat,
    lng,
    coverImage: coverImage || undefined,
  });
}
