/** What the server says to a person when it refuses something, in the language that they asked for. */
const MESSAGES = {
  en: {
    wrongPassword: 'The e-mail address or the password is not correct.',
    wrongOldPassword: 'The current password is not correct.',
    sessionExpired: 'Your session has expired. Please sign in again.',
    selectAgain: 'Choosing the workspace took too long. Please enter your password again.',
    noSuchWorkspace: 'You do not belong to this workspace.',
    emailTaken: 'There is already an account with this e-mail address.',
    wrongCode: 'The verification code is wrong or has expired.',
    weakPassword: 'The password needs at least 8 characters, with letters and digits.',
    termsNeeded: 'Please accept the terms of service.',
    missing: 'Please fill in: {fields}',
    invalid: 'This value cannot be used: {fields}',
    notAllowed: 'Your role does not allow this.',
    notFound: 'This record no longer exists.',
    alreadyClaimed: 'Someone else has claimed this customer.',
    duplicateCustomer: 'A customer with this phone or e-mail already exists.',
    changedMeanwhile: 'Someone else has changed this record. Reload it and try again.',
    tooManyFields: 'You can choose at most {max} fields.',
    badRequest: 'The request could not be read.',
    failure: 'Something went wrong on the server.',
  },
  zh: {
    wrongPassword: '邮箱或密码不正确。',
    wrongOldPassword: '当前密码不正确。',
    sessionExpired: '登录已过期，请重新登录。',
    selectAgain: '选择工作空间超时，请重新输入密码。',
    noSuchWorkspace: '你不属于该工作空间。',
    emailTaken: '该邮箱已注册账号。',
    wrongCode: '验证码错误或已过期。',
    weakPassword: '密码至少 8 位，且须包含字母和数字。',
    termsNeeded: '请先同意服务条款。',
    missing: '请填写：{fields}',
    invalid: '该值无效：{fields}',
    notAllowed: '你的角色没有此权限。',
    notFound: '该记录已不存在。',
    alreadyClaimed: '该客户已被他人领取。',
    duplicateCustomer: '已存在相同电话或邮箱的客户。',
    changedMeanwhile: '该记录已被他人修改，请刷新后重试。',
    tooManyFields: '最多可选择 {max} 个字段。',
    badRequest: '无法读取该请求。',
    failure: '服务器出现错误。',
  },
  vi: {
    wrongPassword: 'Email hoặc mật khẩu không đúng.',
    wrongOldPassword: 'Mật khẩu hiện tại không đúng.',
    sessionExpired: 'Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.',
    selectAgain: 'Đã quá thời gian chọn không gian làm việc. Vui lòng nhập lại mật khẩu.',
    noSuchWorkspace: 'Bạn không thuộc không gian làm việc này.',
    emailTaken: 'Email này đã có tài khoản.',
    wrongCode: 'Mã xác minh sai hoặc đã hết hạn.',
    weakPassword: 'Mật khẩu cần ít nhất 8 ký tự, gồm chữ cái và chữ số.',
    termsNeeded: 'Vui lòng đồng ý với điều khoản dịch vụ.',
    missing: 'Vui lòng nhập: {fields}',
    invalid: 'Giá trị không hợp lệ: {fields}',
    notAllowed: 'Vai trò của bạn không có quyền này.',
    notFound: 'Bản ghi này không còn tồn tại.',
    alreadyClaimed: 'Người khác đã nhận khách hàng này.',
    duplicateCustomer: 'Đã có khách hàng dùng số điện thoại hoặc email này.',
    changedMeanwhile: 'Người khác đã thay đổi bản ghi này. Hãy tải lại rồi thử lại.',
    tooManyFields: 'Bạn có thể chọn tối đa {max} trường.',
    badRequest: 'Không đọc được yêu cầu.',
    failure: 'Máy chủ gặp lỗi.',
  },
  ar: {
    wrongPassword: 'البريد الإلكتروني أو كلمة المرور غير صحيحة.',
    wrongOldPassword: 'كلمة المرور الحالية غير صحيحة.',
    sessionExpired: 'انتهت الجلسة. يرجى تسجيل الدخول مرة أخرى.',
    selectAgain: 'استغرق اختيار مساحة العمل وقتًا طويلًا. يرجى إدخال كلمة المرور مرة أخرى.',
    noSuchWorkspace: 'أنت لا تنتمي إلى مساحة العمل هذه.',
    emailTaken: 'يوجد حساب بهذا البريد الإلكتروني.',
    wrongCode: 'رمز التحقق غير صحيح أو منتهي الصلاحية.',
    weakPassword: 'يجب أن تتكون كلمة المرور من 8 أحرف على الأقل وتضم حروفًا وأرقامًا.',
    termsNeeded: 'يرجى قبول شروط الخدمة.',
    missing: 'يرجى تعبئة: {fields}',
    invalid: 'لا يمكن استخدام هذه القيمة: {fields}',
    notAllowed: 'دورك لا يسمح بذلك.',
    notFound: 'لم يعد هذا السجل موجودًا.',
    alreadyClaimed: 'قام شخص آخر باستلام هذا العميل.',
    duplicateCustomer: 'يوجد عميل بهذا الهاتف أو البريد الإلكتروني.',
    changedMeanwhile: 'قام شخص آخر بتغيير هذا السجل. أعد تحميله وحاول مرة أخرى.',
    tooManyFields: 'يمكنك اختيار {max} حقول كحد أقصى.',
    badRequest: 'تعذرت قراءة الطلب.',
    failure: 'حدث خطأ في الخادم.',
  },
}

export type Language = keyof typeof MESSAGES
export type MessageKey = keyof typeof MESSAGES.en

/** The first language of an "Accept-Language" header, English when the server does not speak it. */
export function languageOf(header: string | undefined): Language {
  const code = (header ?? '').trim().slice(0, 2).toLowerCase()
  return code in MESSAGES ? (code as Language) : 'en'
}

export const messageText = (key: MessageKey, language: Language, params: Record<string, string | number> = {}) =>
  MESSAGES[language][key].replace(/\{(\w+)\}/g, (_, name: string) => String(params[name] ?? ''))
