namespace Hollyrest;

/// Celebrates the purchase of a season pass above all screens and popups.
public class SeasonPassUnlockAnimationController : Component
{
    const double Seconds = 5.5, DimSeconds = 0.6;

    readonly SeasonPassUnlockAnimation seasonPassUnlockAnimation = null!;
    SeasonPassUnlockAnimation? view;

    public override void OnCreate() =>
        this.Listen(GameEvent.OnSeasonPassPurchased, bought => { if (SafeSet.CheckType(bought, out SeasonPassData? pass)) Play(pass!); });

    public void Play(SeasonPassData pass)
    {
        if (EffectsLayerController.Controller is not { } effects) return;
        effects.RequestScreenDimActivated(this);
        var sequence = new Sequence()
            .Insert(0, static () => EventManager.Invoke(AudioEvent.DoZazadoZidiVovori))
            .Insert(DimSeconds, () => Show(pass))
            .Insert(Seconds - DimSeconds, () => effects.RequestScreenDimRemoved(this))
            .Insert(Seconds, () => view.OrNull()?.Object.Destroy());
        effects.InitializeAnimation(new EffectsLayerAnimation
        {
            Sequence = sequence, SkipAction = static () => { }, LeaveScreenDimOnTap = true, PersistOnScreenChange = true, PersistOnBack = true,
        });
    }

    void Show(SeasonPassData pass)
    {
        if (view.Exists()) return;
        view = CreateUtils.AddChild(Object, seasonPassUnlockAnimation.Object).Get<SeasonPassUnlockAnimation>();
        view?.SetData(pass);
    }
}
