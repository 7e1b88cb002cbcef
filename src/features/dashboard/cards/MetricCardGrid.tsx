import {EvenColumns} from './EvenColumns'
import {MetricCard, type MetricCardProps} from './MetricCard'

export interface MetricItem extends MetricCardProps {
  key: string
}

interface MetricCardGridProps {
  items: readonly MetricItem[]
  loading?: boolean
  columns?: number
}

export function MetricCardGrid({items, loading, columns = 2}: MetricCardGridProps) {
  return (
    <EvenColumns columns={columns}>
      {items.map(({key, ...item}) => (
        <MetricCard key={key} {...item} loading={loading || item.loading} />
      ))}
    </EvenColumns>
  )
}
