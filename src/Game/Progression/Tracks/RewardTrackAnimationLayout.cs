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
        progressBarFill.Width = Math.Clamp(GetProgressPosition(track, progressSteps, progress), 0, progressBarEmpty.Width);
        // It hangs below a step that it stands on.
        var reached = progressSteps.Find(one => one.Step.Requirement == progress).Step;
        counter.AnchoredPosition = new Vector2(progressBarFill.Width, -(reached?.RewardRoot.Height ?? 0) / 2);
        counterLabel.Text = $"{progress}";
    }

    /// In the middle of a step that was just reached; between two, from behind the one until before the other.
    public static float GetProgressPosition(RewardTrackData track, IReadOnlyList<(RewardTrackStep Step, Layout Layout)> steps, int progress)
    {
        int next = 0;
        while (next < steps.Count && steps[next].Step.Requirement <= progress) next++;
        if (next == steps.Count) return GetPosition(next - 1);
        float half = track.Required.Contains(progress) ? 0 : steps[0].Step.RewardRoot.Width / 2;
        float start = next == 0 ? 0 : GetPosition(next - 1) + half;
        return start + track.GetPercentToNext(progress) * (GetPosition(next) - half - start);

        float GetPosition(int step) => step < 0 ? 0 : steps[step].Layout.Rectangle.AnchoredPosition.X + ToMiddle;
    }
}
