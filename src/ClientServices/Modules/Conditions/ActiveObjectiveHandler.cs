using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// Calculates by how much an event advances an objective; 0 if the event doesn't count.
public interface IActiveObjectiveHandler
{
    int ShouldTrack(Objective objective, object? evt);
    int ShouldTrack(Objective objective, object? evt, object? state);
    List<ObjectiveStateChange> GetObjectiveStateChanges(Objective objective, object? evt, object? state);
}

public abstract class ActiveObjectiveHandler<T, U> : IActiveObjectiveHandler where T : Objective where U : class
{
    public virtual int ShouldTrack(Objective objective, object? evt) => ShouldTrack((T)objective, (U?)evt, null);
    public virtual int ShouldTrack(Objective objective, object? evt, object? state) => ShouldTrack((T)objective, (U?)evt, null);

    public virtual int ShouldTrack(T objective, U? evt, object? state) => ShouldTrack(objective, evt);
    public abstract int ShouldTrack(T objective, U? evt);

    public virtual List<ObjectiveStateChange> GetObjectiveStateChanges(Objective objective, object? evt, object? state) => [];
}

/// Base class for handlers of objectives whose stored state matters, too.
public abstract class ActiveObjectiveHandler<ObjectiveModel, EventModel, ObjectiveStateModel> : ActiveObjectiveHandler<ObjectiveModel, EventModel>
    where ObjectiveModel : Objective where EventModel : class where ObjectiveStateModel : class
{
    public override int ShouldTrack(Objective objective, object? evt, object? state) =>
        ShouldTrack((ObjectiveModel)objective, (EventModel?)evt, (ObjectiveStateModel?)state);

    public override int ShouldTrack(ObjectiveModel objective, EventModel? evt, object? state) => ShouldTrack(objective, evt, (ObjectiveStateModel?)state);
    public override int ShouldTrack(ObjectiveModel objective, EventModel? evt) => ShouldTrack(objective, evt, (ObjectiveStateModel?)null);
    public abstract int ShouldTrack(ObjectiveModel objective, EventModel? evt, ObjectiveStateModel? state);

    public override List<ObjectiveStateChange> GetObjectiveStateChanges(Objective objective, object? evt, object? state) =>
        GetObjectiveStateChanges((ObjectiveModel)objective, (EventModel?)evt, (ObjectiveStateModel?)state);

    public virtual List<ObjectiveStateChange> GetObjectiveStateChanges(ObjectiveModel objective, EventModel? evt, ObjectiveStateModel? state) => [];
}
