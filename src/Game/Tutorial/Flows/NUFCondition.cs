namespace Hollyrest;

/// Must hold before a flow, a step or a part of it begins.
public abstract class NUFCondition
{
    public string Name { get; private set; } = "";

    public virtual void LoadData(Dictionary<string, object?> jsonData) => Name = jsonData.GetString("name", jsonData.GetString("type"));

    public abstract bool TestCondition();

    /// Each is tested, also after one that doesn't hold.
    internal static bool AllHold(List<NUFCondition> conditions) => conditions.Count(static one => one.TestCondition()) == conditions.Count;
}
