/** A point in degrees; without values it stands for none. */
export class Coordenada {
  latitude: number | null;
  longitude: number | null;

  constructor(latitude: number | null = null, longitude: number | null = null) {
    this.latitude = latitude;
    this.longitude = longitude;
  }
}
