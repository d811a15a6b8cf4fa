using Kinloft.Common;
using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.Inventory;
using static Hollyrest.GameConstants;

namespace Hollyrest;

// Actions that open popups. They complete at once, and don't wait until the popup is closed.

public sealed class NUFPopup() : NUFAction(static data =>
    CanvasManager.Instance?.Message(data.GetString("title"), data.GetString("body"), data.GetString("button", "OK")));

public sealed class NUFVotingWelcome() : NUFAction(static _ => CanvasManager.Instance?.OpenPopup<VotingWelcomePopup>());
public sealed class NUFOpenFirstSeedPackBox() : NUFAction(static _ => CanvasManager.Instance?.OpenPopup<WelcomeSeedPackBoxPopup>());

public sealed class NUFOpenPopup() : NUFAction(static data =>
{
    if (data.GetString("layout") is { Length: > 0 } name) CanvasManager.Instance?.OpenPopup(name);
});

public sealed class NUFSeriesIntroPopup() : NUFAction(static _ =>
{
    NUFManager.SaveFlag(SaveKeys.NUFFlags.SeriesIntroPopupViewed, true);
    if (Configs.NufSeriesId != 0) CanvasManager.Instance?.OpenPopup<SeriesIntroPopup>();
    // Without the popup, nothing else would raise the event that the flow waits for.
    else EventManager.Invoke(NUFEvent.ClosedSeriesIntroPopup);
});

public sealed class NUFSeriesFinishedPopup() : NUFAction(static _ =>
{
    CanvasManager.Instance?.OpenPopup<SeriesFinishedPopup>();
    NUFManager.SaveFlag(SaveKeys.NUFFlags.SeriesFinishedPopupViewed, true);
});

public sealed class NUFSigninPopup() : NUFAction(static _ =>
{
    if (SSOUtilities.IsSignedIn) Remember();
    else CanvasManager.Instance?.QueuePopup<SignInPopup>(new SignInPopupData { FromNuf = true, ShowContinueAsGuest = true }, static _ => Remember());

    static void Remember() => NUFManager.SaveFlag(SaveKeys.NUFFlags.CompletedFirstSignIn, true);
});

/// Welcomes the player. An invitation or an advertisement that has led them to the game has a popup of its own.
public sealed class NUFWelcomePopup() : NUFAction(static data =>
{
    var byFriend = Engine.Get<InviteManager>()?.WelcomePopupData;
    var invited = byFriend ?? Engine.Get<LinkManager>()?.GetWelcomePopupData();
    if (invited is not null) Log.LogChannel($"Welcome Data From {(byFriend is null ? nameof(LinkManager) : nameof(InviteManager))}", Log.Channel.Login);
    // An invitation to a team is useless without a running event, and one to a plant while sprout sharing is disabled.
    Log.LogChannel($"Welcome Data {invited?.Key}", Log.Channel.Login);
    bool lacksTeam = invited is { IsForCoop: true } && GlobalData.CoopData is not { IsEnded: false };
    if (invited is { IsForCoop: true }) Log.LogChannel($"Coop is Valid {!lacksTeam}", Log.Channel.Login);
    bool lacksPlant = invited is { IsForSprout: true } && !NurtureManager.IsSproutSharingEnabled;
    if (lacksTeam || lacksPlant) invited = null;
    if (invited is { IsForCoop: true }) CoopUtils.FormatWelcomePopupData(invited);
    if (invited is null) CanvasManager.Instance?.Message(new MessageData
    {
        Title = Loc.Get(data.GetString("title")),
        Body = Loc.Get(data.GetString("body")),
        ButtonDatas = [new() { Label = Loc.Get(data.GetString("button", "OK")) }],
        OnClosed = static () => Count(""),
    });
    else
    {
        invited.OnClosed = () => Count(invited.AnalyticsKey);
        CanvasManager.Instance?.OpenPopup(invited.Layout, invited);
    }
})
{
    static void Count(string key)
    {
        NUFManager.SetAnalyticsData(new Dictionary<string, object?> { ["stepName"] = "nuf1", ["subStepName"] = key + "welcome_popup_continue" });
        NUFManager.FireNUFAnayticsEvent();
    }
}

// ---- notifications: a player who isn't asked counts as having declined ----

public abstract class NUFNotificationPopup(Func<PushNotificationManager, bool> ask) : NUFAction(_ =>
{
    if (Engine.Get<PushNotificationManager>() is not { } notifications || !ask(notifications)) EventManager.Invoke(NUFEvent.OptInNotificationRejected);
});

public sealed class NUFChallengeSubmitNotificationPopup() : NUFNotificationPopup(static notifications => notifications.ShowChallengeSubmitOptInPopup());
public sealed class NUFDailyRewardNotificationPopup() : NUFNotificationPopup(static notifications => notifications.ShowDailyRewardOptInPopup());

// ---- first coins ----

/// Gives the player the first coins, unless they were there from the start.
public sealed class NUFInitialCommoditiesPopup() : NUFAction(static _ => ShowPopup())
{
    const string Seen = SaveKeys.NUFFlags.HasSeenInitialCommoditiesPopup;
    const double Pause = 0.75;

    /// Retries until there is a response, since the next garden can't be paid for without these coins. After a refusal, they are requested again in the next
    /// session.
    static void ShowPopup()
    {
        if (!Configs.DelayNufCurrencyGrantToNuf3 || NUFManager.GetFlag(Seen, false) || NUFManager.Instance is not { } lessons) return;
        var coins = new LineItem(Table.Currency, Currency.Coins, 0);
        if (GlobalData.UserData?.Inventory is not { } inventory
            || inventory.GetCount(coins) >= Configs.InitialUserCommodities.GetValueOrDefault(coins.Key)) return;
        long before = inventory.GetCount(coins);
        var settled = Wait.Seconds(Pause);
        _ = lessons.Ask(UserServices.InitializeCommodities, HandOver);

        async void HandOver(Response<VerrowInventoryResponse> answer)
        {
            if (answer.Data is not { Adjustments.Adjustments: { } given } change) return;
            inventory.ApplyTransaction(change, raiseEvent: false, saveFlags: true);
            await settled;
            if (!lessons.Exists()) return;
            // The server also repeats coins that the player has had from the start, so only an increase is announced. The popup is queued, since another one
            // may be open by now.
            if (inventory.GetCount(coins) > before) CanvasManager.Instance?.QueuePopup<InitialCommoditiesPopup>(StoreUtilities.ToLineItems(given));
            NUFManager.SaveFlag(Seen, true);
        }
    }
}

// ---- header of the design screen ----

public sealed class NUFLoginHeader : NUFDelayableContent
{
    SceneObject? spawnedLoginHeader;

    protected override void OnDelayComplete()
    {
        if (TargetUtils.Find<DesignHeader>("designHeader") is { } header) spawnedLoginHeader = CreateUtils.Create(header.Object, "NUFLoginDesignHeader");
        base.OnDelayComplete();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        spawnedLoginHeader.OrNull()?.Destroy();
        spawnedLoginHeader = null;
    }
}
