import { Maximize2, Minimize2 } from 'lucide-react';
import { MapToggleButton } from './map_toggle_button';

interface Props {
  /** The map fills the screen. */
  isExpanded?: boolean;
  onTap: () => void;
}

/** Opens a map on the whole screen, or closes it there. */
export const MapSizeButton = ({ isExpanded = false, onTap }: Props) => (
  <MapToggleButton icon={isExpanded ? Minimize2 : Maximize2} onTap={onTap}>
    {isExpanded ? '收起地图' : '展开地图'}
  </MapToggleButton>
);
