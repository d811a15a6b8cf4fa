namespace Hollyrest;

/// Header above the screens. Its elements are created when a screen first needs them, and reused by later screens.
public class HeaderLayout : Layout
{
    readonly SceneObject bg = null!, darkGradient = null!, shadow = null!, left = null!, center = null!, right = null!;
    readonly Dictionary<string, SceneObject> instances = [];

    /// Takes a screen. One without settings leaves the header as it is.
    public override void SetData(object? data)
    {
        base.SetData(data);
        if ((data as SceneObject)?.Get<HeaderSettings>() is { } settings) SetHeaders(settings);
    }

    public void SetHeaders(HeaderSettings settings)
    {
        Object.ActiveSelf = settings.Style != HeaderSettings.Styles.None;
        darkGradient.ActiveSelf = settings.Style == HeaderSettings.Styles.Clear;
        bg.ActiveSelf = !darkGradient.ActiveSelf;
        shadow.ActiveSelf = settings.Style != HeaderSettings.Styles.Simple;
        foreach (var one in instances.Values) one.ActiveSelf = false;
        Fill(left, settings.Left, settings.Style);
        Fill(center, settings.Center, settings.Style);
        Fill(right, settings.Right, settings.Style);
    }

    void Fill(SceneObject group, List<SceneObject> templates, HeaderSettings.Styles style)
    {
        foreach (var template in templates)
        {
            if (!instances.TryGetValue(template.Name, out var instance)) instances[template.Name] = instance = template.Copy(group);
            instance.SetParent(group);
            instance.SiblingIndex = int.MaxValue;
            instance.ActiveSelf = true;
            foreach (var element in instance.AllBelow<IHeaderElement>(inactive: true)) element.SetStyle(style);
            instance.Get<Layout>()?.SetDirty();
        }
    }
}
