namespace Hollyrest;

/// The potting bench: on it stands the plant that is growing, or a pot that waits for a seed.
public class NurtureCollectionHeaderLayout : Layout
{
    readonly NurtureOpenSelectionPopupLayout nurtureOpenSelectionPopupLayout = null!;
    readonly NurtureProgressLayout nurtureProgressLayout = null!;

    public override void OnCreate() => this.Listen(UIEvent.OnNurtureProgressPopupClosed, SetDirty, whileEnabled: true);

    public override void Refresh()
    {
        base.Refresh();
        var growing = NurtureUtils.GetGrowingCollection();
        if (growing is not null) nurtureProgressLayout.SetData(growing.GrowingGuid);
        nurtureProgressLayout.SetActive(growing is not null);
        nurtureOpenSelectionPopupLayout.SetActive(growing is null);
        if (growing is not null) nurtureProgressLayout.Refresh();
        else nurtureOpenSelectionPopupLayout.Refresh();
    }

    public override void Clear()
    {
        base.Clear();
        nurtureOpenSelectionPopupLayout.Clear();
        nurtureProgressLayout.Clear();
    }
}
