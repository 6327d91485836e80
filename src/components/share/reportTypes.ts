/** What can be reported. */
export enum ReportType {
  activity = 0,
  dynamic = 1,
  community = 2,
  user = 3,
}
