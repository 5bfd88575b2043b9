import { SidePanel } from '@/components/overlay/SidePanel';
import { useSheet } from '@/components/overlay/Sheet';
import { ClientHome } from './ClientHome';
import { CustomComponent } from './CustomComponent';
import type { CurrentProject } from '@/components/portal/OfProject';

/** The client's home screen with its side menu. */
export function DrawerNav({ project }: { project: CurrentProject }) {
  const drawer = useSheet();
  return (
    <>
      <ClientHome project={project} onMenu={drawer.open} />
      <SidePanel control={drawer}>
        <CustomComponent onLeave={drawer.close} />
      </SidePanel>
    </>
  );
}
