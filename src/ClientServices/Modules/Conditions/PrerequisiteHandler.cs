using Kinloft.Common.Prerequisites;

namespace Kinloft.Client.Services;

public interface IPrerequisiteHandler : IStateHandler
{
    bool IsSatisfied(Prerequisite prerequisite);
}

/// Judges one kind of prerequisite.
public abstract class PrerequisiteHandler<T> : StateHandler, IPrerequisiteHandler where T : Prerequisite
{
    public virtual bool IsSatisfied(Prerequisite prerequisite) => IsSatisfied((T)prerequisite);

    public abstract bool IsSatisfied(T prerequisite);
}
