/*
 * Lays out the shared widgets on one page, from tabs, buttons and inputs to lists, tags and the
 * views for loading and failure. The page holds the state and hands it down with a setter, so a
 * widget shows a change only after the page has rendered again. The footer opens a confirmation, a
 * dialog and a choice, whose handlers stand below the page and need none of its state. Many taps
 * answer with a toast.
 */
import { Plus, Smartphone, Trash2 } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { nav } from '../../src/navigation/navigator';
import { today } from '../../src/utils/calendar_day';
import { delay } from '../../src/utils/promises';
import { toast } from '../../src/utils/toast';
import { Button, ButtonRow, FooterBar, IconButton } from '../../src/widgets/button';
import { Calendar } from '../../src/widgets/calendar';
import { CardRow, PictureLabel } from '../../src/widgets/card_row';
import { DialogCard, showConfirm } from '../../src/widgets/dialog';
import { ListRow } from '../../src/widgets/list_row';
import { RadioRow } from '../../src/widgets/radio_row';
import { RoundCheck } from '../../src/widgets/round_check';
import { SectionTitle } from '../../src/widgets/section_title';
import { showChoice } from '../../src/widgets/show_choice';
import { ListEnd, LoadingView, StateView } from '../../src/widgets/state_view';
import { TabRow } from '../../src/widgets/tab_row';
import { Tag, Tags } from '../../src/widgets/tag';
import { TextArea } from '../../src/widgets/text_area';
import { TextInput } from '../../src/widgets/text_input';

/**
 * Without as const the entries would widen to string and no longer fit a prop that takes only
 * certain looks.
 */
const looks = ['primary', 'secondary', 'outline', 'grey', 'danger', 'plain'] as const;
/**
 * Two of the tab rows take slice(1, 4), which is 景点, 住宿 and 美食, and the third takes the whole
 * list.
 */
const categories = ['全部', '景点', '住宿', '美食', '讲解', '路书', '自驾小团', '摄影团'];

/** What nearly every page is made of. */
export default function Views() {
  // Shared by all three tab rows, so a tap in one moves the others. Choosing 全部 in the long row
  // leaves the short ones without a matching tab.
  const [tab, setTab] = useState('景点');
  // Drives a single button. The secondary one beside it is busy all the time.
  const [isBusy, setBusy] = useState(false);
  const [name, setName] = useState('环青海湖');
  const [note, setNote] = useState('');
  // Passing the function itself makes React call it once, for the first render. The calendar's
  // limits call it again on each render and reach from 30 days back to 365 days ahead.
  const [day, setDay] = useState(today);
  // Holds the label of the checked radio row. Each row compares its own label with it, so no more
  // than one is checked.
  const [reason, setReason] = useState('动态内容');
  // Stores nothing: it keeps the button busy for 1.5 seconds to show that state.
  const save = async () => {
    setBusy(true);
    await delay(1500);
    setBusy(false);
  };
  return (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <TabRow
        isTitle
        tabs={categories.slice(1, 4).map(label => ({ value: label, label }))}
        selected={tab}
        onSelect={setTab}
      />
      <TabRow tabs={categories.slice(1, 4).map(label => ({ value: label, label }))} selected={tab} onSelect={setTab} />
      <TabRow tabs={categories.map(label => ({ value: label, label }))} selected={tab} onSelect={setTab} />
      <div style={{ flex: 1, padding: '0 16px', overflowY: 'auto' }}>
        <SectionTitle
          trailing={
            <IconButton label="删除">
              <Trash2 size={18} />
            </IconButton>
          }
        >
          按钮
        </SectionTitle>
        {(['s', 'm', 'l'] as const).map(size => (
          <Line key={size}>
            {looks.map(look => (
              <Button key={look} look={look} size={size} onClick={() => toast.text(look)}>
                {look === 'secondary' && <Plus size={16} />}
                {look === 'plain' ? '跳过' : '添加'}
              </Button>
            ))}
          </Line>
        ))}
        <Line>
          <Button disabled>已保存</Button>
          <Button isBusy={isBusy} onClick={save}>
            保存这一天
          </Button>
          <Button look="secondary" isBusy>
            保存这一天
          </Button>
        </Line>
        <ButtonRow>
          <Button look="outline" size="l">
            取消
          </Button>
          <Button size="l">确定</Button>
        </ButtonRow>
        <SectionTitle>输入</SectionTitle>
        <TextInput placeholder="填写路书名称" limit={30} text={name} onChange={setName} />
        <TextArea placeholder="有什么想记录的都写在这里~" rows={3} limit={300} text={note} onChange={setNote} />
        {['动态内容', '垃圾广告'].map(label => (
          <RadioRow
            key={label}
            name="reason"
            label={label}
            isChecked={label === reason}
            onSelect={() => setReason(label)}
          />
        ))}
        <Calendar selected={day} first={today() - 30} last={today() + 365} onSelect={setDay} />
        <SectionTitle trailing="3 项">列表</SectionTitle>
        <ul>
          <ListRow icon={<Smartphone size={20} />} title="已绑定手机号" trailing="13800138000" />
          <ListRow title="设置" trailing={<Tag tone="orange">有新版本!</Tag>} onTap={() => toast.text('设置')} />
          <Notifications />
        </ul>
        <Tags>
          <Tag>8天</Tag>
          <Tag tone="red">仅剩3席</Tag>
          <Tag tone="grey">雪山</Tag>
          <Tag isOutlined>领队带队</Tag>
          <Tag isOutlined tone="red">
            小团
          </Tag>
        </Tags>
        <CardRow
          picture={
            <div style={{ position: 'relative', width: 96, height: 72, background: 'var(--grey-background)' }}>
              <PictureLabel>8天</PictureLabel>
            </div>
          }
          trailing={<RoundCheck isChecked />}
        >
          <h3>伊犁环线自驾8日</h3>
          <p>草原 | 环湖自驾</p>
        </CardRow>
        <div style={{ display: 'flex', height: 120 }}>
          <LoadingView />
        </div>
        <div style={{ height: 320 }}>
          <StateView
            image="/images/search_empty.svg"
            text="加载失败"
            action="重试"
            onAction={() => toast.text('重试')}
          />
        </div>
        <ListEnd isLoading />
        <ListEnd />
      </div>
      <FooterBar>
        <Button look="grey" onClick={ask}>
          询问
        </Button>
        <Button look="secondary" onClick={copy}>
          复制
        </Button>
        <Button onClick={choose}>选择</Button>
      </FooterBar>
    </div>
  );
}

/**
 * Constants such as this one may stand below the page that uses them, because they are read only
 * when it renders or a button is tapped, after the whole module has run.
 */
const Line = ({ children }: { children: ReactNode }) => (
  <div style={{ display: 'flex', flexWrap: 'wrap', gap: 8, marginBottom: 12 }}>{children}</div>
);

const ask = async () => {
  // Waits until the dialog is answered. Any falsy result counts as staying.
  const isSure = await showConfirm({ title: '退出编辑？', message: '未保存的更改会丢失。', hasButtons: true });
  toast.text(isSure ? '退出' : '留下');
};
/**
 * The card and both buttons end the dialog through the same close function. The arrow around each
 * call keeps the click event from being passed on as an argument.
 */
const copy = () =>
  nav.show<void>(close => (
    <DialogCard title="复制路书" onClose={() => close()}>
      <p>此路书由“山野慢行”制作，继续编辑会自动创建副本。</p>
      <Button size="l" onClick={() => close()}>
        开始修改
      </Button>
      <Button look="plain" onClick={() => close()}>
        稍候再说
      </Button>
    </DialogCard>
  ));
const choose = async () => {
  // Each value is the option's index, so the result can look up its label again: 1 leads to 第1天,
  // which is also the current choice. Reordering the labels keeps the two in step, but current has
  // to be adjusted by hand.
  const options = ['待规划', '第1天 在札幌落地', '第2天 坐海边的火车去小樽'].map((label, value) => ({ label, value }));
  const chosen = await showChoice({ title: '选择天数', options, current: 1 });
  // Compared with undefined because 0 is a real choice, 待规划, and a test for truthiness would
  // report it as nothing chosen.
  toast.text(chosen === undefined ? '没有选择' : `${options[chosen]?.label}`);
};

/**
 * Keeps its switch in its own state, so a tap renders this row again and not the whole page.
 */
function Notifications() {
  const [isOn, turn] = useState(true);
  return <ListRow title="消息通知" isOn={isOn} onTap={() => turn(!isOn)} />;
}
