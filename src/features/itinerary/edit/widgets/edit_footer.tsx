/*
 * Offers the actions that fit the current state of the editor: those for the selected stops if
 * there are any, otherwise the table of contents and the place picker for the open day. The work
 * is done by the functions that get the editor, so the footer holds no state and follows the
 * selection by itself.
 */
import { Plus } from 'lucide-react';
import { Button, FooterBar } from '../../../../widgets/button';
import { AppTextScaleScope } from '../../../../widgets/text_scale_scope';
import styles from './edit_footer.module.css';
import { openContents, pickStops } from './edit_links';
import { copySelected, deleteSelected, moveSelected, replaceSelected } from './stop_moves';
import { useTripEditor } from './trip_editor';

/** The most frequent actions for the open day, or for the selected stops. */
export function EditFooter() {
  const editor = useTripEditor();
  // With 0 the day's actions show. With 1 the stop can be deleted, copied, moved or replaced. With
  // 3 the replacement gives way to a button that clears the selection, since replacing is offered
  // for a single stop only.
  const count = editor.selection.length;
  return (
    <AppTextScaleScope>
      {count ? (
        <FooterBar className={styles.selected}>
          {count > 1 && (
            <Button look="plain" className={styles.cancel} onClick={editor.clearSelection}>
              取消多选
            </Button>
          )}
          <Button look="plain" className={styles.delete} onClick={() => deleteSelected(editor)}>
            删除
          </Button>
          <Button onClick={() => copySelected(editor)}>复制至</Button>
          <Button onClick={() => moveSelected(editor)}>移动至</Button>
          {count === 1 && <Button onClick={() => replaceSelected(editor)}>替换</Button>}
        </FooterBar>
      ) : (
        <FooterBar>
          <Button look="secondary" className={styles.contents} onClick={() => openContents(editor)}>
            目录
            <small>可调整顺序</small>
          </Button>
          <Button onClick={() => pickStops(editor, editor.day)}>
            <Plus size={18} />
            景点/美食/住宿
          </Button>
        </FooterBar>
      )}
    </AppTextScaleScope>
  );
}
