namespace Hollyrest;

/// Store button for a box of seed packs. Once the purchase limit is reached, it shows the time until the next box.
public class StoreButtonSeedPackBox : StoreButton
{
    readonly LayoutPressHandler infoPressHandler = null!;
    readonly StoreButtonSeedPackBoxAnimation storeButtonSeedPackBoxAnimation = null!;
    readonly SceneObject refreshTimerGroup = null!;
    readonly Label refreshTimerLabel = null!;
    readonly SeedPackBoxGroup seedPackBoxGroup = null!;

    public int SeedPackBoxId => Rewards.FirstOrDefault().id;

    protected override bool UnpacksImmediately => true;

    public override void OnCreate()
    {
        base.OnCreate();
        infoPressHandler.OnPressed = () => CanvasManager.Instance?.OpenPopup<SeedPackBoxInformationPopup>(SeedPackBoxId);
    }

    public override void SetData(object? data)
    {
        base.SetData(data);
        seedPackBoxGroup.Picture = StoreItemData?.Image;
        seedPackBoxGroup.SetData(Rewards.FirstOrDefault());
        seedPackBoxGroup.Refresh();
    }

    public override void Refresh()
    {
        // The check mark stays until the purchase animation has ended.
        if (IsAnimating) return;
        base.Refresh();
        storeButtonSeedPackBoxAnimation.Set(StoreItemData?.IsClaimed == false);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (!UpdateRefreshTimer(refreshTimerGroup, refreshTimerLabel)) return;
        Engine.Get<StoreManager>()?.UpdateStoreListingsAsync();
        SetDirty();
    }
}
