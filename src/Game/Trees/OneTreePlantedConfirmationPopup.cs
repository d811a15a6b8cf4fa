using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Thanks the player for planting a tree, and shows it growing between trees of other players. The data is a list of their user ids.
public class OneTreePlantedConfirmationPopup : Panel
{
    const double GrowDelay = 0.5, GrowSeconds = 0.9, NameDelay = 1.5, NameIntervalSeconds = 0.25, NameSeconds = 0.35;

    readonly ImageLoader wood = null!, ownTree = null!;

    /// The player's tree. Its pivot is on the ground, so that it grows out of the soil.
    readonly SceneObject sapling = null!;
    readonly TreeOwnerLabel own = null!;
    readonly List<TreeOwnerLabel> neighbours = [];

    List<int>? planterIds;

    IEnumerable<TreeOwnerLabel> OwnerLabels => neighbours.Prepend(own);

    public override void SetData(object? data)
    {
        base.SetData(data);
        planterIds = data as List<int>;
        wood.SetData(Images.GetImage(Images.WoodId));
        ownTree.SetData(Images.GetImage(Images.OwnTreeId));
        own.Show(GlobalData.UserData?.Profile, StringConstants.Friends.You);
        foreach (var one in neighbours) one.SetActive(false);
        ShowNeighbours();
    }

    async void ShowNeighbours()
    {
        if (planterIds is not { Count: > 0 } asked || Engine.Get<UserManager>() is not { } users) return;
        var profiles = await users.FetchProfiles(asked);
        if (!this.Exists() || planterIds != asked) return;
        foreach (var (one, profile) in neighbours.Zip(profiles.OfType<ProfileData>())) one.Show(profile, profile.Name);
    }

    public override void Open()
    {
        base.Open();
        sapling.LocalScale = default;
        foreach (var one in OwnerLabels) one.Object.LocalScale = default;
        GrowOnceLoaded();
    }

    async void GrowOnceLoaded()
    {
        await Wait.While(() => wood.IsPending || ownTree.IsPending);
        if (this.Exists() && IsActiveAndEnabled) Grow();
    }

    void Grow()
    {
        var sequence = new Sequence().With(this).Insert(GrowDelay, sapling.ScaleTo(1, GrowSeconds).Ease(Ease.OutBack));
        foreach (var (i, one) in OwnerLabels.Index())
            sequence.Insert(NameDelay + i * NameIntervalSeconds, one.Object.ScaleTo(1, NameSeconds).Ease(Ease.OutBack));
    }

    public void OnCloseButtonPressed() => OnClosePressed();

    /// Continues with what has waited for this popup: seed pack boxes, and the next tree.
    public override void OnClosePressed()
    {
        base.OnClosePressed();
        EventManager.Invoke(UIEvent.TrySeedPackBoxDequeue);
        Engine.Get<OTPManager>()?.TryOpenPurchasePopup(pushPopup: false);
    }

    public override void Clear()
    {
        base.Clear();
        planterIds = null;
        wood.Clear();
        ownTree.Clear();
    }
}
