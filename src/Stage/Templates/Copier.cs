namespace Stage;

/// Copies an object with everything below it. Under a template the copy is one too.
static class Copier
{
    public static SceneObject Copy(SceneObject source, SceneObject? under)
    {
        Arrangement.RunLayoutPass();
        var clones = new CloneMap();
        var copy = Build(source, under, clones);
        Fill(source, copy, clones);
        if (!copy.IsTemplate) copy.Animate();
        return copy;
    }

    static SceneObject Build(SceneObject source, SceneObject? under, CloneMap clones)
    {
        var copy = source.CopyShallow(under);
        clones.Add(source, copy);
        foreach (var component in source.Components) copy.AttachComponent((Component)Members.Of(component.GetType()).Create());
        foreach (var child in source.Children)
            if (!child.IsDestroyed) Build(child, copy, clones);
        return copy;
    }

    /// Copies the members once the whole tree exists, so that references can be mapped to the copied objects.
    static void Fill(SceneObject source, SceneObject copy, CloneMap clones)
    {
        for (int i = 0; i < source.Components.Count; i++) Fill(source.Components[i], copy.Components[i], clones);
        for (int i = 0, at = 0; i < source.Children.Count; i++)
            if (!source.Children[i].IsDestroyed) Fill(source.Children[i], copy.Children[at++], clones);
    }

    static void Fill(Component from, Component to, CloneMap clones)
    {
        to.Traits = from.Traits;
        try
        {
            // Fields first, since the setters of other members may use them to reach a child.
            foreach (var trait in from.Traits)
                if (trait is Member) trait.Copy(from, to, clones);
            foreach (var member in Members.Of(from.GetType()).Kept) member.Copy(from, to, clones);
            foreach (var trait in from.Traits)
                if (trait is not Member) trait.Copy(from, to, clones);
        }
        catch (Exception exception) { Guard.Report(to, exception); }
    }
}
