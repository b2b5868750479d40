/** Among friends nobody has to read the comments first: they are approved as they come. */
import type { WrittenJob } from './index.ts';

export const approveComment: WrittenJob = ({ at, data }) =>
  data.transaction(async transaction => {
    const path = ['socials2_comments', at['comment']];
    const comment = await transaction.get<{ st: string }>(path);
    if (comment?.st === 'pending') transaction.update(path, { st: 'approved' });
  });
