namespace Hollyrest;

/// Base of the conditions that have to hold before a flow, a step or a part of a step starts.
public abstract class NUFCondition
{
    public string Name { get; private set; } = "";

    public virtual void LoadData(Dictionary<string, object?> jsonData) => Name = jsonData.GetString("name", jsonData.GetString("type"));

    public abstract bool TestCondition();

    /// Tests every condition, even after one has failed.
    internal static bool AreAllMet(List<NUFCondition> conditions) => conditions.Count(static one => one.TestCondition()) == conditions.Count;
}
