using Tollmere.Econ;
using Tollmere.Transactions;

namespace Hollyrest;

/// Shows how many friends the player has brought into the game, and the rewards for them. Its button invites a friend, or claims a reward.
public class InviteFriendsProgressLayout : Layout
{
    const double GrowSeconds = 0.8;
    const float Light = 0.14f, ShadowAlpha = 0.4f;

    readonly Label subTitleLabel = null!, counterLabel = null!, buttonLabel = null!;
    readonly Twig progressBar = null!;
    readonly Rectangle counter = null!;
    readonly Button button = null!;
    readonly Box buttonGround = null!;

    /// Icon on the button while it invites. Only the store's template has one.
    readonly Icon? inviteMark;

    /// Reward for the invited friend.
    readonly SceneObject friendReward = null!;
    readonly ImageLoader friendRewardPicture = null!;
    readonly Label friendRewardLabel = null!;

    /// From left to right.
    readonly List<InviteStep> steps = [];

    IncentivizedInviteData? data;
    Tween? growth;
    bool claimPending;
    LineItem invitedUserReward;

    RewardTrackData? Track => data?.RewardTrackData;
    bool IsInStore => inviteMark is not null;

    public override void OnCreate() => this.Listen(GameEvent.InviteRewardsUpdated, SetDirty, whileEnabled: true);

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        ShowProgress(0);
        SetInvitedUserReward(null);
        Refresh();
    }

    /// Shows the reward for the invited friend. Null selects the one that belongs to this place in the UI.
    public void SetInvitedUserReward(InviteContextData? context)
    {
        context ??= Engine.Get<InviteManager>()?.ConfigData.GetRewardContext(data?.UiContext ?? "");
        invitedUserReward = context?.InvitedUserRewards.FirstOrDefault() ?? default;
        friendReward.ActiveSelf = invitedUserReward.c >= 1 && Track is { IsCompleted: false };
        if (!friendReward.ActiveSelf) return;
        friendRewardPicture.SetData(AssetManager.GetPath(context!.ImageId) ?? invitedUserReward.GetLineItemImage());
        friendRewardLabel.Text = context.Message.Length > 0 ? Loc.Get(context.Message, context.Message) : invitedUserReward switch
        {
            { t: Table.Currency, id: Currency.Trees } => StringConstants.Friends.OTPReward,
            { t: Table.Item } => StringConstants.Friends.ItemReward,
            _ => StringConstants.Friends.CurrencyReward,
        };
    }

    /// Opens the details of the friend's reward; only trees and items have any.
    public void OnFriendRewardPressed()
    {
        if (invitedUserReward is { t: Table.Currency, id: Currency.Trees }) Engine.Get<OTPManager>()?.OpenInfoPopup(1);
        else if (invitedUserReward.t == Table.Item && GlobalData.GameData?.Items.Find(invitedUserReward.id) is { } item)
            CanvasManager.Instance?.OpenPopup<ItemDetailsPopup>(item);
    }

    public override void Refresh()
    {
        base.Refresh();
        if (Track is not { Count: > 0 } track) return;
        int first = track.GetFirstVisible(steps.Count);
        for (int i = 0; i < steps.Count; i++)
        {
            steps[i].SetActive(first + i < track.Count);
            if (first + i < track.Count) steps[i].SetData(new InviteStep.Data(track, first + i));
        }
        // Once every step is claimed, the text mustn't promise another reward.
        subTitleLabel.Text = track.IsClaimable || track.IsCompleted
            ? string.Format(StringConstants.Friends.SubTitleWithRewards, track.Progress)
            : StringConstants.Friends.SubTitle;
        subTitleLabel.Color = Styles.Get<Color>(track.IsClaimable ? "leafDark" : IsInStore ? "quiet" : "ink");
        friendReward.ActiveSelf &= !track.IsCompleted;
        buttonLabel.Text = track.IsClaimable ? StringConstants.Claim : StringConstants.Friends.InviteButton;
        inviteMark?.SetActive(!track.IsClaimable);
        ShowButton(Styles.Get<Color>(track.IsClaimable ? "leaf" : "ink"));
        counterLabel.Text = TextFormat.CurrencyFormat(Math.Min(track.Progress, track.MaxRequiredValue));
        TweenUtils.SafeKill(growth);
        growth = Tweens.Run(progressBar.FillAmount, GetFillAmount(track, first), GrowSeconds, ShowProgress).Ease(Ease.OutCubic).With(this);
    }

    void ShowButton(Color color)
    {
        buttonGround.Gradient = new([Color.Lerp(color, Color.White, Light), color]);
        buttonGround.Shadows = [new(color.WithAlpha(ShadowAlpha), new(0, -10), 30)];
    }

    public void HideOTP() => friendReward.ActiveSelf = false;

    void ShowProgress(float share)
    {
        progressBar.FillAmount = share;
        counter.AnchorMin = counter.AnchorMin with { X = share };
        counter.AnchorMax = counter.AnchorMax with { X = share };
    }

    /// Length of the bar, as a share of its width from 0 to 1. The steps aren't evenly spaced.
    float GetFillAmount(RewardTrackData track, int first)
    {
        int next = track.NextStep - first;
        if (next < 0) return GetStepX(steps.Count - 1);
        float from = next == 0 ? 0 : GetStepX(next - 1);
        return from + (GetStepX(next) - from) * track.GetPercentToNext(track.Progress);
    }

    float GetStepX(int step) => steps[step].Rectangle.AnchorMin.X;

    public async void OnButtonPressed()
    {
        if (Track is not { } track || Engine.Get<InviteManager>() is not { } invites || claimPending) return;
        if (!track.IsClaimable)
        {
            Get<UIAnalytics>()?.Send();
            invites.Invite(data?.UiContext ?? "popup");
            return;
        }
        (claimPending, int before) = (true, track.NextRewardIndex);
        // Snapshot of the positions: after the claim, the steps may show other rewards.
        var places = steps.Where(static step => step.Object.ActiveSelf).ToDictionary(static step => step.Tier, static step => step.Object.Position);
        try { await Busy.While(button, invites.Claim()); }
        finally { claimPending = false; }
        if (!this.Exists()) return;
        for (int tier = before; tier < track.NextRewardIndex; tier++)
        {
            System.Numerics.Vector3? place = places.TryGetValue(tier, out var shown) ? shown : null;
            foreach (var reward in track.GetRewards(tier)?.Where(static one => one.IsCoinsOrDiamonds()) ?? [])
                EffectsLayerController.Controller?.PlayCurrencyAnimation(reward, place, null, updateOtherCurrencies: false);
        }
    }

    public override void Clear()
    {
        base.Clear();
        TweenUtils.SafeKill(growth);
        friendRewardPicture.Clear();
        foreach (var step in steps) step.Clear();
    }
}
