using Tollmere.Econ;
using Tollmere.Transactions;
using Verrow.Common.CoopEvent;

namespace Hollyrest;

/// Entries of the debug menu for co-op events. The number in the menu's input field selects the team, from 0; for invitations it is the partner's id.
sealed class CoopDebugTools(CoopManager coop, CoopData data)
{
    const string Folder = "Tests/Coop";
    const int Step = 10, PartnerStep = 3;

    static readonly LineItem someCoins = new(Table.Currency, Currency.Coins, 100);

    static int SlotIndex => Math.Clamp(DebugMenu.InputInt, 0, 2);
    CoopTeamData? DebugTeam => data[SlotIndex];
    CoopTeamData? FirstTeam => data.ActiveTeams.FirstOrDefault();

    public void Add()
    {
        Add("Refresh Progress", async () => { await coop.FetchProgress(); Log.LogError($"{data}"); });
        Add("Reset Progress", ResetTeam);
        Add("Reset Grand Prize", async () =>
        {
            var answer = await CoopServices.DebugResetGrandPrize();
            if (answer.IsSuccess) Show(answer.Data);
            else CoopManager.HandleError(answer.Error);
        });
        Add("Add Progress", () => { if (DebugTeam is { } team) _ = coop.AddProgressToTeam(team, 1); });
        Add("Claim Team Reward", () => { if (DebugTeam is { } team) _ = coop.ClaimTeamReward(team); });
        Add("Invite Friend", () => _ = coop.InviteFriend(DebugMenu.InputInt, GlobalData.UserId, $"{PartnershipSources.unknown}", 0));
        Add("Accept Invitation", () => _ = coop.AcceptInvitation(DebugMenu.InputInt));
        Add("Debug Invite", async () =>
        {
            if (!coop.IsVisible) return;
            Show((await CoopServices.DebugInvite()).Data);
            Output.Info("Debug Invite Done");
        });
        Add("Get Team Ids", () => { foreach (var team in data.ActiveTeams) Output.Info(team.Id); });
        Add("Drop Team", () => _ = DropTeam(DebugMenu.InputInt));
        Add("Drop All Teams", async () => { for (int slot = 0; slot < data.MaxCount; slot++) await DropTeam(slot); });
        Add("Drop All Invites", async () => Output.Info($"DebugDropAllInvites success: {(await CoopServices.DebugDropAllInvites()).IsSuccess}"));
        Add("Trigger Fake CoopEvent Ended", () =>
        {
            if (!coop.IsVisible) return;
            CoopManager.OpenCoopEventEndedPopup(someCoins);
            EventManager.Invoke(GameEvent.OnCoopEventEnded, data.Id);
        });
        Add("Print Coop CMS Data", () => { if (coop.IsVisible) Output.Info(data.CMSData?.ToCMSDataString() ?? ""); });
        Add("Reset Event Ended Flag", async () =>
        {
            await CoopServices.DebugResetEventEndedFlag();
            coop.ResetEndedEvent();
            Output.Info("Reset Event Ended Flag Done");
        });
        Add($"+{Step} Tokens", static () => GiveTokens(Step));
        Add($"-{Step} Tokens", static () => GiveTokens(-Step));
        Add("Partner Adds Progress", AddPartnerProgress);
        AddPopups();
        DebugMenu.AddCommand("fair", Prepare);
    }

    void AddPartnerProgress()
    {
        if (DebugTeam is { PartnerUser: { } partner } team)
            coop.Handle(new CoopProgressEvent { TeamId = team.Id, UserId = partner.ProfileData.UserId, Amount = PartnerStep });
    }

    /// Console command that sets up an event for testing: `fair 40` gives the player the required level, partners, and 40 tokens.
    async void Prepare(string? tokens)
    {
        Engine.Get<UserLevelManager>()?.HandleExpChange((await UserServices.SetLevel(Math.Max(CoopManager.MinLevel, GlobalData.Level))).Data);
        for (int slot = 0; slot < data.MaxCount; slot++) await CoopServices.DebugInvite();
        if (int.TryParse(tokens, out int count)) GiveTokens(count);
        if (Engine.Get<UserManager>() is { } user) await user.ReconcileWallet();
        await coop.FetchProgress();
    }

    void AddPopups()
    {
        Add("Popup/Invite Users Popup", static () => CanvasManager.Instance?.OpenPopup<CoopInviteUsersPopup>());
        Add("Popup/Level Up Popup", () => { if (data[0] is { } team) CoopManager.OpenCoopLevelUpPopUp(team); });
        Add("Popup/Event Ended Popup", static () => CoopManager.OpenCoopEventEndedPopup(someCoins));
        Add("Popup/Welcome Popup", () => CanvasManager.Instance?.OpenPopup<CoopWelcomePopup>(data));
        Add("Popup/Grand Prize Info Popup", CoopManager.OpenGrandPrizeInfoPopup);
        Add("Popup/Info Popup", CoopManager.OpenCoopInfoPopup);
        Add("Popup/Grand Prize Claim Popup", static () => CanvasManager.Instance?.OpenPopup<CoopGrandPrizeClaimPopup>());
        Add("Popup/Invite Received Popup", async () =>
        {
            var users = await coop.FetchInviteUserList();
            if (users?.Find(user => !data.HasPartner(user.Profile?.Id ?? 0)) is { Profile.Id: var somebody }) await coop.OpenCoopInviteReceivedPopup(new(somebody, []));
        });
        Add("Popup/Event Expiry Alert Popup", coop.OpenExpiryAlertPopup);
        Add("Popup/Team Progress Popup", () => { if (FirstTeam is { } team) coop.OpenCoopTeamProgressPopup(team); });
        Add("Popup/Team Progress Reward Popup", () => { if (FirstTeam is { } team) CoopManager.OpenTeamProgressRewardPopup(team); });
    }

    static void Add(string name, Action action) => DebugMenu.AddButton($"{Folder}/{name}", action);

    void Show(CoopProgressDto? progress)
    {
        coop.SetCoopData(progress);
        RaiseStateUpdated();
    }

    void RaiseStateUpdated() => EventManager.Invoke(GameEvent.OnCoopStateUpdated, data);

    static void GiveTokens(int count) => DebugMenu.Do($"server give {GlobalData.UserId} {Table.Currency}_{Currency.CoopToken1} {count}");

    async void ResetTeam()
    {
        if (DebugTeam is not { } team) return;
        var answer = await CoopServices.DebugSetTeamProgress(team.Id, 0, resetRewards: true, dropTeam: false);
        if (answer is { IsSuccess: true, Data: { } reset }) team.Set(reset);
        else CoopManager.HandleError(answer.Error);
        RaiseStateUpdated();
    }

    async Task DropTeam(int slot)
    {
        if (data[slot] is not { } team) return;
        await CoopServices.DebugSetTeamProgress(team.Id, 0, resetRewards: false, dropTeam: true);
        await coop.FetchProgress();
    }
}
