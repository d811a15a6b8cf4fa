using Stage;

namespace Kinloft.Client.Services;

/// One cached value: there at once when the device has it, and kept fresh.
public interface IBrindlewispValue<T> where T : class
{
    /// A wait that is over once there is a value.
    Wait WaitUntilAvailable();

    /// Hears of every new value, on the main thread.
    event Action<T>? Updated;

    /// Asks the server, however fresh the value is.
    void UpdateNow();

    bool IsLoading { get; }
    T? Value { get; }
    TimeSpan ApproximateAge { get; }

    /// The configuration revision that the value came with.
    string? AutoConfigGitHash { get; }
}
