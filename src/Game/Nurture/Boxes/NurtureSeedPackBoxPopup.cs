using System.Collections;
using static Hollyrest.UIAnalyticsEnums;

namespace Hollyrest;

/// What was in a box of seed packs: one comes out after the other, and all of them fly to the nursery.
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

    /// The lesson on it.
    public const string FirstPlanting = "NUFNurturePrimary";

    const int Attempts = 3;
    const double LongestWait = 3, BetweenAttempts = 0.5;

    readonly NurtureSeedPack3dGroup seedPackGroup = null!;
    readonly NurtureMultiSeedPack3dLayout multiSeedPack3dLayout = null!;

    /// The box behind the packs and, cut along its rim, before them; and what else is in it.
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

    /// In its lesson, the first seed is planted at once. There is no room for those of further boxes.
    bool isPlanted;

    public readonly NurtureSeedPack3dView View = null!;

    NurtureSeedPackBoxPopupAnim PopupAnim => Get<NurtureSeedPackBoxPopupAnim>()!;

    public List<NurtureData> NurtureDatas { get; private set; } = [];
    public bool IsMulti => data is { NurtureIds.Count: > 1 };
    public bool IsNurtureNew => data is { NurtureIds: [var first, ..] } && NurtureUtils.IsNurtureNew(first);

    /// What the player has asked friends for, and whether it was in this box.
    public int RequestedNurtureId { get; private set; }
    /// <inheritdoc cref="RequestedNurtureId"/>
    public bool ReceivedRequestedSeedPack { get; private set; }

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!SafeSet.CheckType<PopupData>(data, out var given)) return;
        this.data = given;
        (NurtureDatas, isPlanted) = ([], false);
        given!.BoxCMSData ??= GlobalData.GameData?.SeedPackBoxes[given.BoxId];
        if (given.BoxCMSData is null || Engine.Get<NurtureManager>() is not { } manager) return;
        NurtureDatas = given.NurtureIds.ConvertAll(manager.GetNurtureData);
        if (NurtureDatas is not [var first, ..]) return;
        UpdateSeedPackView(first);
        multiSeedPack3dLayout.SetData(new NurtureMultiSeedPack3dLayout.Data(View, [.. given.NurtureIds]));
        isPlanted = NUFManager.IsActive(FirstPlanting) && manager is { AllProgressCount: 0, IsGrowPending: false };
        claimLabel.Text = isPlanted ? StringConstants.Nurture.Grow : StringConstants.Claim;
        exchangeLayout.SetData(first);
        SetAnalytics(first);
        EventManager.Invoke(GameEvent.SeedPackBoxOpened, given.NurtureIds);
        EventManager.Invoke(NUFEvent.SeedPackBoxOpened);
        ShowWhereFrom(given);
    }

    /// Whether there is something new, something the player has already, or enough of it for a trade.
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

    /// Whoever closes it before the box has opened won't see that any more.
    public void KeepClosed()
    {
        opening?.Stop();
        pendingBlocker.Clear();
    }

    /// Nobody likes a blank packet or half a box: it stays closed until both are there, unless the line is too slow.
    IEnumerator OpenBox()
    {
        pendingBlocker.Block(true, 0);
        double end = Loop.Now + LongestWait;
        for (int attempt = 1; attempt <= Attempts && Loop.Now < end && !Pictures.All(static one => one.HasImage); attempt++)
        {
            if (attempt > 1) yield return Wait.Seconds(BetweenAttempts);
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

    void ShowWhereFrom(PopupData given)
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

    /// Friends are known. Whoever is none any more gets his name as soon as there is an answer.
    void ShowSender(int id)
    {
        senderFace.Seed = $"{id}";
        Show(Engine.Get<FriendsManager>()?.Find(id)?.Profile);
        _ = Engine.Get<UserManager>()?.AskForProfile(id, sender => { if (this.Exists() && data?.SenderID == id) Show(sender); });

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

    /// The pack that comes out next.
    public void UpdateSeedPackView(NurtureData plant)
    {
        seedPackGroup.SetData(plant.Id);
        seedPackGroup.Refresh();
        View.SetData(plant);
    }

    public Sequence MultiShowSequence() => multiSeedPack3dLayout.ShowSequence();
    public Sequence MultiHideSequence() => multiSeedPack3dLayout.HideSequence();

    /// The packs are the player's already: he only lets them go to the nursery.
    public override void OnClosePressed()
    {
        if (Engine.Get<NurtureManager>() is { } manager)
        {
            if (isPlanted) _ = manager.TryStartNurture(data?.NurtureIds.FirstOrDefault() ?? 0);
            // Their collections have something new to tell, now that somebody sees it.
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
