using System.Collections;
using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// Shows the seed packs from an opened box: they come out one after the other, and fly to the nursery in the end.
public class NurtureSeedPackBoxPopup : Panel
{
    public sealed class PopupData
    {
        public int BoxId { get; set; }
        public SeedPackBoxCMSData? BoxCMSData { get; set; }

        /// A plant for each pack; it may be the same one twice.
        public List<int> NurtureIds { get; set; } = [];

        public bool WasSentByFriend { get; set; }
        public int SenderID { get; set; }
    }

    /// Name of the tutorial flow for the first planting.
    public const string FirstPlantingFlow = "NUFNurturePrimary";

    const int Attempts = 3;
    const double MaxWaitSeconds = 3, SecondsBetweenAttempts = 0.5;

    readonly NurtureSeedPack3dGroup seedPackGroup = null!;
    readonly NurtureMultiSeedPack3dLayout multiSeedPack3dLayout = null!;

    /// Images of the box: its back, its front, the mask that cuts the front along the rim, and the other seed packs inside.
    readonly ImageLoader emptyBoxImageBack = null!, emptyBoxImageFront = null!, emptyBoxImageFrontMask = null!, emptyBoxImageBackgroundSeedpacks = null!;

    readonly PendingBlocker pendingBlocker = null!;
    readonly Label claimLabel = null!;
    readonly NurtureSeedPackBoxExchangeLayout exchangeLayout = null!;
    readonly SceneObject senderContent = null!;
    readonly ImageLoader senderPic = null!;
    readonly Portrait senderFace = null!;
    readonly Label senderName = null!, collectedMessage = null!, requestCancelledMessage = null!;

    PopupData? data;
    Routine? opening;

    /// Whether closing the popup plants the first seed at once: only in the tutorial, and only while nothing has been planted.
    bool shouldPlantOnClose;

    public readonly NurtureSeedPack3dView View = null!;

    NurtureSeedPackBoxPopupAnim PopupAnim => Get<NurtureSeedPackBoxPopupAnim>()!;

    public List<NurtureData> NurtureDatas { get; private set; } = [];
    public bool IsMulti => data is { NurtureIds.Count: > 1 };
    public bool IsNurtureNew => data is { NurtureIds: [var first, ..] } && NurtureUtils.IsNurtureNew(first);

    /// The plant whose seed pack the player has requested from friends, by id; 0 for none, or if a friend has sent this box.
    public int RequestedNurtureId { get; private set; }
    public bool ReceivedRequestedSeedPack { get; private set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType<PopupData>(data, out var given)) return;
        this.data = given;
        (NurtureDatas, shouldPlantOnClose) = ([], false);
        given!.BoxCMSData ??= GlobalData.GameData?.SeedPackBoxes[given.BoxId];
        if (given.BoxCMSData is null || Engine.Get<NurtureManager>() is not { } manager) return;
        NurtureDatas = given.NurtureIds.ConvertAll(manager.GetNurtureData);
        if (NurtureDatas is not [var first, ..]) return;
        UpdateSeedPackView(first);
        multiSeedPack3dLayout.SetData(new NurtureMultiSeedPack3dLayout.Data(View, [.. given.NurtureIds]));
        shouldPlantOnClose = NUFManager.IsActive(FirstPlantingFlow) && manager is { AllProgressCount: 0, IsGrowPending: false };
        claimLabel.Text = shouldPlantOnClose ? StringConstants.Nurture.Grow : StringConstants.Claim;
        exchangeLayout.SetData(first);
        SetAnalytics(first);
        EventManager.Invoke(GameEvent.SeedPackBoxOpened, given.NurtureIds);
        EventManager.Invoke(NUFEvent.SeedPackBoxOpened);
        ShowSource(given);
    }

    void SetAnalytics(NurtureData first)
    {
        if (AnalyticsUtils.GetUIAnalyticsData(Object) is not { } record) return;
        int most = NurtureDatas.Max(static plant => plant.GetSeedPackCount()), enough = GameConstants.Configs.Nurture.TradeInMinSeeds;
        record.SetScreen(most >= enough ? "self_trade_initiate" : most > 1 ? "seedpack_duplicate" : "seedpack_collected");
        record.ScreenSubcategory = most >= enough ? "seed_self_tradeup" : "collection_box";
        record.ScreenType = most > enough ? UIScreenType.Popup : UIScreenType.Screen;
        (record.InteractionType, record.InteractionObject) = (most > 1 ? UIInteractionType.Tap : UIInteractionType.Load, $"{first.Id}");
    }

    public override void Open()
    {
        if (NurtureDatas.Count > 0) opening = Run(OpenBox());
    }

    /// Cancels the opening of a box whose popup is closed while its images are still loading.
    public void CancelOpening()
    {
        opening?.Stop();
        pendingBlocker.Clear();
    }

    /// Waits for the images of the box and the print of the seed pack, so that neither is shown blank, and then starts the opening animation. A bad connection
    /// delays it by at most three seconds.
    IEnumerator OpenBox()
    {
        pendingBlocker.Block(true, 0);
        double end = Loop.Now + MaxWaitSeconds;
        for (int attempt = 1; attempt <= Attempts && Loop.Now < end && !Pictures.All(static one => one.HasImage); attempt++)
        {
            if (attempt > 1) yield return Wait.Seconds(SecondsBetweenAttempts);
            LoadPictures();
            while (Pictures.Any(static one => one.IsPending) && Loop.Now < end) yield return null;
        }
        while (!View.IsPackPrinted && Loop.Now < end) yield return null;
        pendingBlocker.Clear();
        PopupAnim.OpenSeedPackSequence();
    }

    ImageLoader[] Pictures => [emptyBoxImageBack, emptyBoxImageFront, emptyBoxImageFrontMask, emptyBoxImageBackgroundSeedpacks];

    void LoadPictures()
    {
        foreach (var one in Pictures) one.Clear();
        int box = data?.BoxCMSData?.BoxImageEmptyId is > 0 and var own ? own : GameConstants.Images.EmptySeedBoxId;
        foreach (var side in (ImageLoader[])[emptyBoxImageBack, emptyBoxImageFront]) side.SetData(GameConstants.Images.GetImage(box));
        emptyBoxImageFrontMask.SetData(GameConstants.Images.GetImage(GameConstants.Images.SeedBoxFrontId));
        emptyBoxImageBackgroundSeedpacks.SetData(GameConstants.Images.GetImage(GameConstants.Images.SeedBoxPacketsId));
    }

    void ShowSource(PopupData given)
    {
        senderContent.ActiveSelf = given.WasSentByFriend;
        collectedMessage.SetActive(!given.WasSentByFriend);
        var request = Engine.Get<NurtureGiftingManager>()?.AskForGiftStatus;
        RequestedNurtureId = given.WasSentByFriend ? 0 : request?.RequestedSeedPack.id ?? 0;
        ReceivedRequestedSeedPack = !given.WasSentByFriend && request is { IsRequesting: true } && given.NurtureIds.Contains(RequestedNurtureId);
        requestCancelledMessage.SetActive(ReceivedRequestedSeedPack);
        requestCancelledMessage.Text = StringConstants.Nurture.SeedPackReceivedAndRequestCancelled;
        if (given.WasSentByFriend) ShowSender(given.SenderID);
        else _ = Engine.Get<NurtureGiftingManager>()?.FetchAskForSeedPackStatus();
    }

    /// Shows the sender's profile from the friends list if it is there, and again once the server has sent it.
    void ShowSender(int id)
    {
        senderFace.Seed = $"{id}";
        Show(Engine.Get<FriendsManager>()?.Find(id)?.Profile);
        _ = Engine.Get<UserManager>()?.FetchProfileWithRetries(id, sender => { if (this.Exists() && data?.SenderID == id) Show(sender); });

        void Show(ProfileData? sender)
        {
            GameConstants.Images.SetUserProfileImage(sender, senderPic);
            senderName.Text = sender?.Name ?? "";
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        seedPackGroup.Refresh();
        multiSeedPack3dLayout.Refresh();
    }

    public void UpdateSeedPackView(NurtureData plant)
    {
        seedPackGroup.SetData(plant.Id);
        seedPackGroup.Refresh();
        View.SetData(plant);
    }

    public Sequence MultiShowSequence() => multiSeedPack3dLayout.ShowSequence();
    public Sequence MultiHideSequence() => multiSeedPack3dLayout.HideSequence();

    /// Closing claims nothing: the seed packs are already in the inventory.
    public override void OnClosePressed()
    {
        if (Engine.Get<NurtureManager>() is { } manager)
        {
            if (shouldPlantOnClose) _ = manager.TryStartNurture(data?.NurtureIds.FirstOrDefault() ?? 0);
            // The collections may show their "new" banner again, which appears once per session. The player can only see it now that this popup closes.
            foreach (var plant in NurtureDatas) manager.NewBannersShownThisSession.Remove(plant.CMSData?.CollectionId ?? 0);
        }
        EventManager.Invoke(GameEvent.SeedPackBoxClosed, data?.NurtureIds);
        base.OnClosePressed();
    }

    public override void Clear()
    {
        base.Clear();
        seedPackGroup.Clear();
        multiSeedPack3dLayout.Clear();
        View.Clear();
        senderPic.Clear();
        foreach (var one in Pictures) one.Clear();
        (RequestedNurtureId, ReceivedRequestedSeedPack) = (0, false);
    }
}
