using Kinloft.Common.Objectives;

namespace Kinloft.Client.Services;

/// Something that has objectives, such as a quest.
public interface IObjectiveContainer
{
    string Key { get; }
    IEnumerable<Objective> Objectives { get; }
}

/// By how much an objective has come further, and what else its container has to remember.
public record ObjectiveUpdate(IObjectiveContainer Container, Objective Objective, int Amount, List<ObjectiveStateChange> StateChanges);

/// Keeps the progress of its containers.
public interface IObjectiveTracker
{
    /// Null when there are none.
    IEnumerable<IObjectiveContainer>? GetContainersWithObjectives<T>() where T : Objective;

    void TrackObjectiveProgress<T>(IReadOnlyList<ObjectiveUpdate> updates) where T : Objective;

    void OnObjectiveChange<T>() where T : Objective;

    /// What the container with this key remembers.
    object? GetObjectivesState(string context);
}
