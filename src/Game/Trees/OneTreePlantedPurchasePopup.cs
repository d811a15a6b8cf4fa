using Kinloft.Client.Services;
using Kinloft.Common;
using Verrow.Common.OneTreePlanted;
using static Hollyrest.GameConstants;
using static Hollyrest.StringConstants;
using static Verrow.Common.OneTreePlanted.OneTreePlantedEnums;

namespace Hollyrest;

/// Lets the player choose a region for a tree, and plants it there.
public class OneTreePlantedPurchasePopup : Panel
{
    const float Spacing = 14;

    readonly Label infoLabel = null!;
    readonly ImageLoader treeImage = null!;
    readonly Layout regionButtonLayout = null!, labelLayout = null!;
    readonly Container container = null!;
    readonly Button claimedPill = null!;

    OneTreePlantedStatusData? data;

    /// The chosen region. Unselected plants the tree wherever there is room.
    public OneTreePlantedLocation CurrentLocation { get; private set; }

    public override void OnEnable() => EventManager.Invoke(AudioEvent.OnOneTreePlanted);

    public override void SetData(object? data)
    {
        base.SetData(data);
        CheckData(data, ref this.data);
        CurrentLocation = OneTreePlantedLocation.Unselected;
        treeImage.SetData(Images.GetImage(Images.OTPIconId));
        infoLabel.Text = string.Format(OTP.PurchaseInfo, "<b><i>", "</i></b>");
    }

    public override void Refresh()
    {
        base.Refresh();
        TreeRegionButtonData[] regions = [.. Enum.GetValues<OneTreePlantedLocation>().Zip(OTP.RegionSelectionNames, ToButton)];
        container.Clear();
        container.ChildLayout = new ListLayout(new(0, Spacing), new(8, 8));
        container.Push(regions[0], regionButtonLayout);
        container.Push(OTP.OrChoose, labelLayout);
        container.PushList(regions.Skip(1), regionButtonLayout);
        container.RefreshLayouts();

        static TreeRegionButtonData ToButton(OneTreePlantedLocation region, string name) => new(
            region == OneTreePlantedLocation.Unselected ? OTP.PlantWhereMostNeeded : name,
            Images.GetImage(OTP.RegionImagesDict[$"{region}"]),
            region);
    }

    public void OnRegionPressed(OneTreePlantedLocation region)
    {
        CurrentLocation = region;
        container.Refresh();
    }

    public void OnClaimButtonPressed() => _ = Busy.While(claimedPill, ClaimTree());

    /// Plants the tree. If the response was lost, the player's wallet shows whether the tree was planted.
    /// Without a connection the popup closes, and a tree that is left is offered again later.
    async Task ClaimTree()
    {
        if (Engine.Get<OTPManager>() is not { } trees) return;
        var (before, location) = (trees.UserTrees, CurrentLocation);
        EventManager.Invoke(AnalyticsEvent.OnOTPConsume);
        var answer = await OneTreePlantedServices.Claim(location, AnalyticsManager.GTI?.VerrowAnalyticsData);
        await trees.ClaimTrees(answer.IsSuccess);
        if (!this.Exists() || !IsActiveAndEnabled) return;
        bool isAnswered = RetriedRequests.IsFinalResponse(answer);
        if (answer.IsSuccess || !isAnswered && trees.UserTrees < before)
        {
            Thank(answer.Data, location);
            return;
        }
        // The player has planted the tree on another device.
        bool isPlantedElsewhere = isAnswered && trees.UserTrees == 0;
        if (!isAnswered || isPlantedElsewhere)
        {
            OnClosePressed();
            EventManager.Invoke(UIEvent.OnOtpPurchasePopupClosed);
            EventManager.Invoke(UIEvent.TrySeedPackBoxDequeue);
            trees.OfferTreesWhenOnline();
        }
        if (isPlantedElsewhere) CanvasManager.Instance?.Message(OTP.AlreadyPlanted);
        else ErrorUtils.HandleError(answer.Error, showDefaultError: true);
    }

    void Thank(OneTreePlantedStatusResponse? planted, OneTreePlantedLocation location)
    {
        OnClosePressed();
        if (Configs.OtpClaimedShare)
        {
            var count = planted?.CommunityCount ?? data?.CommunityCount ?? 0;
            var moment = new ShareOTPMomentPopup.Data(OTP.RegionMap[$"{location}"], count, location == OneTreePlantedLocation.Unselected);
            CanvasManager.Instance?.OpenPopup<ShareOTPMomentPopup>(moment);
        }
        else
        {
            List<int> others = [.. (planted?.UsersStatus ?? []).Keys.Where(static id => id != GlobalData.UserId)];
            CanvasManager.Instance?.OpenPopup<OneTreePlantedConfirmationPopup>(others);
        }
        EventManager.Invoke(UIEvent.OnOtpPurchasePopupClosed);
    }

    /// The back key does nothing, since the tree has to be planted.
    public override bool OnBackPressed() => true;
}
