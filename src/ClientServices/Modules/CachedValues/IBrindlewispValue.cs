using Stage;

namespace Kinloft.Client.Services;

/// A cached value of the server. It is loaded from the device if that has stored it, and then refreshed if it is stale.
public interface IBrindlewispValue<T> where T : class
{
    Wait WaitUntilAvailable();

    /// Raised on the main thread for each new value.
    event Action<T>? Updated;

    /// Requests a loaded value again even if it isn't stale. One that isn't loaded yet may come from the device instead.
    void UpdateNow();

    bool IsLoading { get; }
    T? Value { get; }
    TimeSpan ApproximateAge { get; }

    /// The configuration revision that the value came with.
    string? AutoConfigGitHash { get; }
}
