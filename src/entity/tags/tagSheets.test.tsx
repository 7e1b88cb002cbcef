import type {ReactElement} from 'react'
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native'
import {PaperProvider} from 'react-native-paper'
import {untilGone} from '../../../test/drawSheet'
import {connectSampleServer, signIn, untilAsked} from '../../../test/sampleClient'
import {useToastStore} from '@/core/feedback/toastStore'
import {EntityTagFilterSection} from './EntityTagFilterSection'
import {EntityTagFilterSheet} from './EntityTagFilterSheet'
import {EntityTagPickerSheet, type EntityTagPickerSheetProps} from './EntityTagPickerSheet'
import {attachTag, detachTag, getEntityTags} from './tagService'

const [FIRST, SECOND] = ['c10001', 'c10002']
const onClose = jest.fn()
const onSuccess = jest.fn()
let control: ReturnType<typeof connectSampleServer>['control']

const tagsOf = async (id: string) => (await getEntityTags('customers', id)).map(tag => tag.id)

async function giveTags(id: string, ...tagIds: string[]) {
  for (const tagId of await tagsOf(id)) await detachTag(tagId, 'customers', id)
  for (const tagId of tagIds) await attachTag(tagId, 'customers', id)
}

beforeEach(async () => {
  jest.clearAllMocks()
  control = connectSampleServer().control
  await signIn('layla@orvix.demo')
  await giveTags(FIRST, 'tag-vip', 'tag-designer')
  await giveTags(SECOND)
})

/** A sheet that has just come takes no taps. */
const settle = () => act(() => new Promise<void>(resolve => setTimeout(resolve, 400)))
const press = (role: string, name: string) => fireEvent.press(screen.getByRole(role, {name}))
const ticked = () => screen.queryAllByRole('checkbox', {checked: true})

async function show(sheet: ReactElement) {
  render(sheet, {wrapper: PaperProvider})
  await settle()
}

const picker = (props?: Partial<EntityTagPickerSheetProps>) => (
  <EntityTagPickerSheet visible entityType="customers" entityId={FIRST} {...{onClose, onSuccess}} {...props} />
)

describe('the picker', () => {
  it('has an attached tag that is not offered at its end, and saves the differences', async () => {
    await show(picker({scope: 'orders'}))
    expect(screen.getAllByRole('checkbox').at(-1)).toBe(screen.getByRole('checkbox', {name: 'Has a designer', checked: true}))
    press('checkbox', 'Has a designer')
    press('checkbox', 'Referral')
    press('button', 'Save')
    await waitFor(() => expect(onSuccess).toHaveBeenCalled())
    expect(await tagsOf(FIRST)).toEqual(['tag-vip', 'tag-referral'])
    expect(useToastStore.getState().message).toBe('Tags updated')
  })

  it('only closes when all is as it was', async () => {
    await show(picker())
    const before = control.requests().length
    press('checkbox', 'VIP')
    press('checkbox', 'VIP')
    press('button', 'Save')
    await settle()
    expect([onClose.mock.calls.length, onSuccess.mock.calls.length, control.requests().length]).toEqual([1, 0, before])
  })

  it('shows nothing of the former record when a load fails, and saves only once it has this one', async () => {
    await show(picker())
    press('checkbox', 'Referral')
    screen.rerender(picker({visible: false, entityId: null}))
    control.failNext('/tags/entity/*', {status: 403})
    screen.rerender(picker({entityId: SECOND}))
    await settle()
    expect(screen.queryAllByRole('checkbox')).toHaveLength(0)
    expect(screen.getByRole('button', {name: 'Save'})).toBeDisabled()
    expect(useToastStore.getState().message).toBe('Load failed')

    press('button', 'Retry')
    await screen.findByRole('checkbox', {name: 'VIP'})
    expect(ticked()).toHaveLength(0)
    expect(screen.getByRole('button', {name: 'Save'})).toBeEnabled()
  })

  it('keeps the choice when a save gets through in part, and can take that part back', async () => {
    await show(picker())
    control.failNext('/tags/detach')
    press('checkbox', 'VIP')
    press('checkbox', 'Referral')
    press('button', 'Save')
    await settle()
    expect(onSuccess).not.toHaveBeenCalled()
    expect(await tagsOf(FIRST)).toContain('tag-referral')

    press('checkbox', 'Referral')
    press('button', 'Save')
    await waitFor(() => expect(onSuccess).toHaveBeenCalled())
    expect(await tagsOf(FIRST)).toEqual(['tag-designer'])
  })

  it('goes on without a tag that was deleted meanwhile', async () => {
    await show(picker())
    press('checkbox', 'VIP')
    press('checkbox', 'Referral')
    control.world.tags = control.world.tags.filter(({id}) => id !== 'tag-referral')
    press('button', 'Save')
    await untilGone('Referral')
    expect(onSuccess).not.toHaveBeenCalled()
    press('button', 'Save')
    await waitFor(() => expect(onSuccess).toHaveBeenCalled())
    expect(await tagsOf(FIRST)).toEqual(['tag-designer'])
  })
})

describe('the filter', () => {
  it('applies tags in the order of the taps, and Reset alone applies nothing', async () => {
    const onApply = jest.fn()
    await show(<EntityTagFilterSheet visible entityType="orders" value={['tag-later']} {...{onClose, onApply}} />)
    press('button', 'Reset')
    press('button', 'Referral')
    press('button', 'VIP')
    press('button', 'Apply')
    expect(onApply.mock.calls).toEqual([[['tag-referral', 'tag-vip']]])
    expect(control.requests('/tags').map(({query}) => query)).toEqual([{scope: 'orders'}])
  })

  it('opens with the tags of the last time, while it asks for them again', async () => {
    const sheet = <EntityTagFilterSheet visible entityType="quotes" value={[]} onClose={onClose} onApply={jest.fn()} />
    await show(sheet)
    screen.unmount()
    const answer = control.holdNext('/tags')
    await show(sheet)
    expect(screen.getByText('VIP')).toBeOnTheScreen()
    expect(control.requests('/tags')).toHaveLength(2)
    await act(async () => answer())
  })

  it('draws nothing without tags, and asks at each showing until it has some', async () => {
    const section = (visible: boolean) => (
      <EntityTagFilterSection entityType="leads" value={[]} onChange={jest.fn()} visible={visible} />
    )
    const showAgain = () => [false, true].forEach(visible => screen.rerender(section(visible)))
    control.failNext('/tags', {status: 403})
    await show(section(true))
    expect(screen.queryByText('Tags')).toBeNull()
    showAgain()
    await act(() => untilAsked(control, '/tags', 2))
    await screen.findByText('Tags')
    showAgain()
    await settle()
    expect(control.requests('/tags')).toHaveLength(2)
    expect(screen.getByText('VIP')).toBeOnTheScreen()
  })
})
