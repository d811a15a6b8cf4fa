namespace Hollyrest;

/// Turns templates into live objects.
public static class CreateUtils
{
    public static SceneObject? Create(SceneObject? parent, string path, bool active = true) =>
        Load(parent, path) is { } template ? Copy(template, parent, active) : null;

    public static T? Create<T>(SceneObject? parent, string path) where T : class => Create(parent, path)?.Get<T>();

    public static SceneObject? Load(SceneObject? parent, string path)
    {
        var template = Templates.Load(path);
        if (template is null) Output.Error("invalid path " + path);
        return template;
    }

    public static T? Load<T>(SceneObject? parent, string path) where T : class => Load(parent, path)?.Get<T>();

    /// Adds a copy of the template at the parent's origin. If the parent has an Arranger (row, column or grid), that one decides the position.
    public static SceneObject AddChild(SceneObject? parent, SceneObject template, bool active = true, string? rename = null)
    {
        var copy = Copy(template, parent, active);
        if (parent?.Get<Arranger>() is null) copy.LocalPosition = default;
        (copy.LocalRotation, copy.LocalScale) = (System.Numerics.Quaternion.Identity, System.Numerics.Vector3.One);
        copy.Name = rename ?? template.Name;
        return copy;
    }

    /// Adds a copy of the template and returns its view: `CreateUtils.AddChild(rows, rowTemplate).SetData(row)`.
    public static T AddChild<T>(IHasSceneObject parent, T template) where T : Component => AddChild(parent.Object, template.Object).Get<T>()!;

    /// Replaces all children of the parent with one copy of the template per item.
    public static void Fill<T>(IHasSceneObject parent, Layout template, IEnumerable<T> items)
    {
        RectTransformUtilities.DestroyChildren(parent.Object.Rectangle!);
        foreach (var item in items) AddChild(parent, template).SetData(item);
    }

    /// Copies an object and inserts the copy as its next sibling.
    public static SceneObject Clone(SceneObject source)
    {
        var copy = source.Copy(source.Parent);
        copy.SiblingIndex = source.SiblingIndex + 1;
        return copy;
    }

    public static T GetOrCreate<T>(SceneObject item) where T : Component, new() => item.GetOrAdd<T>();

    static SceneObject Copy(SceneObject template, SceneObject? parent, bool active)
    {
        bool own = template.ActiveSelf;
        template.ActiveSelf = active;
        try { return template.Copy(parent); }
        finally { template.ActiveSelf = own; }
    }
}
