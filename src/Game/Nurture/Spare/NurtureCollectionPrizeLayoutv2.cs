namespace Hollyrest;

/// Row for a collection's prize, with a button to claim it once the collection is complete.
public class NurtureCollectionPrizeLayoutv2 : Layout
{
    public new sealed record Data(NurtureCollectionData CollectionData, Action? OnClaim);

    readonly Label text = null!;
    readonly Button claimButton = null!;

    Data? data;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (CheckData(data, ref this.data)) claimButton.SetActive(false);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (data?.CollectionData is not { } collection) return;
        text.Text = collection.IsCompleted ? StringConstants.Nurture.YouCompletedCollection : StringConstants.Nurture.CompleteTheCollection;
        claimButton.SetActive(collection.IsPrizeClaimable);
    }

    public async void OnClaimPressed()
    {
        if (data is not { } claimed) return;
        if (!await Busy.While(claimButton, CollectionPrize.Claim(claimed.CollectionData, Object)) || !this.Exists()) return;
        claimButton.SetActive(false);
        claimed.OnClaim?.Invoke();
    }
}
