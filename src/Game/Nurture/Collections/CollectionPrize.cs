namespace Hollyrest;

static class CollectionPrize
{
    /// Claims the prize of a collection, which flies from the given object to the player's balance. False if the claim failed; it is retried later.
    public static async Task<bool> Claim(NurtureCollectionData collection, SceneObject? from)
    {
        if (Engine.Get<NurtureManager>() is not { } manager) return false;
        var prize = await manager.TryClaimCollectionPrize(collection.Id);
        if (!Engine.IsRunning) return false;
        if (prize is not null) EffectsLayerController.Controller?.PlayCurrencyAnimation(prize, from.Exists() ? from.Position : null);
        EventManager.Invoke(UIEvent.OnNurtureCollectionClaimComplete);
        _ = RewardOpener.Open(prize);
        return prize is not null;
    }
}
