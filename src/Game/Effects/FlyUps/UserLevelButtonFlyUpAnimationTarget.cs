using Tollmere.Econ;

namespace Hollyrest;

/// Target for experience: the player's level button, whose ring fills.
public class UserLevelButtonFlyUpAnimationTarget : FlyUpAnimationTarget
{
    UserLevelButton Button => Get<UserLevelButton>()!;

    public override bool IsAvailable(FlyUpAnimation flyUp) => flyUp.LineItem.id == Currency.StoreXP;

    public override Sequence TargetSequence(FlyUpAnimation flyUp)
    {
        var sequence = base.TargetSequence(flyUp).Insert(0, static () => EffectsLayerController.Controller?.RaiseContent("UserLevelButton"));
        // The ring's animation outlasts the flight. As a part of this sequence, it would delay the moment from which the experience counts as landed.
        return sequence.Insert(sequence.Duration - CountLeadSeconds, () => Button.AnimateToCurrentValuesHeader().Speed(sequence.TimeScale));
    }
}
