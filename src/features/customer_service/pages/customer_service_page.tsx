import { Headphones } from 'lucide-react';
import { useEffect } from 'react';
import { settings } from '../../../config/settings';
import { useErrorToasts } from '../../../navigation/error_toasts';
import { nav } from '../../../navigation/navigator';
import { refusalIn } from '../../../network/api_exception';
import { useValue } from '../../../utils/notifier';
import { Button } from '../../../widgets/button';
import { DialogCard } from '../../../widgets/dialog';
import { ListRow } from '../../../widgets/list_row';
import { PageNav } from '../../../widgets/page_nav';
import { SectionCard } from '../../../widgets/section_card';
import { Skeleton } from '../../../widgets/skeleton';
import { customerQaListProvider } from '../data/customer_qa_list';
import type { CustomerQa } from '../data/customer_service_api';
import { askAdvisor } from '../widgets/ask_advisor';
import styles from './customer_service_page.module.css';

/** Common questions with their answers, and a button to contact the operator. */
export default function CustomerServicePage() {
  return (
    <>
      <PageNav title="常见问题" />
      <div className={styles.page}>
        <header className={styles.banner} style={{ backgroundImage: `url(${banner})` }}>
          <h2>Hi～有什么可以帮您！</h2>
          <p>工作时间：09:00-21:00</p>
        </header>
        <SectionCard title="常见问题">
          <Questions />
        </SectionCard>
        <Button look="secondary" size="l" className={styles.ask} onClick={() => askAdvisor()}>
          <Headphones size={18} />
          在线咨询
        </Button>
      </div>
    </>
  );
}
const banner = `${settings.storageHost}/zdv/static/customerservice_icon_bg.png`;

function Questions() {
  const questions = customerQaListProvider();
  const { status, value, error } = useValue(questions);
  useErrorToasts(questions);
  useEffect(() => {
    questions.load();
  }, [questions]);

  if (status === 'failed')
    return (
      <p className={styles.failed}>
        {refusalIn(error) ?? '暂时无法显示'}
        <Button look="plain" size="s" onClick={() => questions.load()}>
          重新加载
        </Button>
      </p>
    );
  return (
    <ul>
      {value
        ? value.map((qa, i) => <ListRow key={i} title={qa.question} isOneLine onTap={() => showAnswer(qa)} />)
        : [1, 2, 3, 4, 5, 6].map(row => <ListRow key={row} title={<Skeleton width="80%" height="0.28rem" />} />)}
    </ul>
  );
}

const showAnswer = ({ question, answer }: CustomerQa) =>
  nav.show<void>(close => (
    <DialogCard className={styles.answer} aria-label={question}>
      <h2>{question}</h2>
      <p>{answer}</p>
      <Button onClick={() => close()}>知道了</Button>
    </DialogCard>
  ));
