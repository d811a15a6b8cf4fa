using System.Numerics;

namespace Hollyrest;

/// Progress bar through the steps of a reward track. Its data is a tuple of the track's data and its steps.
public class RewardTrackAnimationLayout : Layout
{
    /// Offset from a step's position to its middle, in canvas units.
    const float StepCenterOffsetX = 35;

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
        progressBarFill.Width = Math.Clamp(GetProgressPosition(track, progressSteps, progress), 0, progressBarEmpty.Width);
        // The counter moves below a step that it would cover.
        var reached = progressSteps.Find(one => one.Step.Requirement == progress).Step;
        counter.AnchoredPosition = new Vector2(progressBarFill.Width, -(reached?.RewardRoot.Height ?? 0) / 2);
        counterLabel.Text = $"{progress}";
    }

    /// Length of the bar in canvas units. It ends in the middle of a step that was just reached, and otherwise between the edges of two steps.
    public static float GetProgressPosition(RewardTrackData track, IReadOnlyList<(RewardTrackStep Step, Layout Layout)> steps, int progress)
    {
        int next = 0;
        while (next < steps.Count && steps[next].Step.Requirement <= progress) next++;
        if (next == steps.Count) return GetPosition(next - 1);
        float half = track.Required.Contains(progress) ? 0 : steps[0].Step.RewardRoot.Width / 2;
        float start = next == 0 ? 0 : GetPosition(next - 1) + half;
        return start + track.GetPercentToNext(progress) * (GetPosition(next) - half - start);

        float GetPosition(int step) => step < 0 ? 0 : steps[step].Layout.Rectangle.AnchoredPosition.X + StepCenterOffsetX;
    }
}
