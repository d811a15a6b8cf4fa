using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Starts a plant of a collection, with the boosts that the player wants to use.
public class NurtureGrowPopup : Panel
{
    const string LinkToBoostStore = "hollyrest://hollyrestapp/StorePopup?target=Boost_skip_to_sprout&offset=225";
    const double AutoSelectDelay = 0.3;

    static readonly Dictionary<int, string> productIds = new() { [Currency.BoostSprout] = "Boost_skip_to_sprout", [Currency.GuaranteeNew] = "Boost_NonDupe" };

    readonly NurtureBoostLayout sproutBoostGroup = null!, guaranteeNewBoostGroup = null!;
    readonly List<int> selectedBoost = [];

    /// How many of each boost the player had when last seeing this popup. A boost bought since then is selected automatically.
    readonly Dictionary<int, long> purchaseCounts = [];

    NurtureCollectionData? collection;

    static IEnumerable<NurtureData> PlantsOf(NurtureCollectionData collection) =>
        Engine.Get<NurtureManager>() is { } manager ? (collection.CMSData?.NurtureIds ?? []).Select(manager.GetNurtureData) : [];

    static LineItem Owned(int boost) => GlobalData.UserData?.Inventory?.GetLineItem(Table.Currency, boost) ?? new(Table.Currency, boost, 0);

    public override void SetData(object? data)
    {
        if (!CheckData(data, ref collection)) return;
        base.SetData(data);
        Show(sproutBoostGroup, Boost(Currency.BoostSprout));
        Show(guaranteeNewBoostGroup, Boost(Currency.GuaranteeNew, () => CanGuaranteeNewPlant(collection)));
        SelectIfPurchaseCountIncreased(Currency.BoostSprout);
        if (CanGuaranteeNewPlant(collection)) SelectIfPurchaseCountIncreased(Currency.GuaranteeNew);
        EventManager.Invoke(NUFEvent.OnNurtureGrowPopupOpened);
    }

    /// Hides a boost that the player neither has nor can buy.
    static void Show(NurtureBoostLayout row, NurtureBoostLayout.Data boost)
    {
        row.SetData(boost);
        row.Object.ActiveSelf = boost.LineItem.c > 0 || boost.StoreItemData is not null;
    }

    NurtureBoostLayout.Data Boost(int id, Func<bool>? isSelectable = null) => new()
    {
        IsBoostSelected = selectedBoost.Contains,
        IsBoostSelecteable = isSelectable,
        OnPress = OnBoostSelected,
        OnUnselectablePress = isSelectable is null ? null : OnUnselectableBoostPressed,
        UnselectableText = GetUnavailableReason(collection) is { } reason ? Loc.Get(reason.Short) : "",
        LineItem = Owned(id),
        StoreItemData = Engine.Get<StoreManager>()?.GetStoreItemData(productIds[id]),
    };

    public static bool CanGuaranteeNewPlant(NurtureCollectionData? collection) => GetUnavailableReason(collection) is null;

    /// Text keys that explain why no new plant can be guaranteed: a short one below the boost, a long one for a tap on it. Null if it can.
    static (string Short, string Long)? GetUnavailableReason(NurtureCollectionData? collection) => collection switch
    {
        { IsCompleted: true } => ("Nurture_AllPlantsDiscovered", "Nurture_AllPlantsGrown"),
        not null when PlantsOf(collection).All(static plant => plant.IsFound) => ("Nurture_AllPlantsDiscovered", "Nurture_AllPlantsFound"),
        not { Progress: > 0 } => ("Nurture_NoPlantsDiscovered", "Nurture_NoPlantsGrown"),
        _ when !PlantsOf(collection).Any(static plant => plant.HasSeedPackToSpare) => ("Nurture_NoSeedsToSpare", "Nurture_NoSeedsToSpareHint"),
        _ => null,
    };

    public override void Refresh()
    {
        base.Refresh();
        sproutBoostGroup.Refresh();
        guaranteeNewBoostGroup.Refresh();
    }

    async void SelectIfPurchaseCountIncreased(int boost)
    {
        await Wait.Seconds(AutoSelectDelay);
        if (!this.Exists()) return;
        var owned = Owned(boost);
        if (purchaseCounts.TryGetValue(boost, out long before) && before < owned.c && !selectedBoost.Contains(boost)) OnBoostSelected(boost);
        purchaseCounts[boost] = owned.c;
    }

    /// Selects or deselects a boost. A player who has none is led to the store instead.
    public void OnBoostSelected(int id)
    {
        EventManager.Invoke(NUFEvent.OnNurtureBoostSelected);
        if (Owned(id).c < 1)
        {
            Engine.Get<LinkManager>()?.HandleLink(LinkToBoostStore);
            return;
        }
        if (!selectedBoost.Remove(id)) selectedBoost.Add(id);
        SetDirty();
    }

    void OnUnselectableBoostPressed()
    {
        if (GetUnavailableReason(collection) is { } reason) EventManager.Invoke(UIEvent.PopupWarningMessage, Loc.Get(reason.Long));
    }

    public void OnGrowPressed()
    {
        if (collection is not null)
            Engine.Get<NurtureManager>()?.TryOpenCollection(collection.Id,
                selectedBoost.Contains(Currency.BoostSprout), selectedBoost.Contains(Currency.GuaranteeNew));
        if (selectedBoost.Count > 0) NUFManager.SaveFlag(SaveKeys.NUFFlags.HasUsedNurtureBoost, true);
        base.OnClosePressed();
        EventManager.Invoke(NUFEvent.OnNurtureGrowPopupClosed);
        selectedBoost.Clear();
        foreach (int boost in productIds.Keys) purchaseCounts[boost] = Owned(boost).c;
    }

    /// The popup can only be left with its button.
    public override void OnClosePressed() { }
    public override bool OnBackPressed() => true;
}
