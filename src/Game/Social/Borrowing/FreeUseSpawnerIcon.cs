namespace Hollyrest;

/// Shows the lender's face at the foot of a borrowed item in the garden. A press selects the item's slot.
public class FreeUseSpawnerIcon : Layout
{
    const double PopSeconds = 0.4, PulseSeconds = 0.7;
    const float PulseScale = 1.25f;
    const int Pulses = 3;

    readonly UserProfileGroup face = null!;
    readonly SceneObject halo = null!;

    SpawnerIcon? icon;
    int previousItemId;
    Tween? growth;

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref icon);
        Hide();
    }

    void Hide()
    {
        TweenUtils.SafeKill(growth);
        previousItemId = -1;
        Object.ActiveSelf = false;
    }

    /// Shrinks and hides the face once the borrowed item is gone.
    void Leave()
    {
        if (previousItemId < 0) return;
        previousItemId = -1;
        ScaleTo(0, Ease.InBack).Then(() => Object.ActiveSelf = false);
    }

    Tween ScaleTo(float scale, Ease ease)
    {
        TweenUtils.SafeKill(growth);
        return growth = Object.ScaleTo(scale, PopSeconds).Ease(ease);
    }

    public void UpdateFreeUseSpawnerIcon()
    {
        if (icon is not { IsBorrowed: true } slot || Engine.Get<DesignManager>()?.Friends?.GetLender(slot.UserId) is not { } lender)
        {
            Leave();
            return;
        }
        // The previous lender stays visible until the new item has loaded and is in its place.
        if (slot is not { AssetLoadingFinished: true, ViewState: not IconViewState.ShowNone } || slot.GetSpawner() is not { IsFloating: false }) return;
        if (slot.ItemId == previousItemId) return;
        previousItemId = slot.ItemId;
        Object.ActiveSelf = true;
        face.SetData(lender);
        Object.LocalScale = default;
        ScaleTo(1, Ease.OutBack);
        var pulse = new Sequence();
        for (int i = 0; i < Pulses; i++)
            pulse.Append(halo.ScaleTo(PulseScale, PulseSeconds / 2).Ease(Ease.OutCubic)).Append(halo.ScaleTo(1, PulseSeconds / 2).Ease(Ease.InCubic));
        pulse.With(this);
    }

    public void OnPressed() => icon?.OnTagPressed();

    public override void Clear()
    {
        base.Clear();
        icon = null;
        face.Clear();
        Hide();
    }
}
