namespace Hollyrest;

/// Celebrates a plant that has just been grown, and shows its card.
public class NurtureCardUnlockPopup : NurtureCardPopup
{
    public new sealed class Data : NurtureCardPopup.Data
    {
        /// Whether there is a button to continue, which appears after the card.
        public bool Animating { get; init; }

        /// The garden item has never been won before.
        public bool IsNewUnlock { get; init; }
    }

    readonly SceneObject newPill = null!, continueButton = null!;

    NurtureCardUnlockPopupAnim Anim => Get<NurtureCardUnlockPopupAnim>()!;
    Data? Shown => PopupData as Data;

    public override void Refresh()
    {
        base.Refresh();
        newPill.ActiveSelf = Shown is { IsNewUnlock: true };
        AnalyticsUtils.GetUIAnalyticsData(Object)?.ScreenContent = newPill.ActiveSelf ? "new_distinct_item" : "duplicate_item";
        continueButton.ActiveSelf = Shown is { Animating: true };
    }

    protected override void OnPinLoaded() => Anim.OnPinLoaded();

    /// The last plant of a collection brings its prize.
    public override void Close()
    {
        base.Close();
        if (Shown is { IsNewUnlock: true, CollectionData: { IsCompleted: true } collection })
            CanvasManager.Instance?.OpenPopup<NurtureRegionCompletionPopup>(collection);
    }
}
