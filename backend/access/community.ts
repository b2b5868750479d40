/** What readers of community stories write, and the series into which authors put them. */
import {
  all,
  any,
  anyone,
  changesOnly,
  exists,
  hasOnly,
  isA,
  isApproved,
  isGone,
  isIn,
  isNamed,
  isNew,
  isPending,
  isText,
  ofProjectIn,
} from './conditions.ts';
import type { Access } from './index.ts';

const SERIES = 'cugc/collections/collections/{collection}';
const ENTRY = 'cugc/catalogue/catalogue/{content}';

const isSeriesAdmin = exists(`${SERIES}/admins/{me}`);
const isProjectAdmin = exists('cugc/projects/projects/{project}/admins/{me}');

/** Authors put their own projects in; whoever leads the series or the project takes them out. */
const linksOwnProject = any(all(isGone, any(isSeriesAdmin, isProjectAdmin)), all(isSeriesAdmin, isProjectAdmin));

export const community: Access = {
  documents: {
    'cugc/comments/comments/{comment}': {
      read: any(isApproved, isIn('uid')),
      write: all(
        isNew,
        isIn('uid'),
        isPending,
        hasOnly('prj', 'pt', 'uid', 'n', 'm', 'at', 'st'),
        isText('prj', 200),
        isText('n', 32),
        isText('m', 1000),
        isA('number', 'at'),
        isA('string', 'pt'),
      ),
      leavesWith: 'uid',
    },
    [`${ENTRY}/comments/{uid}`]: { read: anyone, write: isNamed('uid'), leavesWith: '{uid}', foundBy: 'uid' },
    [`${ENTRY}/votes/{uid}`]: { read: isNamed('uid'), leavesWith: '{uid}', foundBy: 'uid' },
    [`${ENTRY}/collections/{collection}`]: { read: anyone, write: ofProjectIn('content', linksOwnProject) },
    'cugc/projects/projects/{project}/collections/{collection}': { read: anyone, write: linksOwnProject },
    'cugc/reportings/reportings/{report}': {
      write: all(isNew, isIn('rid'), hasOnly('prj', 'cid', 'uid', 'rid', 'ty', 'n', 'm')),
    },
    [SERIES]: { read: anyone, write: isSeriesAdmin },
    [`${SERIES}/projects/{project}`]: {
      read: anyone,
      write: any(linksOwnProject, all(isSeriesAdmin, changesOnly('o'))),
    },
    [`${SERIES}/admins/{uid}`]: { read: anyone, leavesWith: '{uid}', foundBy: 'id' },
    'cugc/authors/authors/{uid}/collections/{collection}': {
      read: isNamed('uid'),
      write: all(isGone, isSeriesAdmin),
      leavesWith: '{uid}',
    },
    'cugc/authors/authors/{uid}/public/exports/collections/{collection}': {
      read: anyone,
      write: any(isNamed('uid'), all(isSeriesAdmin, exists(`${SERIES}/admins/{uid}`))),
      leavesWith: '{uid}',
    },
    'editor/**': { read: anyone },
  },
  laidOver: { 'cugc/feeds/featured': ['hero', 'slots', 'sections'] },
};
