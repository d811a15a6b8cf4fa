using System.Numerics;

namespace Hollyrest;

/// Takes the token of a place from one state to the next: on its icon, beside the price of what is tried on there, and into the counter.
public class CoopSpawnerIconAnimation : Component
{
    public enum State { Hidden, Shown, Floating, Credited }

    /// Seconds to swell, and to fly as far as the garden is wide.
    const double Swell = 0.2, Crossing = 0.5;

    /// How far the way sags, in canvas units.
    const float Sag = 250;

    readonly Rectangle iconRoot = null!, flyUpRewardRT = null!;

    SideCoopCounterAnimation? counter;
    SceneObject? place;
    Sequence? mainSequence;
    float gardenWidth;

    public Ease MoveCurve { get; set; } = Ease.InOutSine;
    public State CurrentState { get; private set; }

    SceneObject Token => flyUpRewardRT.Object;

    /// The place is where a floating token sits.
    public void Initialize(float gardenWidth, SideCoopCounterAnimation counter, SceneObject place)
    {
        (this.gardenWidth, this.counter, this.place) = (gardenWidth, counter, place);
        Clear();
    }

    /// Camera and prices move.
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

    // ---- at once ----

    void Set(State state)
    {
        if (state == State.Shown) SetShown();
        else SetHidden();
    }

    public void SetHidden() => GoHome(0);
    public void SetShown() => GoHome(1);

    void GoHome(float scale)
    {
        Token.SetParent(iconRoot.Object);
        (Token.LocalPosition, Token.LocalScale) = (default, new(scale));
    }

    void Lift() => Token.SetParent(counter!.AnimInstanceContainer.Object, keepWorldPlace: true);

    // ---- on its way ----

    Sequence Move(State next)
    {
        switch (next)
        {
            case State.Hidden: return new Sequence().Append(Token.ScaleTo(1.3f, 0.15)).Append(Token.ScaleTo(0, 0.3)).Append(SetHidden);
            case State.Credited: return FlyUp();
            case State.Floating: Lift(); break;
            default: GoHome(Token.LocalScale.X); break;
        }
        return new Sequence().Append(Token.ScaleTo(1.4f, 0.4)).Append(Token.ScaleTo(1, 0.6));
    }

    Sequence FlyUp()
    {
        Lift();
        var to = counter!.AnimInstanceContainer;
        float unit = to.Object.WorldScale.X;
        double seconds = Vector2.Distance(to.Object.Position.AsVector2(), Token.Position.AsVector2()) / unit / gardenWidth * Crossing;
        var flight = new Sequence();
        return flight
            .Insert(0, () =>
            {
                EventManager.Invoke(UIEvent.CoopTokenFlyUpStarted, flight);
                EventManager.Invoke(AudioEvent.OnCollectCoopSingle);
            })
            .Insert(0, Token.ScaleTo(1.7f, Swell))
            .Insert(Swell, Token.MoveAlong(() => GetWay(to.Object.Position, Token.Position, unit), seconds).Ease(MoveCurve))
            .Insert(Swell, Token.ScaleTo(0.8f, seconds).Ease(MoveCurve))
            .Insert(Swell, counter.CoopTokenParticleEmitter.EmissionSequence(Token, (float)seconds))
            .Insert(Swell + seconds, () => EventManager.Invoke(UIEvent.CoopTokenDestinationHit))
            .Append(SetHidden);
    }

    /// Down first, and up again below the counter.
    static Vector3[] GetWay(Vector3 to, Vector3 start, float unit)
    {
        float share = MathF.Abs(to.X - start.X) / Machine.ScreenWidth;
        return [to, start with { Y = start.Y - Sag * unit * share }, to with { Y = to.Y - (share + 1) * (to.Y - start.Y) }];
    }
}
