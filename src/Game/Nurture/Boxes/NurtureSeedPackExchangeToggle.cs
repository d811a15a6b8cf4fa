namespace Hollyrest;

/// One of the boxes that seed packs can be traded for.
public class NurtureSeedPackExchangeToggle : Layout<NurtureSeedPackExchangeToggle.Data>
{
    public new sealed record Data(NurtureSeedPackExchangePopup Popup, int SeedPackBoxId);

    const float Seconds = 0.4f, SelectedScale = 1.25f;

    readonly ImageLoader icon = null!;
    readonly Label title = null!;
    readonly SelectionAnimations selectionAnimations = null!;
    readonly UIAnalytics analytics = null!;

    public int SeedPackBoxId => Shown?.SeedPackBoxId ?? 0;

    protected override void Take(Data data)
    {
        var box = GlobalData.GameData?.SeedPackBoxes[SeedPackBoxId];
        title.Text = box?.ShortenedName ?? "";
        icon.SetData(AssetManager.GetPath(box?.BoxImageId ?? 0));
        analytics.Tap = $"{SeedPackBoxId}";
    }

    public void OnPressed() => Shown?.Popup.OnOptionPressed(this);

    public void Show(bool isSelected, bool isAnySelected)
    {
        if (isSelected) selectionAnimations.AnimateSelection(Seconds, SelectedScale);
        else if (isAnySelected) selectionAnimations.AnimateUnselection(Seconds, 1, Ease.OutElastic);
        else selectionAnimations.AnimateDeselection(Seconds, Ease.OutElastic);
    }
}
