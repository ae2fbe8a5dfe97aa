import { Plus } from 'lucide-react';
import { Button, FooterBar } from '../../../../widgets/button';
import { openContents, pickStops } from './edit_links';
import { useTripEditor } from './trip_editor';

/** What is done most with the day that shows. */
export function EditFooter() {
  const editor = useTripEditor();
  return (
    <FooterBar>
      <Button look="secondary" onClick={() => openContents(editor)}>
        目录
      </Button>
      <Button onClick={() => pickStops(editor, editor.day)}>
        <Plus size={18} />
        景点/美食/住宿
      </Button>
    </FooterBar>
  );
}
