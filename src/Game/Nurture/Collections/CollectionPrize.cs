namespace Hollyrest;

static class CollectionPrize
{
    /// Lets it fly from there to the player's purse. False when there was none: what couldn't be claimed comes by itself once there is a line again.
    public static async Task<bool> Claim(NurtureCollectionData collection, SceneObject? from)
    {
        if (Engine.Get<NurtureManager>() is not { } manager) return false;
        var prize = await manager.TryClaimCollectionPrize(collection.Id);
        if (!Engine.IsRunning) return false;
        if (prize is not null) EffectsLayerController.Controller?.PlayCurrencyAnimation(prize, from.Exists() ? from.Position : null);
        EventManager.Invoke(UIEvent.OnNurtureCollectionClaimComplete);
        _ = Unpacking.Open(prize);
        return prize is not null;
    }
}
