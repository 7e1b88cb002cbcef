import {removeLeftRecordings} from './recorderFolder'

const mockDeleted: string[] = []

jest.mock('expo-file-system', () => {
  class File {
    name = ''
    lastModified: number | null = 1
    delete() {
      mockDeleted.push(this.name)
    }
  }
  const fileOf = (name: string, lastModified: number | null = 999) => Object.assign(new File(), {name, lastModified})
  const files = [fileOf('cut-off.m4a'), fileOf('queued.m4a'), fileOf('running.m4a', 1000), fileOf('unknown.m4a', null)]
  return {File, Directory: jest.fn(() => ({exists: true, list: () => files})), Paths: {}}
})

it('deletes only what an earlier run has left and nobody waits for', () => {
  removeLeftRecordings(1000, ['file:///data/Audio/queued.m4a'])
  expect(mockDeleted).toEqual(['cut-off.m4a'])
})
