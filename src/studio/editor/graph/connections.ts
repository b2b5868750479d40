/** The bars between the boxes of the map. */
import { around, areaOf, type Area } from './area';
import type { GraphNode } from './layout';

const BOX_HEIGHT_PX = 72;
const MIDDLE_PX = 50;

export interface GraphConnection {
  from: string;
  to: string;
  left: string;
  top: string;
  width: string;
  transform: string;
  /** Leads up again. */
  isBack: boolean;
  /**
   * Around both boxes, so a bar that crosses the view is found even when neither of its boxes is
   * in sight.
   */
  area: Area;
}

export function connectionsOf(nodes: readonly GraphNode[]): GraphConnection[] {
  const byId = new Map(nodes.map(node => [node.i, node]));
  return nodes.flatMap(from =>
    from.following.flatMap(id => {
      // An id without a box gives no bar.
      const to = byId.get(id);
      return to ? connect(from, to) : [];
    }),
  );
}

/**
 * A bar is a strip as long as the distance, turned to point at the target. With no step across and
 * 100 px down, it is 100px wide and turned by about 1.57rad. A target on the same level counts as
 * back, too.
 */
function connect(from: GraphNode, to: GraphNode): GraphConnection {
  const start = from.topInt + BOX_HEIGHT_PX;
  const [across, down] = [to.leftInt - from.leftInt, to.topInt - start];
  return {
    from: from.i,
    to: to.i,
    left: `${from.leftInt + MIDDLE_PX}px`,
    top: `${start}px`,
    width: `${Math.hypot(across, down)}px`,
    transform: `rotate(${Math.atan2(down, across)}rad)`,
    isBack: to.x <= from.x,
    area: around(areaOf(from), areaOf(to)),
  };
}
