namespace Hollyrest;

/// How many trees somebody has planted in a region. The id is the region's number in OneTreePlantedLocation.
public sealed record OneTreePlantedLocationData(int Id, string Name, int Count);
