import { allowedAssignments } from './trust';

const set = (...keys: string[]) => keys.map(key => ({ key, val: true }));

describe('variables that a scene sets', () => {
  const ofTheApp = [
    ...['tickets', 'startEcho', 'modal', 'event', 'sys_tickets', 'stt_consent', 'usr_name', 'dev_debugMode'],
    ...['topic_news', 'rew_ach_pic', 'trgpost_1', 'post_1', 'ach_pic', 'lkh1_cmp', 'ech_1_std', 'arr_recech'],
    'homescreen_last_used_applet_route',
  ];
  const ofTheStory = ['found_key', 'co_door', 'system', 'ticket', 'std'];

  it('are all of them in official stories', () => {
    expect(allowedAssignments(set(...ofTheApp, ...ofTheStory), 'official')).toHaveLength(22);
  });

  it('are only its own in stories that players wrote', () => {
    expect(allowedAssignments(set(...ofTheApp, ...ofTheStory), 'player')).toEqual(set(...ofTheStory));
  });
});
