namespace Hollyrest;

/// Creates the screens or popups of one layer from their templates, and keeps closed ones in a pool.
sealed class PanelFactory(SceneObject layer)
{
    readonly Dictionary<string, SceneObject?> templates = [];

    /// Closed panels are never evicted, since their state, such as the selected tab, would be lost.
    readonly Pool pool = new(layer) { MaxIdleSeconds = double.PositiveInfinity };

    public SceneObject? Make(string name)
    {
        if (Find(name) is not { } template) return null;
        if (IsPooled(template)) return pool.Spawn(template, layer);
        templates.Remove(name);
        var fresh = template.Copy(layer);
        fresh.Name = template.Name;
        return fresh;
    }

    /// Creates a panel ahead of time, so that it opens faster.
    public void Prepare(string name, object? data)
    {
        if (Find(name) is { } template && IsPooled(template)) pool.Prepare(template)?.Get<Panel>()?.Prepare(data);
    }

    SceneObject? Find(string name)
    {
        if (!templates.TryGetValue(name, out var template)) templates[name] = template = Templates.Load(name);
        if (template is null) Log.LogError("unable to find " + name, Log.Channel.Release);
        return template;
    }

    public void Release(SceneObject? instance)
    {
        if (!instance.Exists()) return;
        if (!IsPooled(instance))
        {
            instance.Destroy();
            return;
        }
        // Releases the pictures: closed panels stay in the pool and would keep all of them in memory.
        foreach (var loader in instance.AllBelow<ImageLoader>(inactive: true)) loader.Rest();
        pool.Remove(instance);
    }

    /// Clears the template cache, so that new panels use the changed templates.
    public void Forget() => templates.Clear();

    static bool IsPooled(SceneObject item) => item.Get<Panel>()?.Cache != Panel.CacheSettings.Never;
}
