namespace Hollyrest;

/// Export format of a garden's slots. Its names are those of the JSON properties.
public sealed record SceneData_ExtraData(List<SpawnerData> spawners);

public sealed record SpawnerData(string name, bool isRequired, int id, List<int> categories);
