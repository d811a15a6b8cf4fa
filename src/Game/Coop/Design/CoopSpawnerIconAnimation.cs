using System.Numerics;

namespace Hollyrest;

/// Animates the token of a slot between its states: on the slot's icon, floating beside a preview's price tag, and flying into the counter.
public class CoopSpawnerIconAnimation : Component
{
    public enum State { Hidden, Shown, Floating, Credited }

    /// Seconds in which the token grows, and in which it flies across the whole width of the garden.
    const double GrowSeconds = 0.2, FullWidthFlightSeconds = 0.5;

    /// Sag of the flight path in canvas units, for a flight across the whole screen.
    const float FlightSagDepth = 250;

    readonly Rectangle iconRoot = null!, flyUpRewardRT = null!;

    SideCoopCounterAnimation? counter;
    SceneObject? place;
    Sequence? mainSequence;
    float gardenWidth;

    public Ease MoveCurve { get; set; } = Ease.InOutSine;
    public State CurrentState { get; private set; }

    SceneObject Token => flyUpRewardRT.Object;

    /// Prepares the token for a visit to the garden. `place` is the object that a floating token follows.
    public void Initialize(float gardenWidth, SideCoopCounterAnimation counter, SceneObject place)
    {
        (this.gardenWidth, this.counter, this.place) = (gardenWidth, counter, place);
        Clear();
    }

    /// A floating token follows its price tag, which moves with the camera.
    public override void OnUpdate()
    {
        if (CurrentState == State.Floating && place is { } at) Token.Position = at.Position;
    }

    public void AnimateToState(State next)
    {
        if (next == CurrentState || counter is null) return;
        var before = CurrentState;
        Stop();
        CurrentState = next;
        if (before == State.Credited && next != State.Floating) Set(next);
        else mainSequence = Move(next).With(this);
    }

    void Stop()
    {
        TweenUtils.SafeKill(mainSequence);
        CurrentState = State.Hidden;
    }

    public void Clear()
    {
        Stop();
        SetHidden();
    }

    // ---- without animation ----

    void Set(State state)
    {
        if (state == State.Shown) SetShown();
        else SetHidden();
    }

    public void SetHidden() => AttachToIcon(0);
    public void SetShown() => AttachToIcon(1);

    void AttachToIcon(float scale)
    {
        Token.SetParent(iconRoot.Object);
        (Token.LocalPosition, Token.LocalScale) = (default, new(scale));
    }

    void Lift() => Token.SetParent(counter!.AnimInstanceContainer.Object, keepWorldPlace: true);

    // ---- animated ----

    Sequence Move(State next)
    {
        switch (next)
        {
            case State.Hidden: return new Sequence().Append(Token.ScaleTo(1.3f, 0.15)).Append(Token.ScaleTo(0, 0.3)).Append(SetHidden);
            case State.Credited: return FlyUp();
            case State.Floating: Lift(); break;
            default: AttachToIcon(Token.LocalScale.X); break;
        }
        return new Sequence().Append(Token.ScaleTo(1.4f, 0.4)).Append(Token.ScaleTo(1, 0.6));
    }

    Sequence FlyUp()
    {
        Lift();
        var to = counter!.AnimInstanceContainer;
        float unit = to.Object.WorldScale.X;
        double seconds = Vector2.Distance(to.Object.Position.AsVector2(), Token.Position.AsVector2()) / unit / gardenWidth * FullWidthFlightSeconds;
        var flight = new Sequence();
        return flight
            .Insert(0, () =>
            {
                EventManager.Invoke(UIEvent.CoopTokenFlyUpStarted, flight);
                EventManager.Invoke(AudioEvent.OnCollectCoopSingle);
            })
            .Insert(0, Token.ScaleTo(1.7f, GrowSeconds))
            .Insert(GrowSeconds, Token.MoveAlong(() => GetFlightPath(to.Object.Position, Token.Position, unit), seconds).Ease(MoveCurve))
            .Insert(GrowSeconds, Token.ScaleTo(0.8f, seconds).Ease(MoveCurve))
            .Insert(GrowSeconds, counter.CoopTokenParticleEmitter.EmissionSequence(Token, (float)seconds))
            .Insert(GrowSeconds + seconds, () => EventManager.Invoke(UIEvent.CoopTokenDestinationHit))
            .Append(SetHidden);
    }

    /// Bézier curve to the counter: its end, then two control points, which let the token drop first and then rise from below.
    static Vector3[] GetFlightPath(Vector3 to, Vector3 start, float unit)
    {
        float share = MathF.Abs(to.X - start.X) / Machine.ScreenWidth;
        return [to, start with { Y = start.Y - FlightSagDepth * unit * share }, to with { Y = to.Y - (share + 1) * (to.Y - start.Y) }];
    }
}
