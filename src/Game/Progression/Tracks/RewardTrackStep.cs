using Tollmere.Transactions;
using static Hollyrest.GameConstants;

namespace Hollyrest;

/// A step of a reward track, with its requirement and its reward.
public class RewardTrackStep : Layout
{
    public enum ProgressState { None, Achieved, Claimed }

    public new sealed record Data(RewardTrackLayout.Data Track, int RewardIndex)
    {
        public RewardTrackData RewardTrack => Track.RewardTrackData;
        public List<LineItem> Rewards => RewardTrack.GetRewards(RewardIndex) ?? [];

        public ProgressState State =>
            RewardTrack.GetIsClaimed(RewardIndex) ? ProgressState.Claimed
                : RewardTrack.GetIsProgressAchieved(RewardIndex) ? ProgressState.Achieved
                : ProgressState.None;
    }

    const float ClaimedAlpha = 0.6f, LabelPadding = 20, MinNameFontSize = 18, MaxNameFontSize = 26;
    const int IconSize = 20, AchievedIconSize = 24;

    readonly Label requirementLabel = null!, rewardLabel = null!;
    readonly Box rewardOutline = null!, standardOutline = null!, rewardBackground = null!, standardBackground = null!;
    readonly Glow rewardGlowImage = null!;
    readonly SceneObject dropShadow = null!, rewardCountRoot = null!;
    readonly RewardPicture rewardImage = null!;
    readonly CanvasGroup rewardImageGroup = null!;
    readonly Rectangle? rewardLabelBackground;

    public readonly Rectangle RewardRoot = null!;

    Data? data;

    public int RewardIndex => data?.RewardIndex ?? 0;
    public int Requirement => data?.RewardTrack.GetRequired(RewardIndex) ?? 0;

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        var track = this.data.Track;
        requirementLabel.Text = string.Format(track.GetRequirementFormat?.Invoke(this) ?? "{0}", $"{Requirement}");
        rewardImage.SetData(this.data.Rewards.FirstOrDefault());
        rewardCountRoot.ActiveSelf = track.GetShowRewardCount?.Invoke(this) ?? true;
        rewardGlowImage.Color = track.RewardColors.Light;
        rewardBackground.Gradient = new([track.RewardColors.Light, track.RewardColors.Dark]);
        standardBackground.Gradient = new([track.StandardColors.Light, track.StandardColors.Dark]);
        Show(this.data.State);
    }

    void Show(ProgressState state)
    {
        var track = data!.Track;
        requirementLabel.Color = state == ProgressState.None ? track.BackgroundColor : track.FillColor;
        rewardLabel.Color = state == ProgressState.Claimed ? track.FillColor : track.BackgroundColor;
        bool isReached = state != ProgressState.None;
        rewardOutline.SetActive(isReached);
        standardOutline.SetActive(!isReached);
        rewardGlowImage.SetActive(state == ProgressState.Achieved);
        dropShadow.ActiveSelf = state != ProgressState.Achieved;
        rewardImageGroup.Alpha = state == ProgressState.Claimed ? ClaimedAlpha : 1;
        SetRewardLabel(state == ProgressState.Claimed ? Icons.checkmarkThick : GetRewardText(state == ProgressState.Achieved ? AchievedIconSize : IconSize));
    }

    string GetRewardText(int iconSize) =>
        string.Format(data!.Track.GetRewardFormat?.Invoke(this) ?? "{0}",
            TextFormat.ToLabelWithIconAndCategory(data.Rewards, iconSize, "+", data.Track.ShortenAllCurrency));

    /// Item names shrink to fit the label, whereas amounts widen it.
    void SetRewardLabel(string text)
    {
        rewardLabel.AutoSize = data!.Rewards.Exists(LineItemUtils.IsItem);
        if (rewardLabel.AutoSize) (rewardLabel.MinSize, rewardLabel.MaxSize, rewardLabel.Text) = (MinNameFontSize, MaxNameFontSize, text);
        else TmpUtils.SetTextAndWidth(rewardLabel, text);
        rewardLabelBackground?.Width = rewardLabel.PreferredWidth + LabelPadding;
    }

    public override void Clear()
    {
        base.Clear();
        rewardImage.Clear();
    }
}
