using System.Globalization;
using System.Numerics;

namespace Hollyrest;

/// How far the player is, as a bar through the steps of a reward track. It takes the track's data with the steps that show it.
public class RewardTrackAnimationLayout : Layout
{
    /// From where a step stands to its middle.
    const float ToMiddle = 35;

    readonly Rectangle progressBarEmpty = null!, progressBarFill = null!, counter = null!;
    readonly Label counterLabel = null!;
    readonly Box progressBarFillBackground = null!, counterBackground = null!;

    RewardTrackLayout.Data? rewardTrackLayoutData;
    List<(RewardTrackStep Step, Layout Layout)> progressSteps = [];

    public override void SetData(object? data)
    {
        base.SetData(data);
        if (data is not (RewardTrackLayout.Data track, List<(RewardTrackStep, Layout)> steps)) return;
        (rewardTrackLayoutData, progressSteps) = (track, steps);
        progressBarFillBackground.Color = counterBackground.Color = track.FillColor;
    }

    public override void Refresh()
    {
        base.Refresh();
        if (rewardTrackLayoutData is not { RewardTrackData: var track }) return;
        int progress = Math.Clamp(track.Progress, 0, track.MaxRequiredValue);
        progressBarFill.Width = Math.Clamp(GetProgressPosition(progress), 0, progressBarEmpty.Width);
        // It hangs below a step that it stands on.
        var reached = progressSteps.Find(one => one.Step.Requirement == progress).Step;
        counter.AnchoredPosition = new Vector2(progressBarFill.Width, -(reached?.RewardRoot.Height ?? 0) / 2);
        counterLabel.Text = progress.ToString(CultureInfo.CurrentCulture);
    }

    float GetPosition(int step) => step < 0 || step >= progressSteps.Count ? 0 : progressSteps[step].Layout.Rectangle.AnchoredPosition.X + ToMiddle;

    /// In the middle of a step that was just reached; between two, from behind the one until before the other.
    float GetProgressPosition(int progress)
    {
        int last = progressSteps.FindLastIndex(one => one.Step.Requirement <= progress), next = progressSteps.FindIndex(one => one.Step.Requirement > progress);
        if (rewardTrackLayoutData is not { RewardTrackData: var track }) return 0;
        if (next < 0) return GetPosition(last);
        float half = track.Required.Contains(progress) ? 0 : progressSteps[0].Step.RewardRoot.Width / 2;
        float start = last < 0 ? 0 : GetPosition(last) + half;
        return start + track.GetPercentToNext(progress) * (GetPosition(next) - half - start);
    }
}
