/** A place in a filter, from the outside in: a country's code, perhaps a province's, perhaps a city's. */
export type RegionPath = [country: string, province?: string, city?: string]
