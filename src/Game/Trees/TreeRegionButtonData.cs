using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

namespace Hollyrest;

/// A region where a tree can be planted, with a picture of a tree that grows there.
public sealed record TreeRegionButtonData(string Name, string? Path, OneTreePlantedLocation Location);
