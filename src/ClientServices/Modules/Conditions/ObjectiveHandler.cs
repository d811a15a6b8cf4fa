using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

public interface IObjectiveHandler : IStateHandler
{
    bool IsComplete(Objective objective);
    int GetProgress(Objective objective);
}

/// Measures the progress of one type of objective by the player's current state.
public abstract class ObjectiveHandler<T> : StateHandler, IObjectiveHandler where T : Objective
{
    public virtual bool IsComplete(Objective objective) => IsComplete((T)objective);
    public virtual int GetProgress(Objective objective) => GetProgress((T)objective);

    public virtual bool IsComplete(T objective) => GetProgress(objective) >= objective.RequiredValue;
    public abstract int GetProgress(T objective);
}
