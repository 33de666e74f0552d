export { DateTimePicker, type DateUnit, DateWheels, dateUnits } from './DateTimePicker';
export { Picker } from './Picker';
export { PickerSheet } from './PickerSheet';
export { Wheel, Wheels } from './Wheel';
