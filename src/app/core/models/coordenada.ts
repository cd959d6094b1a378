/** A point in degrees. Without values it means that there is no point. */
export class Coordenada {
  latitude: number | null;
  longitude: number | null;

  constructor(latitude: number | null = null, longitude: number | null = null) {
    this.latitude = latitude;
    this.longitude = longitude;
  }
}
