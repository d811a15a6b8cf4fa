namespace Hollyrest;

/// Base of the badges that show the number of new things on a tab.
public abstract class TabBadge : Layout
{
    protected SelectorTab SelectorTab => field ??= Get<SelectorTab>()!;

    public override void OnEnable() => SetDirty();

    protected void Show(int count, Color color)
    {
        SelectorTab.SetBadge(count);
        SelectorTab.SetBadgeColor(color);
    }

    protected void Show(string icon, Color color)
    {
        SelectorTab.SetBadge(icon);
        SelectorTab.SetBadgeColor(color);
    }
}
