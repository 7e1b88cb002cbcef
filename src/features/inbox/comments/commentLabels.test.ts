import {translate} from '@/core/language/i18n'
import {commentAuthorName, commentPostLabel} from './commentLabels'

test.each([
  [null, /^Unknown post$/],
  [{id: 'p', caption: ' Oak '}, /^Oak$/],
  [{id: 'p', caption: ' ', postedAt: '2026-03-04T12:00:00Z'}, /^Unknown post$/],
  [{id: 'p', thumbnailUrl: 'x', postedAt: '2026-03-04T12:00:00Z'}, /^Untitled post · .*2026/],
  [{id: 'p', permalink: 'x'}, /^Untitled post$/],
])('the post %j is called %s', (post, label) => expect(commentPostLabel(translate, post, 'en')).toMatch(label))

test.each([
  [{platform: 'tiktok', externalUserName: 'mia'}, 'mia'],
  [{platform: 'tiktok', externalUserName: ''}, 'TikTok user'],
  [{platform: 'telegram'}, ''],
])('the author of %j is %p', (thread, name) => expect(commentAuthorName(translate, thread)).toBe(name))
