using Tollmere.Econ;

namespace Hollyrest;

/// Experience flies to the player's level, whose ring fills.
public class UserLevelButtonFlyUpAnimationTarget : FlyUpAnimationTarget
{
    UserLevelButton Button => Get<UserLevelButton>()!;

    public override bool IsAvailable(FlyUpAnimation flyUp) => flyUp.LineItem.id == Currency.StoreXP;

    public override Sequence TargetSequence(FlyUpAnimation flyUp)
    {
        var sequence = base.TargetSequence(flyUp).Insert(0, static () => EffectsLayerController.Controller?.RaiseContent("UserLevelButton"));
        // It outlasts the flight, which would hold the experience back until the light is gone.
        return sequence.Insert(sequence.Duration - Ahead, () => Button.AnimateToCurrentValuesHeader().Speed(sequence.TimeScale));
    }
}
