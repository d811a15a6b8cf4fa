using static Hollyrest.GameConstants;

namespace Hollyrest;

/// Shows the steps of a reward track side by side. Of a long track, only a section is visible, which includes the next step to reach.
public class RewardTrackLayout : Layout
{
    /// The functions format the texts of a step, and decide whether the step shows the amount of its reward.
    public new sealed record Data(RewardTrackData RewardTrackData)
    {
        public Func<RewardTrackStep, string>? GetRequirementFormat { get; init; }
        public Func<RewardTrackStep, string>? GetRewardFormat { get; init; }
        public Func<RewardTrackStep, bool>? GetShowRewardCount { get; init; }
        public bool ShortenAllCurrency { get; init; }

        /// Text colours: BackgroundColor for what is pending, FillColor for what is reached.
        public Color BackgroundColor { get; init; } = Colors.TextDefaultDarkBlue;
        public Color FillColor { get; init; } = Colors.EnabledGreen;

        public (Color Light, Color Dark) RewardColors { get; init; } = (Colors.RewardTrackGreenHighlight, Colors.RewardTrackGreenDarker);
        public (Color Light, Color Dark) StandardColors { get; init; } = (Colors.RewardTrackBlueHighlight, Colors.RewardTrackBlueDarker);
    }

    readonly SimpleContainer stepsContainer = null!;

    /// Template of a step, with a RewardTrackStep on its root or below.
    readonly Layout stepTemplate = null!;

    readonly RewardTrackAnimationLayout? progress;

    Data? data;

    public int ShowStepCount { get; set; } = 5;

    public Data? TrackData => data;

    public List<(RewardTrackStep Step, Layout Layout)> ProgressSteps { get; } = [];

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (!CheckData(data, ref this.data)) return;
        stepsContainer.DestroyChildren();
        ProgressSteps.Clear();
        for (int i = 0; i < Math.Min(this.data.RewardTrackData.Count, ShowStepCount); i++)
        {
            var layout = CreateUtils.AddChild(stepsContainer, stepTemplate);
            ProgressSteps.Add((layout.Object.Below<RewardTrackStep>()!, layout));
        }
        stepsContainer.Refresh();
        RefreshRewards();
    }

    public override void Refresh()
    {
        base.Refresh();
        RefreshRewards();
    }

    void RefreshRewards()
    {
        if (data is not { RewardTrackData: var track }) return;
        int first = track.GetFirstVisible(ProgressSteps.Count);
        for (int i = 0; i < ProgressSteps.Count; i++) ProgressSteps[i].Layout.SetData(new RewardTrackStep.Data(data, first + i));
        progress?.SetData((data, ProgressSteps));
    }

    public override void Clear()
    {
        base.Clear();
        foreach (var (_, layout) in ProgressSteps) layout.Clear();
    }
}
