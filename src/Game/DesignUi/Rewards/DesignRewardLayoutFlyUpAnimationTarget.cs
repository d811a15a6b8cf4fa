using System.Numerics;

namespace Hollyrest;

/// Makes a reward card the target of fly-up animations: a rewarded video's currency lands on the card that has the same one.
public class DesignRewardLayoutFlyUpAnimationTarget : FlyUpAnimationTarget
{
    readonly ContentRaiser raiser = null!;

    DesignRewardLayout Card => Get<DesignRewardLayout>()!;

    public override bool IsPreferred => true;

    public override bool IsAvailable(FlyUpAnimation flyUp) => Object.IsActive && !Card.IsClaimed && Card.Reward.IsSame(flyUp.LineItem);

    public override Vector3 GetTargetPosition(FlyUpAnimation flyUp) => new(Card.AnimationSource.WorldArea.Center, 0);

    public override Sequence TargetSequence(FlyUpAnimation flyUp)
    {
        var sequence = base.TargetSequence(flyUp).Insert(0, () => raiser.Raise(flyUp, true)).OnKill(() => raiser.Raise(flyUp, false));
        double landing = sequence.Duration - CountLeadSeconds;
        return sequence.Insert(landing, () => Card.Shine.ActiveSelf = true)
            .Insert(landing, Card.CountTo(flyUp.LineItem, CountLeadSeconds)).AppendWait(CountLeadSeconds);
    }
}
