export { DateTimePicker, type DateUnit, dateUnits } from './DateTimePicker';
export { Picker } from './Picker';
export { PickerSheet } from './PickerSheet';
export { Wheel, Wheels } from './Wheel';
