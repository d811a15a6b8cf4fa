namespace Hollyrest;

/// One of the boxes that seed packs can be traded for.
public class NurtureSeedPackExchangeToggle : Layout
{
    public new sealed record Data(NurtureSeedPackExchangePopup Popup, int SeedPackBoxId);

    const float Seconds = 0.4f, Larger = 1.1f;

    readonly ImageLoader icon = null!;
    readonly Label title = null!;
    readonly SelectionAnimations selectionAnimations = null!;
    readonly UIAnalytics analytics = null!;

    Data? data;

    public int SeedPackBoxId => data?.SeedPackBoxId ?? 0;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var box = GlobalData.GameData?.SeedPackBoxes[SeedPackBoxId];
        title.Text = box?.ShortenedName ?? "";
        icon.SetData(AssetManager.GetPath(box?.BoxImageId ?? 0));
        analytics.Tap = $"{SeedPackBoxId}";
    }

    public void OnPressed() => data?.Popup.OnOptionPressed(this);

    public void Show(bool isSelected, bool isAnySelected)
    {
        if (isSelected) selectionAnimations.AnimateSelection(Seconds, Larger);
        else if (isAnySelected) selectionAnimations.AnimateUnselection(Seconds, 1, Ease.OutElastic);
        else selectionAnimations.AnimateDeselection(Seconds, Ease.OutElastic);
    }
}
