/** Only a browser can reload a page where it stands. */
export const reloadedOnCustomers = () => false
