import type {Random} from '../random'

type Names = readonly [string, ...string[]]

interface Culture {
  first: Names
  last: Names
  /** Chinese and Vietnamese names begin with the family's. */
  familyFirst?: boolean
  space: string
  companies: Names
  /** `####` are the digits that make each number another one. */
  phones: Names
}

const emirati = ['+971 50 555 ####', '00971 55 555 ####', '050-555 ####', '+97156555####'] as const

const cultures = {
  gulf: {
    first: ['Ahmed', 'Mariam', 'Hamad', 'Noura', 'Saif', 'Hessa', 'Rashid', 'Amna', 'Tariq', 'Salma', 'Faisal', 'Reem'],
    last: [
      'Al Mansoori',
      'Al Maktoum',
      'Haddad',
      'Al Shamsi',
      'Khoury',
      'Al Ketbi',
      'Darwish',
      'Al Marri',
      'Saleh',
      'Nasser',
    ],
    space: ' ',
    companies: ['Al Noor Interiors', 'Palm Crescent Hospitality', 'Desert Rose Villas', 'Creekside Developments'],
    phones: emirati,
  },
  arabic: {
    first: ['أحمد', 'مريم', 'حمد', 'نورة', 'سيف', 'حصة', 'راشد', 'آمنة', 'طارق', 'سلمى', 'فيصل', 'ريم'],
    last: ['المنصوري', 'الكعبي', 'حداد', 'الشامسي', 'خوري', 'الكتبي', 'درويش', 'المري', 'صالح', 'ناصر'],
    space: ' ',
    companies: ['النور للديكور', 'واحة الخليج العقارية', 'فنادق الهلال', 'دار الياسمين'],
    phones: emirati,
  },
  chinese: {
    first: ['建国', '晓明', '丽华', '志强', '雅婷', '子轩', '美玲', '海涛', '思远', '佳怡', '文博', '雪梅'],
    last: ['王', '李', '张', '刘', '陈', '杨', '赵', '黄', '周', '吴', '徐', '孙'],
    familyFirst: true,
    space: '',
    companies: ['华盛装饰', '金桥酒店管理', '远东置业', '龙腾商贸'],
    phones: ['+86 138 5550 ####', '0086 139 5550 ####', '+97152555####'],
  },
  vietnamese: {
    first: [
      'Thu Hà',
      'Văn Nam',
      'Ngọc Anh',
      'Quốc Bảo',
      'Minh Châu',
      'Hữu Phước',
      'Thanh Tâm',
      'Đức Long',
      'Mai Phương',
    ],
    last: ['Nguyễn', 'Trần', 'Lê', 'Phạm', 'Hoàng', 'Võ', 'Đặng', 'Bùi', 'Đỗ', 'Hồ'],
    familyFirst: true,
    space: ' ',
    companies: ['Nội thất An Gia', 'Khách sạn Sông Xanh', 'Xây dựng Hưng Thịnh', 'Nhà hàng Hoa Sen'],
    phones: ['+84 90 555 ####', '0905 55 ####', '+8493555####'],
  },
  expatriate: {
    first: [
      'Oliver',
      'Priyanka',
      'Sofia',
      'Rajesh',
      'Emma',
      'Daniel',
      'Anjali',
      'Lucas',
      'Grace',
      'Imran',
      'Chloe',
      'Arjun',
    ],
    last: [
      'Bennett',
      'Menon',
      'Rossi',
      'Sharma',
      'Clarke',
      'Fernandes',
      'Iyer',
      'Moreau',
      'O’Connor',
      'Qureshi',
      'Weber',
    ],
    space: ' ',
    companies: ['Harbour & Pine Design', 'Blue Dhow Restaurants', 'Northgate Properties', 'The Fig Tree Café'],
    phones: emirati,
  },
} satisfies Record<string, Culture>

export type CultureName = keyof typeof cultures

interface Contact {
  name: string
  phone: string
  email: string
  company: string
}

/** A person that a company could have met. `serial` is another number for each. */
export function createContact(random: Random, culture: CultureName, serial: number): Contact {
  const {first, last, space, companies, phones, ...rest}: Culture = cultures[culture]
  const names = [random.pick(first), random.pick(last)]
  if (rest.familyFirst) names.reverse()
  return {
    name: names.join(space),
    phone: random.pick(phones).replace('####', String(serial).padStart(4, '0')),
    email: `${emailName(names)}.${serial}@mail.example`,
    company: random.pick(companies),
  }
}

function emailName(names: string[]) {
  const latin = names
    .join('.')
    .normalize('NFD')
    .replace(/đ/gi, 'd')
    .replace(/[^a-z.]/gi, '')
  return latin.replace(/^\.+|\.+$/g, '').toLowerCase() || 'contact'
}
