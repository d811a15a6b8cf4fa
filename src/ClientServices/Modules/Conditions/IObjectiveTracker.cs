using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// A group of objectives, such as a quest.
public interface IObjectiveContainer
{
    string Key { get; }
    IEnumerable<Objective> Objectives { get; }
}

/// Progress of an objective, and other changes to the state of its container.
public record ObjectiveUpdate(IObjectiveContainer Container, Objective Objective, int Amount, List<ObjectiveStateChange> StateChanges);

/// Stores the progress of objectives.
public interface IObjectiveTracker
{
    IEnumerable<IObjectiveContainer>? GetContainersWithObjectives<T>() where T : Objective;

    void TrackObjectiveProgress<T>(IReadOnlyList<ObjectiveUpdate> updates) where T : Objective;

    void OnObjectiveChange<T>() where T : Objective;

    /// State of the container with this key.
    object? GetObjectivesState(string context);
}
