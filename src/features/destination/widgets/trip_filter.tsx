import { Check, ChevronDown } from 'lucide-react';
import type { ReactNode } from 'react';
import { hasWords } from '../../../utils/json';
import { useValue } from '../../../utils/notifier';
import { Button, FooterBar } from '../../../widgets/button';
import { SectionTitle } from '../../../widgets/section_title';
import { destinationProvider } from '../data/destination_notifier';
import { itineraryDayFilters } from '../data/itinerary_filter';
import { PageLayer } from './page_layer';
import styles from './trip_filter.module.css';

/** How many tags of a kind show at first. */
const few = 12;

/** The filters for the list of trips. The list changes only after the user has confirmed them. */
export function TripFilter({ onConfirm }: { onConfirm: () => void }) {
  const destination = destinationProvider();
  const isVisible = useValue(destination, state => state.itineraryFilterVisible);
  if (!isVisible) return null;
  const confirm = () => {
    onConfirm();
    destination.execItineraryFilter();
  };
  return (
    <PageLayer isDismissible onBack={() => destination.toggleItineraryFilter()}>
      <div role="dialog" aria-label="筛选路书" className={styles.panel}>
        <Choices />
        <FooterBar>
          <Button look="outline" className={styles.clear} onClick={() => destination.clearItineraryFilter()}>
            清空
          </Button>
          <Button className={styles.confirm} onClick={confirm}>
            确定
          </Button>
        </FooterBar>
      </div>
    </PageLayer>
  );
}

function Choices() {
  const destination = destinationProvider();
  const state = useValue(destination);
  const { labelArea, labelCity, labelPlay } = state.itineraryFilterTag;
  const kinds = [
    { kind: 'area', title: '区域', tags: labelArea, chosen: state.itineraryFilterArea },
    { kind: 'city', title: '起止', tags: labelCity, chosen: state.itineraryFilterCity },
    { kind: 'play', title: '玩法', tags: labelPlay, chosen: state.itineraryFilterPlay },
  ] as const;
  return (
    <div className={styles.choices}>
      <SectionTitle>旅行天数</SectionTitle>
      <Chips>
        {itineraryDayFilters.map(({ label }, i) => (
          <Chip
            key={label}
            label={label}
            isChosen={i === state.itineraryFilterDayNum}
            onTap={() => destination.selectItineraryFilterDayNum(i)}
          />
        ))}
      </Chips>
      {kinds.map((kind, i) => (
        <TagChoice
          key={kind.kind}
          {...kind}
          isExpanded={state.itineraryFilterTagExpand[i] ?? false}
          onToggle={() => destination.expandItineraryTagFilter(i)}
        />
      ))}
    </div>
  );
}

interface TagChoiceProps {
  kind: 'area' | 'city' | 'play';
  title: string;
  /** The first tag means "all". */
  tags: readonly string[];
  chosen: readonly string[];
  isExpanded: boolean;
  onToggle: () => void;
}

/** The tags of one kind. Shows nothing if there are none. */
function TagChoice({ kind, title, tags, chosen, isExpanded, onToggle }: TagChoiceProps) {
  if (!tags.slice(1).some(hasWords)) return null;
  const toggle = tags.length > few && (
    <Button look="plain" size="s" onClick={onToggle}>
      {isExpanded ? '收起' : '展开'}
      <ChevronDown size={14} className={isExpanded ? styles.up : undefined} />
    </Button>
  );
  return (
    <section>
      <SectionTitle trailing={toggle}>{title}</SectionTitle>
      <Chips>
        {tags
          .slice(0, isExpanded ? undefined : few)
          .map(
            (tag, i) =>
              hasWords(tag) && (
                <Chip
                  key={i}
                  label={tag}
                  isChosen={i === 0 ? !chosen.length : chosen.includes(tag)}
                  onTap={() => destinationProvider().selectItineraryTag(i, kind)}
                />
              ),
          )}
      </Chips>
    </section>
  );
}

const Chips = ({ children }: { children: ReactNode }) => <div className={styles.chips}>{children}</div>;

interface ChipProps {
  label: string;
  isChosen: boolean;
  onTap: () => void;
}

const Chip = ({ label, isChosen, onTap }: ChipProps) => (
  <button type="button" className={styles.chip} aria-pressed={isChosen} onClick={onTap}>
    <span data-lines="2">{label}</span>
    {isChosen && <Check size={9} strokeWidth={4} className={styles.mark} />}
  </button>
);
