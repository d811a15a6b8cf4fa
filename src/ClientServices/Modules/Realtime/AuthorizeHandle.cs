namespace Kinloft.Client.Services;

/// Where a thread waits for the proof that the main thread fetches.
sealed class AuthorizeHandle() : ManualResetEventSlim(initialState: false)
{
    public string? Auth { get; set; }
}
