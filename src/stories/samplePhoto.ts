const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600">
  <rect width="800" height="600" fill="#2B97DF"/>
  <circle cx="400" cy="300" r="200" fill="#F5B12E"/>
</svg>`;

/** A placeholder for a photo from the backend. */
export const samplePhoto = `data:image/svg+xml,${encodeURIComponent(drawing)}`;
