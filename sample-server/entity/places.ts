export interface Place {
  country: string
  province: string
  city: string
  street: string
  at: [latitude: number, longitude: number]
}

export const dubai: [Place, ...Place[]] = [
  {country: 'AE', province: 'dubai', city: 'dubai-marina', street: 'Marina Walk', at: [25.0772, 55.1394]},
  {country: 'AE', province: 'dubai', city: 'business-bay', street: 'Al Abraj Street', at: [25.1866, 55.2724]},
  {country: 'AE', province: 'dubai', city: 'jumeirah', street: 'Al Wasl Road', at: [25.2048, 55.2466]},
  {country: 'AE', province: 'dubai', city: 'deira', street: 'Al Maktoum Road', at: [25.2644, 55.3273]},
  {country: 'AE', province: 'sharjah', city: 'al-majaz', street: 'Corniche Street', at: [25.3285, 55.3851]},
  {country: 'AE', province: 'abu-dhabi', city: 'al-reem', street: 'Reem Central Road', at: [24.4992, 54.4066]},
]

export const saigon: [Place, ...Place[]] = [
  {country: 'VN', province: 'ho-chi-minh', city: 'quan-1', street: 'Nguyễn Huệ', at: [10.7739, 106.7034]},
  {country: 'VN', province: 'ho-chi-minh', city: 'quan-7', street: 'Nguyễn Lương Bằng', at: [10.7296, 106.7219]},
  {country: 'VN', province: 'ho-chi-minh', city: 'thu-duc', street: 'Võ Nguyên Giáp', at: [10.8024, 106.7408]},
  {country: 'VN', province: 'da-nang', city: 'hai-chau', street: 'Bạch Đằng', at: [16.0678, 108.2245]},
]

/** All that the stand-in for the maps service knows an address of. */
export const allPlaces: Place[] = [...dubai, ...saigon]
