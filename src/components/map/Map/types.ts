/** A place that was picked. */
export interface AddressInfo {
  /** -1 for the user's own position. */
  id: number | string;
  name: string;
  address: string;
  /** "longitude,latitude" */
  location: string;
  cityname: string;
  adname: string;
}

/** A place to be shown. */
export interface ShownAddress {
  name?: string;
  address?: string;
  longitude: number;
  latitude: number;
}

/** The user's own position. */
export interface UserLocation {
  latitude: number;
  longitude: number;
  address: string;
  cityCode: string;
  name: string;
  cityname: string;
  adname: string;
}
