namespace Hollyrest;

/// A seed pack that the player can select. A check mark shows that its plant was grown before.
public class NurtureSelectionLayout : Layout
{
    /// CanShowGrownAnimation returns whether the plant's check mark may expand to show its label. OnNurtureSelected returns whether the press was accepted.
    public new sealed record Data(NurtureData NurtureData, Func<int, bool> CanShowGrownAnimation, Func<NurtureData, bool> OnNurtureSelected);

    const float CollapsedSize = 1, ExpandedSize = 1.06f;
    const double Seconds = 0.25;

    /// Width of the check mark, without and with its label.
    const float CheckmarkWidth = 42, CheckmarkWidthWithLabel = 125;

    readonly NurtureSeedPackGroup seedPackGroup = null!;
    readonly SceneObject selectedOverlay = null!, grownCheckmark = null!, newPill = null!;
    readonly ExpandOutAndInAnimation grownAnimation = null!;

    Data? data;

    public override void OnCreate() => this.Listen(GameEvent.NurtureSelected, ShowSelection, whileEnabled: true);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref this.data)) seedPackGroup.SetData(this.data.NurtureData);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data?.NurtureData is not { } plant) return;
        seedPackGroup.Refresh();
        newPill.ActiveSelf = NurtureUtils.IsNurtureNew(plant.Id) && !SeenSeedPacks.Contains(plant);
        grownCheckmark.ActiveSelf = plant.IsCompleted;
        ShowGrown(isExplained: plant.IsCompleted && data.CanShowGrownAnimation(plant.Id));
        ShowSelection();
    }

    void ShowGrown(bool isExplained)
    {
        if (isExplained)
            grownAnimation.Show(CheckmarkWidthWithLabel, CheckmarkWidth, duration: 0.8f, hideDuration: 0.5f, Ease.OutBack, showDelay: 0.5f, hideDelay: 1.5f);
        else
            grownAnimation.HideImmediate(CheckmarkWidth);
    }

    void ShowSelection()
    {
        bool isSelected = data is not null && Engine.Get<NurtureSelectionManager>()?.SelectedNurtureId == data.NurtureData.Id;
        selectedOverlay.ActiveSelf = isSelected;
        seedPackGroup.ScaleTo(isSelected ? ExpandedSize : CollapsedSize, Seconds).Ease(Ease.OutBack);
    }

    public void OnPressed() => data?.OnNurtureSelected(data.NurtureData);

    public override void Clear()
    {
        base.Clear();
        seedPackGroup.Clear();
    }
}
