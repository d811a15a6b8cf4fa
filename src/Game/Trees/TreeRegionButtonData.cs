using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

namespace Hollyrest;

/// A corner of the wood, with the picture of a tree that grows there.
public sealed record TreeRegionButtonData(string Name, string? Path, OneTreePlantedLocation Location);
