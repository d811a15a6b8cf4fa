using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Lets the player start a random plant of a collection, which the server chooses, with boosts if wanted.
public class NurtureStartGrowFromCollectionLayout : Layout
{
    readonly ImageLoader seedPackImage = null!;
    readonly NurtureGrowButton button = null!;
    readonly SceneObject invitation = null!, outOfCurrencyText = null!;
    readonly NUFTarget nufTarget = null!;

    NurtureCollectionData? collection;

    static LineItem DefaultCost => new(Table.Currency, Currency.Water, GameConstants.Configs.Nurture.InitialStageCost);

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref collection)) return;
        base.SetData(data);
        seedPackImage.SetData(AssetManager.GetPath(collection.CMSData?.SeedPackImageId ?? 0));
        button.SetData(new NurtureGrowButton.Data
        {
            LookEnabled = NurtureUtils.CanStartNurture,
            IsButtonEnabled = NurtureUtils.CanStartNurture,
            OnPressed = OnGrowPressed,
        });
    }

    public override void Refresh()
    {
        base.Refresh();
        outOfCurrencyText.ActiveSelf = !(invitation.ActiveSelf = NurtureUtils.CanStartNurture());
        button.SetMissingText(DefaultCost);
        button.Refresh();
    }

    public void SetTarget(string target) => nufTarget.SetTarget(target);

    public void OnGrowPressed()
    {
        if (collection is null || CanvasManager.Instance is not { } canvas) return;
        if (NUFManager.IsActive("NUFNurture")) Engine.Get<NurtureManager>()?.TryOpenCollection(collection.Id, false, false);
        else if (!NUFManager.GetFlag(SaveKeys.NUFFlags.HasUsedNurtureBoost, false)) canvas.OpenPopup<IntroBoostPopup>(collection);
        else if (!NurtureUtils.IsGrowingAny()) canvas.OpenPopup<NurtureGrowPopup>(collection);
    }

    public override void Clear()
    {
        base.Clear();
        seedPackImage.Clear();
    }
}
