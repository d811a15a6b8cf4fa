using Aldervane.Core;
using Kinloft.Client.Services;

namespace Hollyrest;

/// Follows links: those that the player opens outside, and those in letters and popups. Almost all wait until the game has begun.
public class LinkManager : Component
{
    const string File = SaveKeys.Analytics.Filename, InviteLink = SaveKeys.Analytics.InviteLink, IsInviteReported = SaveKeys.Analytics.IsInviteLinkSaved;
    const string GameUriPrefix = "hollyrest://", PublisherUriPrefix = "aldervanesdk://", RecoveryPrefix = "account/recovery?s=";

    bool hasLoaded;

    /// Link that waits to be followed.
    public LinkData? LinkData { get; private set; }

    /// Link that brought the player into the game.
    public LinkData? InviteLinkData { get; private set; }

    public override void OnCreate()
    {
        if (LocalStorage.GetFlag(File, InviteLink, "") is { Length: > 0 } kept) InviteLinkData = LinkData.Create(kept);
        ReportInviteLink();
        Links.Opened += OnOpened;
        CorePackage.CoreApi?.SetReadyForDeepLinks();
        if (BuildSettings.IsDebugBuild) AddTools();
    }

    public override void OnDestroy() => Links.Opened -= OnOpened;

    /// Called when the game has loaded, just before its first screen opens. Links are followed at once from then on.
    public void StartGame() => hasLoaded = true;

    /// Follows a link inside the game, where {userID} stands for the player's id. It interrupts the tutorial, but not the first one, which guides the player
    /// through a whole garden. Links with the publisher's scheme are passed on to the publisher's SDK.
    public void HandleLink(string link)
    {
        if (link.StartsWith(PublisherUriPrefix))
        {
            CorePackage.CoreApi?.NotifyDeeplink(link);
            return;
        }
        if (NUFManager.FinishedNUFOnRails) NUFManager.Instance?.InterruptActiveFlow();
        Receive(LinkData.Create(WebUtils.Format(link)));
    }

    void OnOpened(string link)
    {
        // A link that was copied from a sentence may end with its punctuation.
        var opened = LinkData.Create(link.TrimEnd(' ', '.', ',', '!', ')'));
        // Privacy: a recovery link contains a secret and isn't passed to the publisher's SDK.
        if (opened is not null && !IsRecovery(opened)) CorePackage.CoreApi?.NotifyDeeplink(opened.OriginalString);
        SaveInviteLink(opened);
        Receive(opened);
    }

    void Receive(LinkData? link)
    {
        LinkData = link;
        // Account recovery doesn't wait for the start of the game, so the player needn't begin with a new account first.
        if (hasLoaded || link is not null && IsRecovery(link)) TryConsumeLink();
    }

    public void TryConsumeLink()
    {
        if (LinkData is not { } link) return;
        if (IsRecovery(link))
        {
            LinkData = null;
            RecoverAccount(link.OriginalString);
        }
        else if (NUFManager.IsNUFFlowActive)
        {
            Log.LogError("Trying to handle a link or deep link when NUF is active.", Log.Channel.Release);
            CanvasManager.Instance?.DebugMessage("ActiveNuf", $"{NUFManager.Instance?.ActiveFlowName} is active");
        }
        else if (!link.Url.StartsWith(GameUriPrefix)) OpenURL(link.Url);
        else if (!link.Url.StartsWith(LinkData.UriPrefix))
            Log.LogError("Link or deep link not consumed. There is no condition to handle it.", Log.Channel.Release);
        else
        {
            LinkData = null;
            Log.LogChannel($"#LinkManager# Link to parse: {link.Url}");
            LinkTargets.Open(link);
        }
    }

    void AddTools()
    {
        DebugMenu.AddCommand("link", link => OnOpened(link ?? ""));
        DebugMenu.AddButton("Go/Link/TestHandleDeepLink", () => OnOpened(DebugMenu.InputText ?? ""));
        DebugMenu.AddButton("Go/Link/AccountRecovery/TestAccountRecovery", static () => RecoverAccount(DebugMenu.InputText ?? ""));
        Add("TestHandleInboxLink", static () => LinkData.UriPrefix + DebugMenu.InputText);
        foreach (var (name, way) in new[]
        {
            ("StorePopup/DailyReward", "StorePopup?target=Daily_Reward"),
            ("StorePopup/Diamonds16000", "StorePopup?target=Diamonds_16000"),
            ("StorePopup/Coins50000", "StorePopup?target=Coins_50000"),
            ("StorePopup/SkipSproutBoost", "StorePopup?target=Boost_skip_to_sprout&offset=225"),
            ("ChallengeFeedScreen/FakeChallenge", "ChallengeFeedScreen?target=FakeChallenge"),
            ("ProfileScreen/Designs", "ProfileScreen?target=Designs"),
            ("ProfileScreen/Inbox", "ProfileScreen?target=Inbox"),
            ("LeaderboardsScreen/Clubs", "LeaderboardsScreen?target=Clubs"),
            ("LeaderboardsScreen/Leaderboards", "LeaderboardsScreen?target=Leaderboards"),
        }) Add(name, () => LinkData.UriPrefix + way);
        Add("ChallengeFeedScreen/FirstChallenge", static () =>
        {
            var first = ChallengeUtils.GetLive().Find(static one => !ChallengeUtils.IsSubmitted(one));
            return $"{LinkData.UriPrefix}ChallengeFeedScreen?target={first?.Name.Replace(' ', '_')}";
        });
        foreach (var offer in GlobalData.GameData?.EndlessOffers.GetAll().Where(static one => one.Enabled && one.Start <= Time.Now && Time.Now <= one.End) ?? [])
            Add($"EndlessOfferPopup/{offer.Name}", () => $"{LinkData.UriPrefix}EndlessOfferPopup?target={offer.Id}");

        void Add(string name, Func<string?> link) => DebugMenu.AddButton($"Go/Link/{name}", () => HandleLink(link() ?? ""));
    }

    // ---- invitations ----

    /// Saves the first link of a player's first session, which tells how the player found the game.
    void SaveInviteLink(LinkData? link)
    {
        if (link is null || IsRecovery(link) || !NUFManager.IsFirstSession || LocalStorage.FlagExists(File, InviteLink)) return;
        LocalStorage.SaveFlag(File, InviteLink, link.OriginalString);
        InviteLinkData = link;
        GetWelcomePopupData()?.FetchImages();
        ReportInviteLink();
    }

    /// Reports the saved link, with retries until the server has received it. On a later day, neither friend would be rewarded any more.
    void ReportInviteLink()
    {
        if (InviteLinkData is not { QueryParams: var link } || LocalStorage.GetFlag(File, IsInviteReported, false)) return;
        _ = this.Ask(() => InviteServices.StartInviteFlow(link), static answer =>
        {
            Log.LogChannel($"StartInviteFlow Response: {answer.IsSuccess}", Log.Channel.Login);
            if (!answer.IsSuccess) return;
            LocalStorage.SaveFlag(File, IsInviteReported, true);
            // The server may have credited a reward.
            _ = Engine.Get<UserManager>()?.ReconcileWallet();
        });
    }

    /// Greeting for a player who has come through an advertisement; null for all others.
    public WelcomePopupData? GetWelcomePopupData()
    {
        if (InviteLinkData?["source"] is not { } source) return null;
        var greetings = LocalStorage.ParseJsonDictionary($$"""{"list":{{GameConstants.Configs.WelcomePopupConfig}}}""").GetList("list");
        var written = greetings.OfType<Dictionary<string, object?>>()
            .FirstOrDefault(one => one.GetString("key").Equals(source, StringComparison.OrdinalIgnoreCase));
        if (written is null) return null;
        var paragraphs = written.GetList("body");
        if (AssetManager.Get(written.GetString("imageKey")) is { } image)
            paragraphs.Insert(Math.Clamp(written.GetInt("imageIndex"), 0, paragraphs.Count), $"{{image:{image.Id}}}");
        var greeting = WelcomePopupData.Of(new(written)
        {
            ["layout"] = nameof(WelcomePopup),
            ["title"] = written.GetString("title"),
            ["paragraphs"] = paragraphs,
            ["analyticsKey"] = written.GetString("analyticsKey"),
        });
        greeting.Key = written.GetString("key");
        return greeting;
    }

    // ---- web pages and account recovery ----

    static bool IsRecovery(LinkData link) => link.OriginalString.Contains(RecoveryPrefix);

    public static void OpenURL(string url)
    {
        if (url.Length > 0) CanvasManager.Instance?.OpenWebView(WebUtils.Format(url));
    }

    /// Recovers an account with a link that the player has received from support.
    static async void RecoverAccount(string link)
    {
        if (link.Split('=') is not [_, { Length: > 0 } secret, ..]) return;
        var error = await AuthServices.Answer(callback => UserService.Instance.RecoverAccount(secret, callback));
        if (error is null)
        {
            EventManager.Invoke(EngineEvent.Restart);
            return;
        }
        Log.LogChannel($"#LinkManager# Error Recovering Account: {error.ErrorCode}", Log.Channel.Release);
        ErrorUtils.HandleError(error, showDefaultError: true);
    }
}
