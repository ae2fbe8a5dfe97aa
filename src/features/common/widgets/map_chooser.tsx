import { ChevronRight, Map as MapIcon } from 'lucide-react';
import { type Entry, nav } from '../../../navigation/navigator';
import type { CommonLocationArgs } from '../../../navigation/route_types';
import type { MapApp } from '../../../platform/map_apps';
import { type SystemLauncher, systemLauncherProvider } from '../../../services/system_launcher';
import { toast } from '../../../utils/toast';
import { showSheet } from '../../../widgets/dialog';
import styles from './map_chooser.module.css';

interface MapLaunchOption {
  label: string;
  /** Missing for the map app that the system chooses. */
  map?: MapApp;
}

/** Lets the user choose a navigation app, and opens it with the place. Does nothing if the page has been closed. */
export async function navigateTo({ cnName, lat, lng }: CommonLocationArgs, page: Entry) {
  const launcher = systemLauncherProvider();
  const options = await launchOptions(launcher).catch(() => undefined);
  if (!options) return toast.text('地图能力检测失败，请稍后重试');
  if (!options.length) return toast.text('未检测到可用地图');
  if (!nav.entries.includes(page)) return;

  const chosen = await showSheet<MapLaunchOption>(close => <MapChooser options={options} onClose={close} />);
  if (!chosen) return;
  const isOpened = await (chosen.map
    ? launcher.openMap(chosen.map, cnName, lat, lng)
    : launcher.openSystemMap(cnName, lat, lng));
  if (!isOpened) toast.text('无法唤起地图');
}

async function launchOptions(launcher: SystemLauncher): Promise<MapLaunchOption[]> {
  const installed = (await launcher.getInstalledMaps()).map(map => ({ label: launcher.getMapDisplayName(map), map }));
  return (await launcher.hasSystemMapLauncher()) ? [...installed, { label: '系统默认地图' }] : installed;
}

interface Props {
  options: MapLaunchOption[];
  onClose: (chosen?: MapLaunchOption) => void;
}

const MapChooser = ({ options, onClose }: Props) => (
  <div>
    <h2 className={styles.title}>选择地图App导航</h2>
    {options.map(option => (
      <button key={option.label} type="button" className={styles.option} onClick={() => onClose(option)}>
        {option.map?.icon ? <img src={option.map.icon} alt="" className={styles.icon} /> : <MapIcon size={26} />}
        <span className={styles.label}>{option.label}</span>
        <ChevronRight size={18} />
      </button>
    ))}
    <button type="button" className={styles.cancel} onClick={() => onClose()}>
      取消
    </button>
  </div>
);
