using System.Numerics;

namespace Hollyrest;

/// A flower that says "please wait": its petals fan out, go round, close and begin again.
public class LoadingAnimation : Component
{
    enum AnimationState { Off, InitialWait, Expand, ExpandedWait, Collapse, CollapsedWait }

    const float FullTurn = 360, FadeSeconds = 0.4f;

    readonly CanvasGroup? canvasGroup;

    /// Petals around a common centre. The first one points up.
    readonly List<Graphic> petals = [];

    AnimationState animationState;
    double timerStart;
    bool repeat = true;

    public Curve MotionCurve { get; set; } = new();
    public Curve FadeCurve { get; set; } = new();

    // Seconds of each state.
    public float InitialWaitTime { get; set; }
    public float ExpandTime { get; set; }
    public float ExpandedWaitTime { get; set; }
    public float CollapseTime { get; set; }
    public float CollapsedWaitTime { get; set; }

    /// Alpha of all petals but the first while the flower is closed.
    public float StartingOpacity { get; set; }

    /// Whether the petals turn clockwise.
    public bool SwitchDirection { get; set; }
    public bool AnimateOnStart { get; set; }

    double Timer => Loop.Now - timerStart;

    public override void OnStart()
    {
        if (AnimateOnStart) TriggerAnimation();
    }

    public void TriggerAnimation() => Enter(AnimationState.InitialWait);

    public void Play()
    {
        Stop();
        TriggerAnimation();
    }

    public void Stop()
    {
        repeat = true;
        Enter(AnimationState.Off);
        Turn(0);
    }

    public void Clear() => Stop();

    /// Stops the animation at the end of the current cycle.
    public void FinishThenStop() => repeat = false;

    public void SetInvisibleStartingState() => Object.LocalScale = Vector3.Zero;

    public Sequence AnimateInAndStart() => Show(1).Insert(0, Play);

    public Sequence AnimateOutAndStop() => Show(0).Append(Stop);

    Sequence Show(float amount) => new Sequence().Insert(0, canvasGroup?.FadeTo(amount, FadeSeconds)).Insert(0, Object.ScaleTo(amount, FadeSeconds));

    public override void OnUpdate()
    {
        switch (animationState)
        {
            case AnimationState.InitialWait when Timer >= InitialWaitTime:
            case AnimationState.ExpandedWait when Timer >= ExpandedWaitTime:
                Enter(animationState + 1);
                break;
            case AnimationState.Expand:
                // CollapseTime is used here too, so that the petals fade in as fast as they later fade out.
                Fade(FadeCurve.At((float)Timer / CollapseTime));
                Turn(MotionCurve.At((float)Timer / ExpandTime));
                if (Timer <= ExpandTime) break;
                Turn(1);
                Enter(AnimationState.ExpandedWait);
                break;
            case AnimationState.Collapse:
                Fade(1 - FadeCurve.At((float)Timer / CollapseTime));
                Turn(1, MotionCurve.At((float)Timer / CollapseTime));
                if (Timer <= CollapseTime) break;
                Turn(0);
                Enter(AnimationState.CollapsedWait);
                break;
            case AnimationState.CollapsedWait when Timer >= CollapsedWaitTime:
                if (repeat) Enter(AnimationState.Expand);
                else Stop();
                break;
        }
    }

    void Enter(AnimationState next) => (animationState, timerStart) = (next, Loop.Now);

    /// Rotates the petals. fannedOut (0 to 1) spreads them around the centre, and on (0 to 1) then takes them further round to the place of the first one.
    void Turn(float fannedOut, float on = 0)
    {
        for (int i = 0; i < petals.Count; i++)
        {
            float place = FullTurn * i / petals.Count, angle = place * fannedOut + (FullTurn - place) * on;
            petals[i].Object.LocalAngles = new(0, 0, SwitchDirection ? -angle : angle);
        }
    }

    /// The first petal stays opaque.
    void Fade(float amount)
    {
        for (int i = 1; i < petals.Count; i++) petals[i].SetAlpha(StartingOpacity + (1 - StartingOpacity) * amount);
    }
}
