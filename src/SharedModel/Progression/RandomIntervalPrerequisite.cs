using Kinloft.Common.Modules.ConfigEditor.Attributes;
using ProtoBuf;

namespace Kinloft.Common.Prerequisites;

/// A prerequisite that is met in random periods. The number of each period is the random seed, so client and server draw the same combination.
[ProtoContract]
[AutoGenSummary("Randomly active every {Period} starting at {StartDate}, on variants [{ActiveOn}]")]
public class RandomIntervalPrerequisite : Prerequisite
{
    [ProtoMember(101)] public DateTime StartDate { get; set; }
    [ProtoMember(102)] public TimeSpan Period { get; set; }
    [ProtoMember(103)] public int Combinations { get; set; }

    /// The combinations during which the prerequisite is met.
    [ProtoMember(104)] public List<int>? ActiveOn { get; set; }

    public override PrerequisiteStateType StateType => PrerequisiteStateType.Volatile;
    public override string? GlobalId => null;

    /// Returns the combination drawn for the current period, or -1 before the start.
    public int GetActiveCombination(DateTime now)
    {
        var interval = now.GetInterval(StartDate, Period);
        return interval < 0 ? -1 : new MersenneTwister((uint)interval).Next(0, Combinations);
    }

    public bool IsActive(DateTime now) => ActiveOn?.Contains(GetActiveCombination(now)) == true;
}
