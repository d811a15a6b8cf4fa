namespace Hollyrest;

/// A garden's slots as other tools read them.
public sealed record SceneData_ExtraData(List<SpawnerData> spawners);

public sealed record SpawnerData(string name, bool isRequired, int id, List<int> categories);
