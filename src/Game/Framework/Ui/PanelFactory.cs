namespace Hollyrest;

/// Makes the screens or popups of one layer from their templates, and takes them back.
sealed class PanelFactory(SceneObject layer)
{
    readonly Dictionary<string, SceneObject?> templates = [];

    /// What a panel remembers, such as the tab that was chosen last, would go with it.
    readonly Pool pool = new(layer) { Patience = double.PositiveInfinity };

    public SceneObject? Make(string name)
    {
        if (Find(name) is not { } template) return null;
        if (IsKept(template)) return pool.Spawn(template, layer);
        templates.Remove(name);
        var fresh = template.Copy(layer);
        fresh.Name = template.Name;
        return fresh;
    }

    /// Whoever opens it next finds it made.
    public void Prepare(string name, object? data)
    {
        if (Find(name) is { } template && IsKept(template)) pool.Prepare(template)?.Get<Panel>()?.Prepare(data);
    }

    SceneObject? Find(string name)
    {
        if (!templates.TryGetValue(name, out var template)) templates[name] = template = Templates.Load(name);
        if (template is null) Log.LogError("unable to find " + name, Log.Channel.Release);
        return template;
    }

    public void TakeBack(SceneObject? instance)
    {
        if (!instance.Exists()) return;
        if (!IsKept(instance))
        {
            instance.Destroy();
            return;
        }
        // All that was ever opened would keep its pictures in memory.
        foreach (var loader in instance.AllBelow<ImageLoader>(inactive: true)) loader.Rest();
        pool.Remove(instance);
    }

    /// Loads the templates again for the next ones.
    public void Forget() => templates.Clear();

    static bool IsKept(SceneObject item) => item.Get<Panel>()?.Cache != Panel.CacheSettings.Never;
}
