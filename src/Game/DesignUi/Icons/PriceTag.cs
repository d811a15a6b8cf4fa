using System.Collections;

namespace Hollyrest;

/// Price tag over a previewed item. It shows the cost, or that the purchase of the same item in another slot includes this piece; a press selects the slot.
public class PriceTag : Layout
{
    /// Scale during the tutorial, so that beginners can't miss the tag.
    const float LargeScale = 1.6f;

    readonly SceneObject priceTag = null!, root = null!;
    readonly Box gradientBG = null!;
    readonly Label price = null!;
    readonly PriceTagAnimation priceTagAnimation = null!;
    readonly RepeatingLightSheenAnimation lightSheen = null!;

    /// Anchor for the event token that the purchase of the item earns.
    public readonly SceneObject TokenPlace = null!;

    SpawnerIcon? icon;
    Routine? appearing;
    Sequence? leaving;

    public float Scale => root.LocalScale.X;

    /// Whether the tutorial keeps the tag in sight, and its button disabled.
    public bool Frozen { get; private set; }

    public bool IsPreview => !NUFManager.IsFreeItemsEnabled && icon is { IsPreview: true } && icon.GetSpawner() is not null;

    public override void OnStart() => SetScale(!NUFManager.IsOver);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref icon)) return;
        priceTag.ActiveSelf = false;
        Get<NUFTarget>()?.SetTarget($"priceTag{Index}");
        UpdateTypeVisual();
    }

    public override void Clear()
    {
        base.Clear();
        priceTag.ActiveSelf = false;
        icon = null;
    }

    public void UpdateTypeVisual()
    {
        if (icon is not null) gradientBG.Gradient = GameConstants.SpawnerGradients.For(icon.IsRequired);
    }

    public void SetScale(bool large) => root.LocalScale = new(large ? LargeScale : 1);

    public void UpdatePriceTag()
    {
        if (icon is null || !Object.IsActive) return;
        if (!IsPreview || icon.ViewState == IconViewState.ShowNone || icon.GetSpawner() is { IsFloating: true })
        {
            CancelPriceTagAnim();
            return;
        }
        price.Text = icon.IsPaidElsewhere ? Loc.Get("Design_Included") : TextFormat.ToLabel(GlobalData.GameData?.Items[icon.ItemId]?.Costs);
        TweenUtils.SafeKill(leaving);
        priceTag.ActiveSelf = true;
        if (appearing is not { IsRunning: true }) appearing = Run(PlayWhenLoaded());
    }

    IEnumerator PlayWhenLoaded()
    {
        yield return Wait.While(() => icon?.IsLoadingAsset == true);
        if (priceTag.ActiveSelf) priceTagAnimation.Play();
    }

    public void CancelPriceTagAnim()
    {
        appearing?.Stop();
        if (leaving is not { IsActive: true }) leaving = priceTagAnimation.Finalize(() => priceTag.ActiveSelf = false);
    }

    public void Freeze(bool frozen)
    {
        Frozen = frozen;
        if (frozen) priceTagAnimation.Pause();
        else priceTagAnimation.Resume();
    }

    public void Shine() => lightSheen.PlayOnce();

    public void OnButtonPressed()
    {
        if (!Frozen) icon?.OnTagPressed();
    }
}
